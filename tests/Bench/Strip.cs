using SkiaSharp;

namespace Vornhollow.Bench;

/// <summary>Pictures of one size side by side, to look at.</summary>
static class Strip
{
    /// <summary>Uses the pictures up and empties their list.</summary>
    public static void Save(List<SKImage> pictures, string path)
    {
        using var sheet = SKSurface.Create(new SKImageInfo(pictures.Count * pictures[0].Width, pictures[0].Height));
        foreach (var (index, picture) in pictures.Index())
            using (picture)
                sheet.Canvas.DrawImage(picture, index * picture.Width, 0, SKSamplingOptions.Default);
        pictures.Clear();
        using var whole = sheet.Snapshot();
        using var png = whole.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.Span);
    }
}
