namespace Vornhollow.Game;

/// <summary>A challenge of the month in the quests hub: objective, points, progress, and the way to a place that serves it.</summary>
public class MonthlyChallengesCell : GameWidget
{
    private const float Dimmed = .55f;

    public Widget slot = null!,
        progressNode = null!;
    public Image icon = null!,
        progressBar = null!;
    public Icon checkImage = null!;
    public Label statusMainLabel = null!,
        progressBarText = null!,
        rewardText = null!,
        stateLabel = null!;
    public QuestCompass compass = null!;
    public TrackButton trackButton = null!;
    public Button claimButton = null!;

    private MonthlyChallenge monthlyChallenge = null!;
    private QuestsVC? parent;

    private MonthlyChallengesController Month => gameController.monthlyChallengesController;

    public void Setup(MonthlyChallenge challenge, QuestsVC? hub)
    {
        monthlyChallenge = challenge;
        parent = hub;
        bool isLocked = challenge.state == MonthlyChallengeState.Locked,
            isActive = challenge.state == MonthlyChallengeState.Active;

        ResourcesUtil.LoadSpriteAsync(isLocked ? Month.lockedIcon : Month.GetMonthlyChallengeIcon(challenge.type), icon);
        slot.Look = Theme.Look(
            isLocked ? "common"
            : isActive ? "epic"
            : "legendary"
        );
        rewardText.Text = NumUtil.Format(challenge.reward);
        statusMainLabel.Text = isLocked ? GetUnlockText() : Month.GetMonthlyChallengeTitle(challenge);
        progressBar.Fill = isLocked ? 0 : challenge.Progress;
        progressBarText.Text = isLocked ? "" : GetProgressText();
        claimButton.Active = challenge.state == MonthlyChallengeState.Completed;
        checkImage.Active = challenge.state == MonthlyChallengeState.Claimed;
        slot.Alpha = progressNode.Alpha = isLocked || checkImage.Active ? Dimmed : 1;

        var tracked = isActive ? GetTrackingItem()?.quest : null;
        compass.Active = trackButton.Active = tracked != null;
        stateLabel.Active = isLocked || (isActive && tracked == null);
        stateLabel.Text = Texts.ToCapitals(Texts.Get(isLocked ? "Quests/MonthlyLockedChallenge" : "Quests/MonthlyActiveChallenge"));
        if (tracked == null)
            return;
        compass.Show(tracked);
        trackButton.Setup(tracked);
    }

    private string GetUnlockText()
    {
        long seconds = Math.Max(0, TimeUtil.GetTimeRemaining(monthlyChallenge.unlockDate, gameController));
        return Texts.Get("Quests/MonthlyUnlocksInTime", NumUtil.FormatRemainingTimeRough(seconds));
    }

    private string GetProgressText() =>
        monthlyChallenge.state switch
        {
            MonthlyChallengeState.Completed => StringUtil.Exclaim("General/Completed"),
            MonthlyChallengeState.Claimed => StringUtil.Exclaim("General/Claimed"),
            _ =>
                $"{StringUtil.Caption("General/Progress")}{Format(monthlyChallenge.amount.GetValue())}/{Format(monthlyChallenge.amountRequired)}",
        };

    private string Format(int amount) => Month.FormatAmount(monthlyChallenge, amount);

    /// <summary>The way to the next treasure map leads through the hunt that is running, of whichever kind.</summary>
    private QuestsItem? GetTrackingItem() =>
        monthlyChallenge.type == MonthlyChallengeType.CompleteTreasureMaps
            ? gameController.challengesController.GetTrackingQuestItem()
            : monthlyChallenge.GetTrackingQuestItem(gameController);

    private void OnClaimButtonPressed() => parent?.OnClaimMonthlyChallengePressed(monthlyChallenge);

    [Sample]
    private void Locked() =>
        Setup(new() { reward = 40, unlockDate = TimeUtil.GetServerUnixTime(gameController) + 3 * TimeUtil.SecondsPerDay }, null);

    [Sample]
    private void UnderWay() =>
        Setup(
            new()
            {
                type = MonthlyChallengeType.ClearGuildCamp,
                amountRequired = 12,
                reward = 100,
                state = MonthlyChallengeState.Active,
            },
            null
        );

    [Sample]
    private void Claimed() =>
        Setup(
            new()
            {
                type = MonthlyChallengeType.OpenChests,
                amountRequired = 12,
                reward = 20,
                state = MonthlyChallengeState.Claimed,
            },
            null
        );
}
