namespace Vornhollow.Game;

/// <summary>An achievement with how far it has come.</summary>
public class AchievementCell : GameWidget
{
    public Widget slot = null!;
    public Image icon = null!;
    public Icon doneCheckmark = null!;
    public Label titleLabel = null!,
        progressLabel = null!;

    public void Setup(AchievementConfig achievement)
    {
        titleLabel.Text = achievement.GetTitle();
        ResourcesUtil.LoadSpriteAsync(achievement.GetIconSpriteResPath(), icon);
        slot.Look = Theme.Look(achievement.IsAchieved ? "legendary" : "common");
        doneCheckmark.Active = achievement.IsAchieved;
        progressLabel.Active = !achievement.IsAchieved;
        // As a tag, the colour is darkened by itself until it can be read on the paper.
        string colour = ColorUtil.HexFromColor(ColorUtil.Lerp(ColorUtil.Red, ColorUtil.LightGreen, (float)achievement.progressUnified));
        progressLabel.Text = $"<color={colour}>{NumUtil.FormatFloatPercentage(achievement.progressUnified)}</color>";
    }

    [Sample]
    private void Halfway()
    {
        gameController.achievementsController.SetAchievementProgress(AchievementId.Walk25km, 1, 2);
        Setup(gameController.achievementsController.GetAchievementConfig(AchievementId.Walk25km)!);
    }
}
