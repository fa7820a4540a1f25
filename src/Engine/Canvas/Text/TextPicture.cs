using System.Text;
using SkiaSharp;

namespace Vornhollow.Engine;

/// <summary>One line of plain text as a picture, for words that lie in the 3D world.</summary>
public static class TextPicture
{
    /// <summary>False where a letter would be an empty box: neither the game nor this computer has a font for it.</summary>
    public static bool CanWrite(string text, TextStyle style)
    {
        foreach (var rune in text.EnumerateRunes())
            if (Rune.IsLetter(rune) && !Fonts.For(style.Font, rune).Holds(rune.Value))
                return false;
        return true;
    }

    /// <summary>As wide as the text needs, with the text in the middle.</summary>
    public static SKBitmap Paint(string text, TextStyle style, int height, SKColor background)
    {
        using var layout = MultilingualText.LayOut(text, style.Lettering(style.Size, null), hasTags: false, float.PositiveInfinity);
        var bitmap = new SKBitmap((int)layout.Size.X + height / 4, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(background);
        var box = SKRect.Create(bitmap.Width, height);
        if (style.Outline is { } outline)
        {
            using var stroke = new SKPaint
            {
                IsAntialias = true,
                IsStroke = true,
                StrokeWidth = 2 * style.OutlineWidth,
                StrokeJoin = SKStrokeJoin.Round,
            };
            layout.Draw(canvas, box, new Vector2(0.5f), stroke, _ => outline);
        }
        layout.Draw(canvas, box, new Vector2(0.5f), paint);
        return bitmap;
    }
}
