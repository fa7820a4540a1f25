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
    public Button infoButton = null!,
        claimButton = null!;

    private DailyStepsChallenge? challenge;
    private QuestsVC? parent;
    private int shownSteps;

    private int StepsToday => gameController.dailyStepsChallengeController.stepsToday;

    public void Setup(DailyStepsChallenge goal, QuestsVC? hub)
    {
        challenge = goal;
        parent = hub;
        shownSteps = StepsToday;
        int steps = Math.Min(shownSteps, goal.stepsRequired);
        string required = NumUtil.Format(goal.stepsRequired);

        // Written out: "15K steps" is no German, and the sentence has room.
        statusMainLabel.Text = Texts.Highlight("Quests/DailyStepsChallenge", goal.stepsRequired.ToString("n0", NumUtil.Culture));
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

    // The counter is read every few seconds, also while the player looks at the goals.
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (challenge != null && shownSteps != StepsToday)
            Setup(challenge, parent);
    }

    private void OnClaimButtonPressed()
    {
        if (challenge != null)
            parent?.OnClaimDailyStepsChallengePressed(challenge);
    }

    private void OnItemInfoButtonPressed()
    {
        gameController.sfxController.PlayClick();
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get("General/ExplorationPoints"),
            Texts.Get("Quests/ExplorationPointsInfo"),
            gameController.explorationController.pointsIcon
        );
    }

    [Sample]
    private void NoStepsYet() => Setup(new() { stepsRequired = 5000, rewardPoints = 1 }, null);
}
