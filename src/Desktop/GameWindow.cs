using System.Globalization;

namespace Vornhollow.Desktop;

/// <summary>The game as the player gets it: in a window, until he leaves.</summary>
sealed class GameWindow : IDisposable
{
    private const int FewestPixels = 64,
        LeastHeightOfTitle = 975;

    private readonly HashSet<string> reported = [];
    private readonly Scene scene;
    private readonly GameLoop loop;
    private readonly ContentWatcher? content;
    private readonly QuitSignals signals;
    private StartProfile? profile;

    private GameWindow(Window window, Hosting hosting, QuitSignals signals)
    {
        Window = window;
        Hosting = hosting;
        this.signals = signals;
        scene = new Scene(hosting.ComposeScene);
        content = hosting.Host.IsDeveloper ? new ContentWatcher() : null;
        loop = new GameLoop(hosting.Host, scene);
    }

    public Window Window { get; }
    public Hosting Hosting { get; }

    /// <param name="play">For a test that looks on between the frames, and so calls for them itself.</param>
    public static int Run(Options options, Action<GameWindow>? play = null)
    {
        // What workers can do while the window opens.
        var preparing = Task.WhenAll(Task.Run(Theme.Prepare), MainScene.WarmUp());
        var store = Hosting.OpenStore(options);
        var profile = options.IsForShow ? null : new StartProfile(options.DataFolder);
        var kept = WindowState.Load(store);
        var wanted = options.Size is { } size ? new WindowState(size) : kept;
        // However small it was, it may fill the screen.
        LoadingScreenVC.DecodePictures(Math.Max(wanted.Size.Height, LeastHeightOfTitle));
        using var signals = new QuitSignals();
        using var window = new Window("Vornhollow", wanted.Size.Width, wanted.Size.Height, opensLater: true);
        var opened = wanted with { Size = window.Size };
        LaunchOverlay.Show(window, wanted.IsMaximised, wanted.FillsScreen);
        using var hosting = new Hosting(options, store, window, beginsLand: true);
        window.Icon = Sprites.Get("icon");
        _ = hosting.Host.Graphics!.World; // made while the workers are busy
        preparing.GetAwaiter().GetResult();
        Texts.Use(SettingsController.GetLanguage(hosting.Host.Store, CultureInfo.CurrentUICulture));
        using var game = new GameWindow(window, hosting, signals) { profile = profile };
        if (play != null)
            play(game);
        else
            window.Run(game.Frame);
        kept.With(changesSince: opened, WindowState.Of(window)).Save(store);
        return 0;
    }

    public void Frame()
    {
        Window.FrameCap = Math.Min(Hosting.Host.TargetFrameRate, Window.RefreshRate);
        if (content != null)
            Guard(() => content.Update(Window.FrameSeconds));
        foreach (var happened in Window.Input.Events)
            Guard(() => loop.Handle(happened));
        if (signals.HaveCome)
            scene.Quit();
        Hosting.Host.Sounds.IsPaused = scene.IsPaused;
        Guard(() => loop.Advance(Window.FrameSeconds, DateTime.UtcNow));
        Guard(() => Hosting.Notifications.Update(DateTime.UtcNow));
        if (profile != null && GameController.Current is { IsLoading: false })
        {
            profile.Keep();
            profile = null;
        }
        if (scene.IsOver)
            Window.Close();
        // Not every window manager keeps to the smallest size.
        else if (!Window.IsMinimised && Math.Min(Window.Picture.Width, Window.Picture.Height) >= FewestPixels)
            Guard(() => loop.DrawIfChanged(Window.Picture, Window.FrameSeconds, Window.NeedsPicture));
    }

    public void Dispose()
    {
        content?.Dispose();
        scene.Dispose();
        loop.Dispose();
    }

    /// <summary>A button or a picture that fails costs no more than itself, and one line in the log however often it does.</summary>
    private void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (GameController.Current?.hudVC != null)
        {
            if (reported.Add(e.ToString()))
                Log.Error($"[Desktop] {e}");
        }
    }
}
