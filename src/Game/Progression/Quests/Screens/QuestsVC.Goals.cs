namespace Vornhollow.Game;

// The last two tabs: the month's challenges and the achievements.
public partial class QuestsVC
{
    private static readonly MonthlyChallengeState[] stateOrder =
    [
        MonthlyChallengeState.Completed,
        MonthlyChallengeState.Active,
        MonthlyChallengeState.Locked,
        MonthlyChallengeState.Claimed,
    ];

    /// <summary>Fights in augmented reality need a phone.</summary>
    private IEnumerable<AchievementConfig> ListedAchievements =>
        gameController.achievementsController.achievementConfigs.Where(achievement =>
            achievement.id != AchievementId.Kill10MonstersInArMode
        );

    private MonthlyChallengesController Month => gameController.monthlyChallengesController;

    private MonthlyChallengeReward? NextReward => Month.activeRewards.Find(reward => reward.pointsRequired > Month.totalPointsCollected);

    private DateTime Now => TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(gameController));

    public void OnClaimMonthlyChallengePressed(MonthlyChallenge challenge)
    {
        if (Month.TryClaim(challenge))
        {
            gameController.analyticsController.Track("MonthlyChallengeClaimed");
            gameController.sfxController.PlaySuccess();
            pointsParticles.Burst();
        }
        RefreshDisplay();
    }

    private void OnMonthlyChallengeRewardsButtonPressed()
    {
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<MonthlyChallengeRewardsVC>();
    }

    private List<ListRow> MonthlyRows() =>
        [
            .. Month
                .activeChallenges.OrderBy(challenge => (Array.IndexOf(stateOrder, challenge.state), challenge.unlockDate, challenge.sortId))
                .Select(challenge => ListRow.Of<MonthlyChallengesCell>(cell => cell.Setup(challenge, this))),
        ];

    private List<ListRow> AchievementRows() =>
        [
            .. ListedAchievements
                .OrderBy(achievement => (-achievement.progressUnified, achievement.id))
                .Select(achievement => ListRow.Of<AchievementCell>(cell => cell.Setup(achievement))),
        ];

    private void ShowNextReward()
    {
        var shown = activeTabIdx == MonthlyTab ? NextReward ?? Month.activeRewards.LastOrDefault() : null;
        nextRewardCell.Active = shown != null;
        if (shown == null)
            return;
        nextRewardCell.Setup(shown, isPremium: false);
        nextRewardCell.HideLabels();
    }

    private void ShowMonthlyFoot()
    {
        int points = Month.totalPointsCollected;
        string timeLeft = $"{Texts.Get("Quests/MonthlyTimeRemaining")}: {CountdownTo(new DateTime(Now.Year, Now.Month, 1).AddMonths(1))}";
        string title = Texts.Get("Quests/MonthlyNextRewards");
        if (NextReward is { } next)
            ShowFoot(title, timeLeft, points / (float)next.pointsRequired, $"{points} / {next.pointsRequired}");
        else
            ShowFoot(title, timeLeft, fill: 1, Texts.Get("General/Completed") + "!");
    }

    private void ShowAchievementsFoot()
    {
        int achieved = ListedAchievements.Count(achievement => achievement.IsAchieved),
            all = ListedAchievements.Count();
        ShowFoot(Texts.Highlight("Achievements/UnlockedInfo", $"{achieved}", $"{all}"), "", achieved / (float)all);
    }

    /// <summary>Counts down to the last second before.</summary>
    private string CountdownTo(DateTime start) => NumUtil.FormatRemainingTime((long)(start - Now).TotalSeconds - 1);
}
