using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>
/// The 3D part of a frame, drawn as cheaply as it may be: the map stands still under a screen, and only what does not smooth its
/// own edges goes through a picture with several samples a pixel.
/// </summary>
public sealed class FramePicture(Host host) : IDisposable
{
    private RenderTarget? still,
        smooth,
        smoothPart;

    /// <summary>What <see cref="still"/> was taken for.</summary>
    private (IWorldView View, ViewController Cover)? stillOf;

    private ViewController? lastCover;

    private static GameController Hub => GameController.Current;

    private IWorldView? View => Hub.LoadingScreen is { HidesMap: true } ? null : host.View;

    private ViewController? Cover => Hub.navigationController.GetTopMostViewController();

    private bool IsMapCovered => View is MapView && Cover != null;

    /// <summary>Whether drawing it now would give the same picture as last time.</summary>
    public bool IsUnchanged(RenderTarget target) => !host.Canvas.ShowsModels && IsStillGood(target);

    public void Draw(RenderTarget target)
    {
        bool needsSamples = host.Graphics!.Window.SmoothsEdges && (host.Canvas.ShowsEdges || View is not (null or MapView));
        // A map that stands still is smooth already: then only the models go through the dear picture.
        SKRectI? part = needsSamples && IsMapCovered ? host.Canvas.ModelArea : null;
        var whole = SKRectI.Create(target.Width, target.Height);
        var kept = part is { } models ? InBlocks(models, target) : whole;
        // In the first frame everything else is painted, too. Whatever moves then has rough edges for a moment, but no hitch.
        bool isNew = Cover != lastCover;
        lastCover = Cover;
        if (part != null && isNew && !HasSamplesFor(kept, whole))
        {
            needsSamples = false;
            part = null;
        }
        if (!needsSamples || kept != whole || !Fits(smooth, target))
            Drop(ref smooth);
        if (View is not MapView || !Fits(smoothPart, target))
            Drop(ref smoothPart);
        var picture =
            !needsSamples ? target
            : kept == whole ? smooth ??= RenderTarget.WithSmoothEdges(target.Width, target.Height)
            : MakeSmoothPart(target, kept);

        DrawWorld(part == null ? picture : target);
        if (part != null)
        {
            picture.Clear(part: part);
            still!.CopyTo(picture, part);
        }
        Cover?.DrawModels(picture);
        host.Cover?.DrawModels(picture);
        if (picture != target)
            picture.CopyTo(target, part);
    }

    public void Dispose()
    {
        Drop(ref still);
        Drop(ref smooth);
        Drop(ref smoothPart);
    }

    private bool HasSamplesFor(SKRectI part, SKRectI whole) =>
        part == whole ? smooth != null : smoothPart != null && smoothPart.Part.Width >= part.Width && smoothPart.Part.Height >= part.Height;

    /// <summary>
    /// The last screen's serves again if it is large enough, until there is a fight: getting new memory takes longer than drawing the
    /// models.
    /// </summary>
    private RenderTarget MakeSmoothPart(RenderTarget target, SKRectI part)
    {
        if (smoothPart?.TryMoveTo(part) == true)
            return smoothPart;
        int width = Math.Max(part.Width, smoothPart?.Part.Width ?? 0),
            height = Math.Max(part.Height, smoothPart?.Part.Height ?? 0);
        Drop(ref smoothPart);
        part = SKRectI.Create(Math.Min(part.Left, target.Width - width), Math.Min(part.Top, target.Height - height), width, height);
        return smoothPart = RenderTarget.WithSmoothEdges(target.Width, target.Height, part);
    }

    private void DrawWorld(RenderTarget target)
    {
        // A map without anything over it fills every pixel by itself.
        if (View is not MapView { HasLand: true } || Cover != null || host.Canvas.ShowsModels)
            target.Clear(new Vector4(0, 0, 0, 1));
        if (View is not MapView map || Cover is not { } cover)
        {
            stillOf = null;
            View?.Draw(target);
            return;
        }

        if (!IsStillGood(target))
        {
            if (!Fits(still, target))
                Drop(ref still);
            still ??= new RenderTarget(new Texture(target.Width, target.Height));
            stillOf = (map, cover);
            still.Clear(new Vector4(0, 0, 0, 1));
            map.DrawStill(still);
        }
        still!.CopyTo(target);
    }

    private bool IsStillGood(RenderTarget target) => stillOf is var (view, cover) && view == View && cover == Cover && Fits(still, target);

    /// <summary>Somewhat larger, so that a screen that is growing into view does not need another picture every frame.</summary>
    private static SKRectI InBlocks(SKRectI area, RenderTarget target)
    {
        const int Side = 64;
        return new SKRectI(
            Math.Min(area.Left, target.Width - 1) / Side * Side,
            Math.Min(area.Top, target.Height - 1) / Side * Side,
            Math.Min((area.Right / Side + 1) * Side, target.Width),
            Math.Min((area.Bottom / Side + 1) * Side, target.Height)
        );
    }

    private static bool Fits(RenderTarget? picture, RenderTarget target) =>
        picture?.Width == target.Width && picture.Height == target.Height;

    private static void Drop(ref RenderTarget? picture)
    {
        picture?.Dispose();
        picture = null;
    }
}
