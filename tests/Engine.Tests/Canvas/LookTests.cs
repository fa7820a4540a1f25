using SkiaSharp;

namespace Vornhollow.Engine.Tests;

public class LookTests
{
    private const float Scale = .75f;

    /// <summary>Shades of 255.</summary>
    private const int Unseen = 2;

    /// <summary>Layers leave out what later ones hide, and are painted part by part. Nobody may see that.</summary>
    [Test]
    public void ALookIsTheSumOfItsWholeLayers()
    {
        var rect = SKRect.Create(260, 120);
        Assert.Multiple(() =>
        {
            foreach (var look in Theme.Looks.Values)
            {
                int margin = (int)MathF.Ceiling(look.Margin * Scale);
                var drawn = Paint(rect, margin, canvas => look.Draw(canvas, rect));
                var whole = Paint(rect, margin, canvas => look.Layers.ForEach(layer => PaintWhole(canvas, look, layer, rect)));
                Assert.That(drawn, Is.EqualTo(whole).Within(Unseen), look.Name);
            }
        });
    }

    private static byte[] Paint(SKRect rect, int margin, Action<SKCanvas> draw)
    {
        int width = (int)(rect.Width * Scale) + 2 * margin,
            height = (int)(rect.Height * Scale) + 2 * margin;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(margin, margin);
        canvas.Scale(Scale);
        draw(canvas);
        return bitmap.Bytes;
    }

    private static void PaintWhole(SKCanvas canvas, Surface look, LookLayer layer, SKRect rect)
    {
        rect.Inflate(-layer.Inset, -layer.Inset);
        using var path = Outline.Of(layer.Shape ?? look.Shape, rect, layer.Radius ?? Math.Max(0, look.Radius - layer.Inset));
        layer.Paint(canvas, path, rect);
    }
}
