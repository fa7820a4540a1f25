using SkiaSharp;

namespace Vornhollow.Desktop;

/// <summary>Makes a portrait with a transparent ground of a large picture that was drawn against pure red without smoothing.</summary>
public static class CutOut
{
    public const int DrawnSize = 1024,
        Size = 256;

    /// <summary>Counted from the bottom row up; they are always cut away.</summary>
    private const int MarginPixels = 10_240;

    private const int Shrink = DrawnSize / Size;

    public enum Colouring
    {
        Plain,
        Grey,
        White,
    }

    /// <param name="drawn">Row by row from the top.</param>
    public static SKBitmap Make(SKColor[] drawn, Colouring colouring)
    {
        var pixels = new SKColor[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = Blend(drawn, i % Size * Shrink, i / Size * Shrink, colouring);
        return new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul) { Pixels = pixels };
    }

    /// <summary>Each colour counts as much as it is opaque, so no red gets into the edges.</summary>
    private static SKColor Blend(SKColor[] drawn, int left, int top, Colouring colouring)
    {
        var sum = Vector4.Zero;
        for (int y = top; y < top + Shrink; y++)
        for (int x = left; x < left + Shrink; x++)
        {
            var pixel = drawn[y * DrawnSize + x];
            if (pixel != SKColors.Red && (DrawnSize - 1 - y) * DrawnSize + x >= MarginPixels)
                sum += new Vector4(Colour(pixel, colouring), 1) * pixel.Alpha;
        }
        if (sum.W == 0)
            return SKColors.Empty;
        var mean = Vector4.Round(sum / sum.W);
        return new SKColor((byte)mean.X, (byte)mean.Y, (byte)mean.Z, (byte)MathF.Round(sum.W / (Shrink * Shrink)));
    }

    private static Vector3 Colour(SKColor pixel, Colouring colouring) =>
        colouring switch
        {
            Colouring.Grey => new Vector3((pixel.Red + pixel.Green + pixel.Blue) * .3333f),
            Colouring.White => new Vector3(255),
            _ => new Vector3(pixel.Red, pixel.Green, pixel.Blue),
        };
}
