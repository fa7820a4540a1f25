namespace Vornhollow.Game;

/// <summary>The template of a side quest: a row of questTemplates.json.</summary>
public class QuestConfig : ICheckedRow
{
    public int id;
    public bool randomQuest;
    public string? icon;
    public QuestItemType targetType;

    /// <summary>The word before "2/3": what follows "Quests/QuestsProgress" in the texts.</summary>
    public string counts = "";

    public int minAmount,
        maxAmount;

    public string ProgressLabel => Texts.Get(ProgressTerm);

    private string ProgressTerm => $"Quests/QuestsProgress{counts}";

    /// <summary>A template that knows nothing but its kind of target: all that tracking a challenge needs.</summary>
    public static QuestConfig Bare(int id) =>
        new()
        {
            id = id,
            targetType = (QuestItemType)id,
            counts = "Collected",
        };

    /// <param name="section">"Description", "Start" or "End".</param>
    public string GetText(string section, int count, string? targetName, string? npcName) =>
        ChallengeObjectiveText
            .GetTemplate(TermOf(section), count, compactAmount: false)
            .Replace("{a}", $"<color=orange>{count}</color>")
            .Replace("{e}", targetName)
            .Replace("{i}", targetName)
            .Replace("{n}", npcName);

    public void Check(RowErrors errors)
    {
        if (id != (int)targetType)
            errors.Add($"quest template {id} asks for {targetType}, so its id must be {(int)targetType}, the number of that kind");
        if (minAmount < 1 || maxAmount < minAmount)
            errors.Add($"quest template {id} asks for {minAmount} to {maxAmount}; it needs a range from 1 up");
        if (!Texts.Has(ProgressTerm))
            errors.Add($"quest template {id} does not say what it counts: no term is {ProgressTerm}, which ends with its \"counts\"");
        foreach (string term in ((string[])["Description", "Start", "End"]).Select(TermOf))
            if (randomQuest && !Texts.Has(term))
                errors.Add($"quest template {id} cannot be offered: add {term} to English.json");
    }

    private string TermOf(string section) => $"Quests/QuestTemplate{id}{section}";
}
