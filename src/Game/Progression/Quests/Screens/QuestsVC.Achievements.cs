namespace Vornhollow.Game;

// The last tab: the achievements.
public partial class QuestsVC
{
    /// <summary>Not every device can fight in the room, so that achievement is not listed.</summary>
    private IEnumerable<AchievementConfig> ListedAchievements =>
        gameController.achievementsController.achievementConfigs.Where(achievement =>
            achievement.id != AchievementId.Kill10MonstersInArMode
        );

    private List<ListRow> AchievementRows()
    {
        // Nobody tells them when a piece is put on or made better.
        gameController.achievementsController.CheckInventory();
        return
        [
            .. ListedAchievements
                .OrderBy(achievement => (-achievement.progressUnified, achievement.id))
                .Select(achievement => ListRow.Of<AchievementCell>(cell => cell.Setup(achievement))),
        ];
    }

    private void ShowAchievementsFoot()
    {
        int achieved = ListedAchievements.Count(achievement => achievement.IsAchieved),
            all = ListedAchievements.Count();
        ShowFoot(Texts.Highlight("Achievements/UnlockedInfo", $"{achieved}", $"{all}"), "", achieved / (float)all);
    }
}
