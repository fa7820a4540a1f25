namespace Vornhollow.Game;

/// <summary>What the screens of both hunts share: the task, the time that is left, and the button that tracks it.</summary>
/// <param name="eventName">How the screen's analytics events begin.</param>
public abstract class HuntVC(string eventName) : ViewController
{
    public Label descriptionLabel = null!,
        timeLabel = null!;
    public Button trackButton = null!;

    private long shownSecond,
        endOfShownHunt;

    protected ChallengesController Hunts => gameController.challengesController;

    public static ChallengesControllerSaveData SampleHunt(GameController gameController, ChallengesController.ChallengeType type) =>
        new()
        {
            activeChallengeType = (int)type,
            activeChallengeTarget = (int)EnemyId.MonsterBee,
            activeChallengeRewardAmount = 7,
            activeChallengeExpireTS = TimeUtil.GetServerUnixTime(gameController) + 5000,
        };

    public override void OnWillAppear(bool newlyPresented)
    {
        // Another screen may have lain over this one while the hunt ended.
        if (newlyPresented)
            endOfShownHunt = Hunts.activeChallengeExpireTS;
        descriptionLabel.Text = Hunts.GetDescription();
        RefreshEverySecond();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, $"{eventName}Opened");

    public override void OnCloseButtonPressed() => CloseWithClick($"{eventName}Closed");

    public void OnTrackButtonPressed()
    {
        CloseWithClick($"{eventName}TrackPressed");
        if (Hunts.GetTrackingQuestItem() is not { } hunt)
            return;
        gameController.questController.SetActiveTrackingQuest(hunt.quest);
        gameController.Save(async: true);
    }

    protected virtual void RefreshEverySecond() => timeLabel.Text = Hunts.GetRemainingTimeText();

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        long now = TimeUtil.GetServerUnixTime(gameController);
        if (now != shownSecond)
            RefreshEverySecond();
        shownSecond = now;
        // The hunt is over. The next has begun behind this screen, and it is of the other kind.
        if (Hunts.activeChallengeExpireTS != endOfShownHunt)
            Close();
    }
}
