namespace Vornhollow.Desktop;

/// <summary>The whole game, stepped by hand: for tests, measurements and the gallery. What a player would find in the log is thrown.</summary>
public class HeadlessGame : IDisposable
{
    private readonly Hosting hosting;

    /// <param name="window">Only for pictures; nothing is shown in it.</param>
    public HeadlessGame(Options options, Window? window = null)
    {
        hosting = new Hosting(options with { IsMuted = true }, window);
        Scene = new HeadlessScene(() => MainScene.Compose(Host));
        Loop = new GameLoop(Host, Scene);
        Scene.OwnFrame = seconds =>
        {
            Loop.Advance(seconds);
            Loop.LayOut((float)seconds);
        };
    }

    public Host Host => hosting.Host;
    public HeadlessScene Scene { get; }
    public GameLoop Loop { get; }

    /// <summary>The hub; another one after each restart.</summary>
    public GameController gameController => Scene.Find<GameController>()!;

    /// <summary>Plays until the save is loaded and the server's time is known.</summary>
    public void Start(long serverTime)
    {
        Scene.Clock.Server.Receive(serverTime);
        Scene.Step();
    }

    public virtual void Dispose()
    {
        Scene.Dispose();
        hosting.Dispose();
        GC.SuppressFinalize(this);
    }
}
