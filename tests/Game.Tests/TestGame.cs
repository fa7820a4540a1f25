using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

/// <summary>A new player's game without a window, loaded, with its clock and its luck set. Its folder goes with it.</summary>
public sealed partial class TestGame : HeadlessGame
{
    private int clicks;

    /// <param name="serverDate">The default is a Thursday noon without any event or season.</param>
    /// <param name="folder">For a game that goes on where an earlier one was left or killed.</param>
    /// <param name="world">The folder of a backend other than the game's own.</param>
    public TestGame(string serverDate = "2026-05-14 12:00", Window? window = null, string? folder = null, string? world = null)
        : base(
            new Options { DataFolder = folder ?? Directory.CreateTempSubdirectory("vornhollow").FullName, BackendFolder = world },
            window
        )
    {
        RandomUtil.Seed(1);
        GameController.resetMaintainInfo = null; // what an earlier test has kept for a new hero
        Start(TimeUtil.GetUnixTime(DateTime.Parse(serverDate, System.Globalization.CultureInfo.InvariantCulture)));
    }

    public ViewController? TopScreen => gameController.navigationController.GetTopMostViewController();

    /// <summary>The top screen, which must be of this class.</summary>
    public T Top<T>()
        where T : ViewController =>
        TopScreen as T
        ?? throw new InvalidOperationException($"{typeof(T).Name} is not on top, but {TopScreen?.GetType().Name ?? "nothing"}");

    /// <summary>Plays so many seconds, frame by frame.</summary>
    public void Play(double seconds) => Scene.Step((int)Math.Ceiling(seconds / Engine.Scene.FixedStepSeconds));

    /// <summary>The server says that it is so much later now.</summary>
    public void PassSeconds(long seconds)
    {
        Scene.Clock.Server.Receive(TimeUtil.GetServerUnixTime(gameController) + seconds);
        Scene.Step();
    }

    public void PassDays(int days) => PassSeconds((long)days * TimeUtil.SecondsPerDay);

    /// <summary>Leaves the game and begins it again with the clock on this day, which may lie in the past. This game is over then.</summary>
    public TestGame ComeBack(string serverDate, string? world = null)
    {
        gameController.Save(async: false);
        base.Dispose();
        return new TestGame(serverDate, folder: Host.DataFolder, world: world);
    }

    /// <summary>The window is minimised for as long.</summary>
    public void StayAway(TimeSpan time)
    {
        Loop.Handle(new WindowMinimised(0, true));
        Scene.Clock.DeviceTime += time;
        Loop.Handle(new WindowMinimised(0, false));
    }

    /// <summary>Presses and releases the pointer in the middle of a widget: what covers it takes the click instead.</summary>
    public void Click(Widget widget) => Click(widget, times: 1);

    /// <summary>The second half comes a tenth of a second later.</summary>
    public void DoubleClick(Widget widget) => Click(widget, times: 2);

    private void Click(Widget widget, int times)
    {
        Play(.14);
        var middle = widget.World.MapPoint(widget.Rect.MidX, widget.Rect.MidY);
        var at = new Vector2(middle.X, middle.Y);
        // Never the second half of a double click, however soon it comes.
        double time = Scene.Clock.RealTime + ++clicks;
        for (int i = 0; i < times; i++, time += .1)
        {
            Loop.Handle(new PointerPressed(time, at, PointerButton.Left));
            Loop.Handle(new PointerReleased(time, at, PointerButton.Left));
            Scene.Step();
        }
    }

    public override void Dispose()
    {
        if (Texts.Language != Language.English)
            Texts.Use(Language.English);
        base.Dispose();
        Directory.Delete(Host.DataFolder, recursive: true);
    }
}
