using SkiaSharp;

namespace Vornhollow.Engine;

/// <summary>
/// One picture being painted on the processor by other threads. Large ones are painted in bands, so that a new screen opens without a
/// hitch.
/// </summary>
sealed class PaintJob
{
    private const int SmallestBand = 80;

    private readonly SKImageInfo whole;
    private readonly Lazy<bool>[] bands;
    private readonly byte[] pixels;

    /// <param name="border">Room for shadows around the rectangle, in pixels like its width and height.</param>
    public PaintJob(int width, int height, int border, float scale, Action<SKCanvas, SKRect> paint)
    {
        whole = new SKImageInfo(width + 2 * border, height + 2 * border, SKColorType.Rgba8888, SKAlphaType.Premul);
        pixels = PixelPicture.Buffers.Rent(whole.BytesSize);
        int count = Math.Clamp(whole.Height / SmallestBand, 1, Environment.ProcessorCount);
        int bandHeight = (whole.Height + count - 1) / count;
        bands = [.. Enumerable.Range(0, count).Select(band => new Lazy<bool>(() => PaintRows(band * bandHeight)))];
        foreach (var band in bands)
            Task.Run(() => band.Value);

        unsafe bool PaintRows(int top)
        {
            int rows = Math.Min(bandHeight, whole.Height - top);
            fixed (byte* first = &pixels[top * whole.RowBytes])
            {
                using var surface = SKSurface.Create(whole.WithSize(whole.Width, rows), (nint)first, whole.RowBytes);
                surface.Canvas.Clear();
                surface.Canvas.Translate(border, border - top);
                surface.Canvas.Scale(scale);
                paint(surface.Canvas, SKRect.Create(width / scale, height / scale));
            }
            return true;
        }
    }

    /// <summary>Paints what no other thread has come to yet. Call it once.</summary>
    public unsafe SKImage Finish(bool isOnCard)
    {
        // The other threads begin at the top.
        for (int i = bands.Length - 1; i >= 0; i--)
            _ = bands[i].Value;
        fixed (byte* first = pixels)
        {
            using var finished = SKImage.FromPixels(whole, (nint)first, whole.RowBytes);
            var kept = isOnCard ? finished.ToTextureImage(Gpu.Skia) : SKImage.FromPixelCopy(whole, (nint)first);
            PixelPicture.Buffers.Return(pixels);
            return kept;
        }
    }
}
