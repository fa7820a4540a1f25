namespace Vornhollow.Game;

// The second tab: the day's walking goals and the exploration level.
public partial class QuestsVC
{
    private DailyStepsChallengeController Walks => gameController.dailyStepsChallengeController;

    public void OnClaimDailyStepsChallengePressed(DailyStepsChallenge challenge)
    {
        gameController.sfxController.PlayClick();
        gameController.analyticsController.Track($"DailyStepsChallengeClaimed{challenge.stepsRequired}");
        if (Walks.ClaimChallenge(challenge))
            pointsParticles.Burst();
        RefreshDisplay();
    }

    private void OnExplorationClaimButtonPressed() => gameController.explorationController.ClaimLevel();

    private List<ListRow> WalkRows()
    {
        if (!gameController.configController.featureExplorationPoints)
            return [];
        gameController.stepsController.RefreshStepsData();
        return Walks.activeChallenges.ConvertAll(goal => ListRow.Of<DailyStepsChallengeCell>(cell => cell.Setup(goal, this)));
    }

    private void ShowExplorationFoot()
    {
        var exploration = gameController.explorationController;
        int points = exploration.points.GetValue(),
            required = exploration.PointsRequiredForNextLevel();
        string newGoals = exploration.CanLevelUp() ? "" : Texts.Get("Quests/ExplorationInfo", CountdownThrough(Now.Date));
        ShowFoot(
            Texts.Highlight("Quests/ExplorationProgress", $"{exploration.level}"),
            newGoals,
            points / (float)required,
            $"{points} / {required}"
        );
    }
}
