using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Photographs the map or the fight for sharing: without the interface, in a frame, and alike in every window.</summary>
public class ScreenshotTool : Controller
{
    public const int Width = 512,
        TallHeight = 768,
        ShortHeight = 569;

    private readonly List<Task> workers = [];

    /// <summary>Takes the place of the world, given width and height: for games without a window.</summary>
    public Func<int, int, SKImage?>? StandIn { get; set; }

    private string Folder => gameController.host.CacheFolder("screenshots");

    /// <summary>Nobody holds the pictures of an earlier scene any more.</summary>
    protected override void OnStart() => DeletePictures();

    /// <summary>No picture may reach the folder after the next scene has emptied it, or the program has removed it.</summary>
    protected override void OnDestroy() => Task.WhenAny(Task.WhenAll(workers)).GetAwaiter().GetResult();

    public void DeletePictures()
    {
        try
        {
            if (Directory.Exists(Folder))
                Directory.Delete(Folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Screenshots] {Folder} could not be emptied: {e.Message}");
        }
    }

    /// <summary>
    /// Draws the world as it is at this moment, and leaves the rest to later frames and a worker. It never fails: without graphics, and
    /// whatever goes wrong, the answer is none.
    /// </summary>
    /// <param name="name">Becomes part of the file's name.</param>
    public Task<ShareableScreenshot?> Take(string name, int height = ShortHeight)
    {
        var taking = DrawAndStore(name, height);
        Watch(taking);
        return taking;
    }

    private async Task<ShareableScreenshot?> DrawAndStore(string name, int height)
    {
        try
        {
            using var picture = StandIn != null ? StandIn(Width, height) : await DrawWorld(height);
            if (picture == null)
                return null;
            var (overlay, folder) = (Sprites.Get(height == TallHeight ? "screenshot-768" : "screenshot-568"), Folder);
            var storing = Task.Run(() => Store(picture, overlay, name, height, folder));
            workers.RemoveAll(worker => worker.IsCompleted);
            workers.Add(storing);
            return await storing;
        }
        catch (Exception e)
        {
            Log.Error($"[Screenshots] {name} was not taken: {e}");
            return null;
        }
    }

    private static ShareableScreenshot? Store(SKImage picture, SKImage overlay, string name, int height, string folder)
    {
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height));
        surface.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
        surface.Canvas.DrawImage(overlay, SKRect.Create(picture.Width, picture.Height), SKSamplingOptions.Default);
        using var framed = surface.Snapshot();
        return ShareableScreenshot.Capture(framed, Width, height, name, folder);
    }

    private Task<SKImage?> DrawWorld(int height)
    {
        if (gameController.host is not { Graphics: not null, View: { } view })
            return Task.FromResult<SKImage?>(null);

        var picture = new TaskCompletionSource<SKImage?>();
        Run(DrawAndRead());
        return picture.Task;

        IEnumerator<Wait> DrawAndRead()
        {
            try
            {
                using var target = view.SmoothsItsEdges
                    ? new RenderTarget(new Texture(Width, height))
                    : RenderTarget.WithSmoothEdges(Width, height);
                target.Clear(new Vector4(0, 0, 0, 1));
                view.DrawPhoto(target);
                // Reading at once would wait for the card, and put both costs into one frame.
                yield return Wait.Frame;
                yield return Wait.Frame;
                picture.SetResult(target.Read());
            }
            finally
            {
                picture.TrySetResult(null);
            }
        }
    }
}
