namespace Vornhollow.Game;

/// <summary>A challenge of the month in the quests hub: objective, points, progress, and the way to a place that serves it.</summary>
public class MonthlyChallengesCell : GameWidget
{
    private const float Dimmed = .55f;

    public Widget slot = null!, progressNode = null!;
    public Image icon = null!, progressBar = null!;
    public Icon checkImage = null!;
    public Label statusMainLabel = null!, progressBarText = null!, rewardText = null!, stateLabel = null!;
    public QuestCompass compass = null!;
    public TrackButton trackButton = null!;
    public Button claimButton = null!;

    private MonthlyChallenge monthlyChallenge = null!;
    private QuestsVC? parent;

    public void Setup(MonthlyChallenge challenge, QuestsVC? hub)
    {
        (monthlyChallenge, parent) = (challenge, hub);
        var month = gameController.monthlyChallengesController;
        bool isLocked = challenge.state == MonthlyChallengeState.Locked, isActive = challenge.state == MonthlyChallengeState.Active;

        ResourcesUtil.LoadSpriteAsync(isLocked ? month.lockedIcon : month.GetMonthlyChallengeIcon(challenge.type), icon);
        slot.Look = Theme.Look(isLocked ? "common" : isActive ? "epic" : "legendary");
        rewardText.Text = NumUtil.Format(challenge.reward);
        statusMainLabel.Text = isLocked
            ? Texts.Get("Quests/MonthlyUnlocksInTime", NumUtil.FormatRemainingTimeRough(Math.Max(0, TimeUtil.GetTimeRemaining(challenge.unlockDate, gameController))))
            : month.GetMonthlyChallengeTitle(challenge);
        progressBar.Fill = isLocked ? 0 : isActive ? challenge.amount.GetValue() / (float)Math.Max(1, challenge.amountRequired) : 1;
        progressBarText.Text = challenge.state switch
        {
            MonthlyChallengeState.Active => $"{Texts.Get("General/Progress")}: {NumUtil.Format(challenge.amount.GetValue())}/{NumUtil.Format(challenge.amountRequired)}",
            MonthlyChallengeState.Completed => Texts.Get("General/Completed") + "!",
            MonthlyChallengeState.Claimed => Texts.Get("General/Claimed") + "!",
            _ => "",
        };
        claimButton.Active = challenge.state == MonthlyChallengeState.Completed;
        checkImage.Active = challenge.state == MonthlyChallengeState.Claimed;
        slot.Alpha = progressNode.Alpha = isLocked || checkImage.Active ? Dimmed : 1;

        var tracked = isActive ? GetTrackingItem()?.quest : null;
        compass.Active = trackButton.Active = tracked != null;
        stateLabel.Active = isLocked || (isActive && tracked == null);
        stateLabel.Text = Texts.Get(isLocked ? "Quests/MonthlyLockedChallenge" : "Quests/MonthlyActiveChallenge").ToUpper(NumUtil.Culture);
        if (tracked == null) return;
        compass.Show(tracked);
        trackButton.Setup(tracked);
    }

    /// <summary>Treasure maps are served by the running treasure hunt, and by nothing while there is none.</summary>
    private QuestsItem? GetTrackingItem()
    {
        if (monthlyChallenge.type != MonthlyChallengeType.CompleteTreasureMaps) return monthlyChallenge.GetTrackingQuestItem(gameController);
        var hunts = gameController.challengesController;
        return hunts.GetActiveChallengeType() == ChallengesController.ChallengeType.FindTreasure ? hunts.GetTrackingQuestItem() : null;
    }

    private void OnClaimButtonPressed() => parent?.OnClaimMonthlyChallengePressed(monthlyChallenge);

    [Sample]
    private void Locked() => Setup(new() { reward = 40, unlockDate = TimeUtil.GetServerUnixTime(gameController) + 3 * TimeUtil.SecondsPerDay }, null);

    [Sample]
    private void Claimed() => Setup(new() { type = MonthlyChallengeType.OpenChests, amountRequired = 12, reward = 20, state = MonthlyChallengeState.Claimed }, null);
}
