namespace Vornhollow.Engine;

/// <summary>
/// For whoever works on screens while the game runs: a saved file of the content counts from the next time its screen is opened.
/// </summary>
public sealed class ContentWatcher : IDisposable
{
    // Editors save in several steps; the last one counts.
    private const float SettleSeconds = .08f;

    private readonly FileSystemWatcher watcher = new(Content.Folder) { IncludeSubdirectories = true };
    private volatile bool wasSaved;
    private float waiting;

    public ContentWatcher()
    {
        watcher.Changed += (_, _) => wasSaved = true;
        watcher.Created += (_, _) => wasSaved = true;
        watcher.Renamed += (_, _) => wasSaved = true;
        watcher.EnableRaisingEvents = true;
    }

    /// <summary>Once a frame. A mistake in styles or texts is thrown here.</summary>
    public void Update(float seconds)
    {
        if (wasSaved)
        {
            wasSaved = false;
            waiting = SettleSeconds;
        }
        else if (waiting > 0 && (waiting -= seconds) <= 0)
            Reload();
    }

    public void Dispose() => watcher.Dispose();

    private static void Reload()
    {
        ScreenFile.ForgetAll();
        Sprites.ForgetAll();
        Theme.Reload();
        Texts.Use(Texts.Language);
    }
}
