using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Figures;

/// <summary>
/// What a studio takes its pictures on. They are drawn larger and shrunk, which is smoother than several samples a pixel.
/// </summary>
sealed class Plate
{
    /// <summary>A long lens: little perspective keeps faces from bulging.</summary>
    public const float Lens = 16 * MathF.PI / 180;

    private const int Oversize = 3;

    private RenderTarget? target;

    public SKImage Take(int width, int height, Action<RenderTarget> draw)
    {
        int wide = width * Oversize,
            high = height * Oversize;
        if (target?.Width != wide || target.Height != high)
        {
            target?.Dispose();
            target = new RenderTarget(new Texture(wide, high), new Texture(wide, high, TextureFormat.Depth));
        }
        target.Clear();
        draw(target);

        using var large = target.Read();
        using var small = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        small.Canvas.DrawImage(large, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small.Snapshot();
    }

    public void FreeCard()
    {
        target?.Dispose();
        target = null;
    }
}
