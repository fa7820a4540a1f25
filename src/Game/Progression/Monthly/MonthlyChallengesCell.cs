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
        (monthlyChallenge, parent) = (challenge, hub);
        bool isClosed = Month.IsClosed(challenge),
            isLocked = challenge.state == MonthlyChallengeState.Locked;
        bool isShut = isClosed || isLocked,
            isActive = challenge.state == MonthlyChallengeState.Active && !isClosed;

        ResourcesUtil.LoadSpriteAsync(isShut ? Month.lockedIcon : Month.GetMonthlyChallengeIcon(challenge.type), icon);
        slot.Look = Theme.Look(
            isShut ? "common"
            : isActive ? "epic"
            : "legendary"
        );
        rewardText.Text = NumUtil.Format(challenge.reward);
        statusMainLabel.Text = isLocked && !isClosed ? GetUnlockText() : Month.GetMonthlyChallengeTitle(challenge);
        progressBar.Fill = isShut ? 0 : challenge.Progress;
        progressBarText.Text = isShut ? "" : GetProgressText();
        claimButton.Active = challenge.state == MonthlyChallengeState.Completed;
        checkImage.Active = challenge.state == MonthlyChallengeState.Claimed;
        slot.Alpha = progressNode.Alpha = isShut || checkImage.Active ? Dimmed : 1;

        var tracked = isActive ? GetTrackingItem()?.quest : null;
        compass.Active = trackButton.Active = tracked != null;
        stateLabel.Active = isShut || (isActive && tracked == null);
        string stateTerm =
            isClosed ? "General/StillClosedTitle"
            : isLocked ? "Quests/MonthlyLockedChallenge"
            : "Quests/MonthlyActiveChallenge";
        stateLabel.Text = Texts.ToCapitals(Texts.Get(stateTerm));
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
            MonthlyChallengeState.Completed => Texts.Get("General/Completed") + "!",
            MonthlyChallengeState.Claimed => Texts.Get("General/Claimed") + "!",
            _ =>
                $"{Texts.Get("General/Progress")}: {NumUtil.Format(monthlyChallenge.amount.GetValue())}/{NumUtil.Format(monthlyChallenge.amountRequired)}",
        };

    /// <summary>Treasure maps are served by the running treasure hunt, and by nothing while there is none.</summary>
    private QuestsItem? GetTrackingItem()
    {
        if (monthlyChallenge.type != MonthlyChallengeType.CompleteTreasureMaps)
            return monthlyChallenge.GetTrackingQuestItem(gameController);
        var hunts = gameController.challengesController;
        return hunts.GetActiveChallengeType() == ChallengesController.ChallengeType.FindTreasure ? hunts.GetTrackingQuestItem() : null;
    }

    private void OnClaimButtonPressed() => parent?.OnClaimMonthlyChallengePressed(monthlyChallenge);

    [Sample]
    private void Locked() =>
        Setup(new() { reward = 40, unlockDate = TimeUtil.GetServerUnixTime(gameController) + 3 * TimeUtil.SecondsPerDay }, null);

    [Sample]
    private void Closed() =>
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
