namespace Vornhollow.Game;

/// <summary>A screen of the event that runs, dressed by its theme. It closes itself when that event is over.</summary>
public abstract class RunningEventVC(string openedEvent, string closedEvent) : ViewController
{
    public EventStage stage = null!;
    public Label titleText = null!;

    private long shownSecond;

    protected LiveEvent? Shown { get; private set; }
    protected LiveEventsController Events => gameController.liveEventsController;
    protected virtual string ExpireTerm => "Events/EventExpire";

    /// <summary>Opens the screen that the kind of the running event calls for.</summary>
    public static void Open(GameController gameController)
    {
        var screens = gameController.navigationController;
        switch (gameController.liveEventsController.GetCurrentLiveEvent())
        {
            case { tieredEventConfig: not null }:
                screens.Present<TieredLiveEventVC>();
                break;
            case { liveEventLogicType: LiveEventLogicType.PresentEvent }:
                screens.Present<PresentLiveEventVC>();
                break;
            case { liveEventLogicType: LiveEventLogicType.TieredEvent }:
                screens.Present<LiveEventVC>();
                break;
            case { liveEventLogicType: LiveEventLogicType.ShopEvent }:
                screens.Present<LiveEventsShopVC>();
                break;
        }
    }

    /// <summary>For samples: the server says that this event has been running for a day.</summary>
    public static LiveEvent TravelTo(GameController gameController, LiveEventId id)
    {
        var entry = gameController.liveEventsController.GetLiveEvent(id)!;
        gameController.Scene.Clock.Server.Receive(TimeUtil.GetUnixTime(entry.startTime.AddHours(29)));
        return entry;
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track(openedEvent);
    }

    public override void OnCloseButtonPressed() => CloseWithClick(closedEvent);

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    protected abstract bool CanShow(LiveEvent current);

    protected abstract void Show(LiveEvent current);

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (Events.GetCurrentLiveEvent() != Shown || TimeUtil.GetServerUnixTime(gameController) != shownSecond)
            RefreshDisplay();
    }

    protected virtual void RefreshDisplay()
    {
        if (Events.GetCurrentLiveEvent() is not { } current || !CanShow(current))
        {
            Close();
            return;
        }
        if (current != Shown)
            stage.Setup(current.liveEventTheme);
        Shown = current;
        shownSecond = TimeUtil.GetServerUnixTime(gameController);
        titleText.Text = Events.GetLiveEventTitle(current.themeType);
        stage.expireLabel.Text = Texts.Highlight(ExpireTerm, current.GetRemainingTimeString(gameController));
        Show(current);
    }

    /// <summary>False once the calendar has moved on to another event.</summary>
    protected bool IsOwn(LiveEvent current) => Shown == null || Shown == current;

    /// <summary>Without a target the bar is full.</summary>
    protected static void ShowProgress(Image bar, Label label, int progress, int target)
    {
        label.Text = target > 0 ? Texts.Highlight("Events/TierProgress", $"{progress}", $"{target}") : "";
        bar.Fill = target > 0 ? Math.Min(1, progress / (float)target) : 1;
        bar.Look = Theme.Look(progress >= target ? "barReady" : "barExperience");
    }
}
