namespace Vornhollow.Game;

/// <summary>An achievement with how far it has come.</summary>
public class AchievementCell : GameWidget
{
    public Widget slot = null!;
    public Image icon = null!;
    public Icon doneCheckmark = null!;
    public Label titleLabel = null!, progressLabel = null!;

    public void Setup(AchievementConfig achievement)
    {
        titleLabel.Text = achievement.GetTitle();
        ResourcesUtil.LoadSpriteAsync(achievement.GetIconSpriteResPath(), icon);
        slot.Look = Theme.Look(achievement.IsAchieved ? "legendary" : "common");
        doneCheckmark.Active = achievement.IsAchieved;
        progressLabel.Active = !achievement.IsAchieved;
        progressLabel.Text = NumUtil.FormatFloatPercentage(achievement.progressUnified);
        progressLabel.Color = ColorUtil.Lerp(ColorUtil.Red, ColorUtil.LightGreen, (float)achievement.progressUnified);
    }

    [Sample]
    private void Halfway()
    {
        gameController.achievementsController.SetAchievementProgress(AchievementId.Walk25km, 1, 2);
        Setup(gameController.achievementsController.GetAchievementConfig(AchievementId.Walk25km)!);
    }
}
