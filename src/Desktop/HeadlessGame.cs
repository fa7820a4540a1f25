using Vornhollow.Services;

namespace Vornhollow.Desktop;

/// <summary>
/// The whole game, stepped by hand: for tests, measurements and the gallery. What a player would find in the log is thrown.
/// </summary>
public class HeadlessGame : IDisposable
{
    private readonly Hosting hosting;

    /// <param name="window">Only for pictures; nothing is shown in it.</param>
    public HeadlessGame(Options options, Window? window = null)
    {
        hosting = new Hosting(options with { IsMuted = true }, Hosting.OpenStore(options), window);
        Backend.Delay = default;
        Videos.SecondsToLoad = AppStore.SecondsToConnect = 0;
        Host.Apps = Apps;
        GameController.SetLoadTarget(GameController.LoadMode.Default);
        Scene = new HeadlessScene(hosting.ComposeScene);
        Loop = new GameLoop(Host, Scene);
        Scene.OwnFrame = seconds =>
        {
            Loop.Advance(seconds);
            Loop.LayOut((float)seconds);
        };
    }

    public Host Host => hosting.Host;
    public LocalBackend Backend => hosting.Backend;
    public NotingApps Apps { get; } = new();
    public CreatureVideos Videos => hosting.Videos;
    public PracticeStore AppStore => hosting.AppStore;
    public HeadlessScene Scene { get; }
    public GameLoop Loop { get; }

    /// <summary>The hub; another one after each restart.</summary>
    public GameController gameController => Scene.Find<GameController>()!;

    /// <summary>Plays until the save is loaded and the player is logged in. The map stays off.</summary>
    public void Start(long serverTime)
    {
        Host.StartsWithoutMap = true;
        SetServerTime(serverTime);
        FinishLoading();
    }

    /// <summary>From this time on the server's clock runs with the game's.</summary>
    public void SetServerTime(long serverTime)
    {
        Scene.Clock.Server.Receive(serverTime);
        Backend.Clock = () => (long)Scene.Clock.Server.Now;
    }

    /// <summary>Saves, builds the scene anew and loads the save, as a journey or a long pause does.</summary>
    public void Restart()
    {
        gameController.RestartGame();
        FinishLoading();
    }

    public void FinishLoading()
    {
        Scene.Step();
        Scene.StepUntil(() => !gameController.IsLoading || gameController.LoadFailure != null);
        if (gameController.LoadFailure is { } failure)
            throw new InvalidOperationException("The save was not loaded", failure);
    }

    public virtual void Dispose()
    {
        Scene.Dispose();
        Loop.Dispose();
        hosting.Dispose();
        GC.SuppressFinalize(this);
    }
}
