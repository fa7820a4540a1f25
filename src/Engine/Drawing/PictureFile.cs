using SkiaSharp;

namespace Vornhollow.Engine;

/// <summary>Writes pictures that people will look at: screenshots and the gallery.</summary>
public static class PictureFile
{
    public static void Save(this SKImage picture, string path)
    {
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.Span);
    }
}
