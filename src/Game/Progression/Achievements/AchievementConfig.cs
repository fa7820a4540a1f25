namespace Vornhollow.Game;

/// <summary>An achievement and how far the player has come with it.</summary>
public class AchievementConfig(AchievementRow row)
{
    public readonly AchievementId id = row.id;

    /// <summary>From 0 to 1; it never falls.</summary>
    public double progressUnified;

    public AchievementRow Row => row;

    public bool IsAchieved => progressUnified >= 1;

    public string GetTitle() => Texts.Get(row.TitleTerm);

    public string GetIconSpriteResPath() => SpritePath.Icon(row.icon, "cream", "light");
}

/// <summary>A row of achievements.json. Most achievements follow a statistic up to a goal; the others have a rule in code.</summary>
public class AchievementRow : ICheckedRow
{
    public AchievementId id;
    public string icon = "";
    public StatType? stat;
    public int goal;

    public string TitleTerm => $"Achievements/Title{(int)id}";

    public void Check(RowErrors errors)
    {
        if (stat != null && goal <= 0)
            errors.Add($"achievement {id} follows {stat} and needs a goal above 0");
        if (!Texts.Has(TitleTerm))
            errors.Add($"achievement {id} has no title: add {TitleTerm} to English.json");
    }
}
