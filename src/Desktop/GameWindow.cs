namespace Vornhollow.Desktop;

/// <summary>The game as the player gets it: in a window, until he leaves.</summary>
static class GameWindow
{
    private static readonly HashSet<string> reported = [];

    public static int Run(Options options)
    {
        var preparing = Prepare();
        try
        {
            using var window = new Window("Vornhollow", options.Size.Width, options.Size.Height, samples: 4);
            preparing.GetAwaiter().GetResult();
            using var hosting = new Hosting(options, window);
            Texts.Use(SettingsController.GetLanguage(hosting.Host.Store, NumUtil.Culture));
            Play(window, hosting.Host);
            return 0;
        }
        catch (Exception e) when (e is WindowException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Desktop] {e.Message}");
            return 1;
        }
    }

    /// <summary>What workers can do while the window opens.</summary>
    private static async Task Prepare()
    {
        await Theme.Prepare();
        await Task.Run(MainScene.Rehearse);
    }

    private static void Play(Window window, Host host)
    {
        using var scene = new Scene(() => MainScene.Compose(host));
        using var content = host.IsDeveloper ? new ContentWatcher() : null;
        var loop = new GameLoop(host, scene);
        window.Run(() =>
        {
            window.FrameCap = Math.Min(host.TargetFrameRate, window.RefreshRate);
            if (content != null) Guard(() => content.Update(window.FrameSeconds));
            foreach (var happened in window.Input.Events) Guard(() => loop.Handle(happened));
            Guard(() => loop.Advance(window.FrameSeconds, DateTime.UtcNow));
            if (scene.IsOver) window.Close();
            else if (!window.IsMinimised) Guard(() => loop.Draw(window.Picture, window.FrameSeconds));
        });
    }

    /// <summary>A button or a picture that fails costs no more than itself, and one line in the log however often it does.</summary>
    private static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (GameController.Current?.hudVC != null)
        {
            if (reported.Add(e.ToString())) Log.Error($"[Desktop] {e}");
        }
    }
}
