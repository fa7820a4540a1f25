using SkiaSharp;

namespace Vornhollow.Engine;

/// <summary>A sheet of coloured cards of one size, each with a picture and its name.</summary>
public sealed class Cards(int columns, int width, int height)
{
    private const int Gap = 10,
        NameSize = 14;

    private static readonly SKColor night = new(38, 34, 62);

    private readonly List<(SKImage Picture, string Name, SKColor Tint)> cards = [];

    public int Width => width;
    public int Height => height;

    /// <summary>The sheet owns the picture from now on.</summary>
    public void Add(SKImage picture, string name, SKColor tint) => cards.Add((picture, name, tint));

    public void Save(string path)
    {
        int rows = (cards.Count + columns - 1) / columns;
        using var sheet = SKSurface.Create(new SKImageInfo(columns * (width + Gap) + Gap, rows * (height + Gap) + Gap));
        sheet.Canvas.Clear(night);
        foreach (var (i, (picture, name, tint)) in cards.Index())
        {
            var place = SKRect.Create(Gap + i % columns * (width + Gap), Gap + i / columns * (height + Gap), width, height);
            using (picture)
                DrawCard(sheet.Canvas, place, picture, tint);
            DrawName(sheet.Canvas, place, name);
        }
        cards.Clear();
        using var whole = sheet.Snapshot();
        whole.Save(path);
    }

    private static void DrawCard(SKCanvas canvas, SKRect place, SKImage picture, SKColor tint)
    {
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(place, 14), antialias: true);
        canvas.DrawColor(tint);
        using var glow = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(
                new(place.MidX, place.MidY),
                place.Height * .7f,
                [SKColors.White.WithAlpha(140), SKColors.White.WithAlpha(0)],
                SKShaderTileMode.Clamp
            ),
        };
        canvas.DrawRect(place, glow);
        canvas.DrawImage(
            picture,
            place.AspectFit(new SKSize(picture.Width, picture.Height)),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        canvas.Restore();
    }

    private static void DrawName(SKCanvas canvas, SKRect place, string name)
    {
        using var font = new SKFont(Fonts.Get("Changa-SemiBold").Typeface, NameSize);
        font.Size *= MathF.Min(1, (place.Width - 8) / MathF.Max(1, font.MeasureText(name)));
        using var edge = new SKPaint
        {
            Color = night,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 3,
            StrokeJoin = SKStrokeJoin.Round,
            IsAntialias = true,
        };
        using var fill = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawText(name, place.MidX, place.Bottom - 7, SKTextAlign.Center, font, edge);
        canvas.DrawText(name, place.MidX, place.Bottom - 7, SKTextAlign.Center, font, fill);
    }
}
