namespace Vornhollow.Game;

/// <summary>One of the day's walking goals in the quests hub.</summary>
public class DailyStepsChallengeCell : GameWidget
{
    public Widget slot = null!;
    public Image rewardIcon = null!,
        progressBar = null!;
    public Icon checkImage = null!;
    public Label statusMainLabel = null!,
        progressBarText = null!,
        rewardText = null!,
        activeLabel = null!;
    public Button claimButton = null!;

    private DailyStepsChallenge challenge = null!;
    private QuestsVC? parent;

    public void Setup(DailyStepsChallenge goal, QuestsVC? hub)
    {
        (challenge, parent) = (goal, hub);
        int steps = Math.Min(gameController.dailyStepsChallengeController.stepsToday, goal.stepsRequired);
        string required = NumUtil.Format(goal.stepsRequired);

        statusMainLabel.Text = Texts.Highlight("Quests/DailyStepsChallenge", required);
        ResourcesUtil.LoadSpriteAsync(gameController.explorationController.pointsIcon, rewardIcon);
        rewardText.Text = NumUtil.Format(goal.rewardPoints);
        progressBar.Fill = steps / (float)goal.stepsRequired;
        progressBarText.Text = $"{NumUtil.Format(steps)} / {required}";

        activeLabel.Text = Texts.ToCapitals(Texts.Get("Quests/MonthlyActiveChallenge"));
        activeLabel.Active = goal.state == DailyStepsChallengeState.Active;
        claimButton.Active = goal.state == DailyStepsChallengeState.Completed;
        checkImage.Active = goal.state == DailyStepsChallengeState.Claimed;
        slot.Look = Theme.Look(activeLabel.Active ? "rare" : "legendary");
    }

    private void OnClaimButtonPressed() => parent?.OnClaimDailyStepsChallengePressed(challenge);

    [Sample]
    private void NoStepsYet() => Setup(new() { stepsRequired = 5000, rewardPoints = 1 }, null);
}
