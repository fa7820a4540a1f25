using System.Diagnostics;
using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>
/// The interface's pictures by path. Most are taken of 3D models when first asked for, so a request waits here and
/// its source is asked again frame by frame, for a few milliseconds at most. The newest request for an image wins.
/// </summary>
public sealed class SpriteShelf
{
    private const int IconSize = 128,
        IconRim = 6;
    private const long MostBytes = 48 << 20,
        BytesWhenTidy = 4 << 20;

    private static readonly TimeSpan TimePerFrame = TimeSpan.FromMilliseconds(6);

    private readonly Dictionary<string, Func<string, SKImage?>> sources = [];

    /// <summary>What is let go may still hang in an image, so its memory goes with the last one that shows it.</summary>
    private readonly RecentlyUsed<string, SKImage> ready = new(MostBytes);
    private readonly List<(Image Image, string Path, Action<SKImage>? Loaded)> waiting = [];

    public SpriteShelf() => AddSource(SpritePath.IconFolder, PaintIcon);

    /// <summary>Stands in for a picture that does not exist.</summary>
    public static SKImage Missing { get; } = Paint("uncertainty", Theme.Color("light"), Theme.Color("faded"));

    /// <summary>Without a window nobody takes pictures of models, and their paths are no mistake.</summary>
    public bool HasAllSources { get; set; } = true;

    /// <summary>Whether every image has its picture.</summary>
    public bool IsSettled => waiting.Count == 0;

    /// <param name="prefix">How its paths begin: "Items/". It takes the place of an earlier source for the same.</param>
    /// <param name="find">Gets the rest of the path, on the main thread. None means "not yet", <see cref="Missing"/> "never".</param>
    public void AddSource(string prefix, Func<string, SKImage?> find) => sources[prefix] = find;

    /// <summary>The picture if it can be had now. Ask again in a later frame if not.</summary>
    public SKImage? Get(string path)
    {
        if (ready.TryGet(path, out var picture))
            return picture;
        var (prefix, find) = sources.FirstOrDefault(source => path.StartsWith(source.Key, StringComparison.Ordinal));
        picture = find == null ? Missing : find(path[prefix.Length..]);
        if (picture == Missing && (find != null || HasAllSources))
            Log.Error($"[Sprites] Failed to load resource: {path}");
        if (picture != null)
            ready.Add(path, picture, picture.Info.BytesSize64);
        return picture;
    }

    public void Show(string path, Image image, Action<SKImage>? loaded = null)
    {
        Release(image);
        image.PreserveAspect = true;
        // Icons cost next to nothing, and a label must not stand without its icon for a frame.
        if (!ready.TryGet(path, out var picture) && path.StartsWith(SpritePath.IconFolder, StringComparison.Ordinal))
            picture = Get(path);
        if (picture == null)
            waiting.Add((image, path, loaded));
        else
            Hand(image, picture, loaded);
    }

    /// <summary>Empties the image and calls off what it was waiting for.</summary>
    public void Release(Image image)
    {
        waiting.RemoveAll(request => request.Image == image);
        image.Picture = null;
    }

    /// <summary>Calls off what a screen that is gone was waiting for.</summary>
    public void CancelInside(Widget screen) => waiting.RemoveAll(request => IsInside(request.Image, screen));

    public void Update()
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < waiting.Count && Stopwatch.GetElapsedTime(start) < TimePerFrame; i++)
        {
            var (image, path, loaded) = waiting[i];
            // Taken out first, so that a source that fails does so once.
            waiting.RemoveAt(i);
            if (Get(path) is not { } picture)
                waiting.Insert(i, (image, path, loaded));
            else
            {
                Hand(image, picture, loaded);
                i--;
            }
        }
    }

    /// <summary>Keeps what was shown last. The others come from the disk again.</summary>
    public void TidyUp() => ready.ShrinkTo(BytesWhenTidy);

    private static bool IsInside(Widget? widget, Widget screen) => widget != null && (widget == screen || IsInside(widget.Parent, screen));

    private static void Hand(Image image, SKImage picture, Action<SKImage>? loaded)
    {
        image.Picture = picture;
        loaded?.Invoke(picture);
    }

    private static SKImage PaintIcon(string description) =>
        description.Split(' ') is [var symbol, var top, var foot]
        && Icons.Exists(symbol)
        && Theme.TryColor(top, out var color)
        && Theme.TryColor(foot, out var shade)
            ? Paint(symbol, color, shade)
            : Missing;

    private static SKImage Paint(string symbol, SKColor color, SKColor shade)
    {
        using var surface = SKSurface.Create(new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        Icons.Paint(
            surface.Canvas,
            new SKRect(IconRim, IconRim, IconSize - IconRim, IconSize - IconRim),
            symbol,
            color,
            shade,
            Theme.Color("night")
        );
        return surface.Snapshot();
    }
}
