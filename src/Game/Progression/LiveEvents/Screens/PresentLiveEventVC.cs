namespace Vornhollow.Game;

/// <summary>An event of presents: whenever the bar is full, the parcel can be opened.</summary>
public class PresentLiveEventVC() : RunningEventVC("PresentLiveEventOpened", "PresentLiveEventClosed")
{
    public Label statusLabel = null!,
        progressBarText = null!;
    public Image progressBar = null!;
    public Button claimButton = null!;

    /// <summary>What is granted already, and is shown as soon as the lid is off.</summary>
    private RewardsVC? unwrapped;

    public void OnClaimButtonPressed()
    {
        if (unwrapped != null || !isVisible || Events.TryClaimPresent() is not { } gift)
            return;
        gameController.analyticsController.Track("PresentLiveEventClaimPressed");
        gameController.sfxController.PlaySuccess();
        unwrapped = RewardsVC.Create(gameController, gift, titleText.Text);
        stage.OpenParcel();
    }

    public override void OnCloseButtonPressed()
    {
        if (unwrapped == null)
            base.OnCloseButtonPressed();
    }

    public override void OnWillDisappear(bool popped)
    {
        // Closed by somebody else while the lid was in the air: the items still go into the bag.
        if (popped)
            unwrapped?.Hide(popped: true);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (unwrapped is not { } rewards || !stage.IsParcelOpen)
            return;
        unwrapped = null;
        gameController.navigationController.ReplaceTopViewController(rewards);
    }

    protected override void RefreshDisplay()
    {
        if (unwrapped == null)
            base.RefreshDisplay();
    }

    protected override bool CanShow(LiveEvent current) => IsOwn(current) && current.liveEventLogicType == LiveEventLogicType.PresentEvent;

    protected override void Show(LiveEvent current)
    {
        string term = current.themeType switch
        {
            LiveEventThemeType.GuildCamps => "Events/PresentGuildCampGiftStatus",
            LiveEventThemeType.ClearDungeons => "Events/PresentDungeonGiftStatus",
            _ => "Events/PresentGiftStatus",
        };
        statusLabel.Text = Texts.Highlight(term, $"{current.currentPresentRound + 1}");
        ShowProgress(
            progressBar,
            progressBarText,
            current.currentPresentProgress,
            current.GetCurrentPresentTarget(current.currentPresentRound)
        );
        claimButton.Enabled = stage.IsParcelReady = current.IsClaimable;
    }

    private void OnParcelPressed()
    {
        if (stage.IsParcelReady)
            OnClaimButtonPressed();
        else
            statusLabel.Play("nudge");
    }

    [Sample]
    private void Ready() => TravelTo(gameController, LiveEventId.Christmas_December2026).currentPresentProgress = 30;

    [Sample]
    private void Dungeons() => TravelTo(gameController, LiveEventId.ClearDungeons_October2026).currentPresentProgress = 1;
}
