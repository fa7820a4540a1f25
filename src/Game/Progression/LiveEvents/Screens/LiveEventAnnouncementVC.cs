namespace Vornhollow.Game;

/// <summary>The poster of an event to come. It stays only while <see cref="LiveEventsController.GetUpcomingLiveEvent"/> names one.</summary>
public class LiveEventAnnouncementVC : ViewController
{
    public EventStage stage = null!;
    public Label titleText = null!;

    public void Setup(LiveEventTheme theme)
    {
        stage.Setup(theme);
        stage.expirePlate.Active = false;
        titleText.Text = Texts.Get(theme.titleTerm);
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "LiveEventAnnouncementOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("LiveEventAnnouncementClosed");

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (gameController.liveEventsController.GetUpcomingLiveEvent() == null)
            Close();
    }

    [Sample]
    private void NewYear() => Setup(gameController.liveEventsController.GetLiveEventTheme(LiveEventThemeType.NewYear)!);
}
