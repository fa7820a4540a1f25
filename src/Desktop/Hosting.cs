using Vornhollow.Figures;
using Vornhollow.Services;

namespace Vornhollow.Desktop;

/// <summary>Puts together what the game needs around it on a desktop computer, and takes it apart again.</summary>
public sealed partial class Hosting : IDisposable
{
    /// <param name="window">None for a game that is only stepped, by a test or a tool.</param>
    public Hosting(Options options, Window? window)
    {
        var figures = new FigureStore(Path.Combine(options.DataFolder, "cache", "figures"));
        Host = new Host
        {
            DataFolder = options.DataFolder,
            IsDeveloper = options.IsDeveloper,
            Store = new KeyValueStore(Path.Combine(options.DataFolder, "store")),
            Canvas = new Canvas(window?.Input),
            Sounds = new SoundBoard(options.IsMuted),
            Figures = figures,
            Videos = new NoVideos(),
            AppStore = new EmptyStore(),
            Graphics = window == null ? null : new Graphics(window, figures),
        };
        CreaturePortraits.AddTo(Host);
    }

    public Host Host { get; }

    public void Dispose()
    {
        Host.Sounds.Dispose();
        Host.Canvas.Dispose();
        Host.Store.Dispose();
    }
}
