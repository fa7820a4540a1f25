using SkiaSharp;

namespace Vornhollow.Desktop;

// What is painted flat: sky, hills, the path and the letters.
sealed partial class TitlePicture
{
    private static readonly SKPoint Sun = new(10, 590);

    private void PaintSky()
    {
        SKColor[] morning = [new(0xFF1B3576), new(0xFF2F6FB8), new(0xFF7FC0E4), new(0xFFFFE0AE), new(0xFFFFC98A)];
        Fill(SKShader.CreateLinearGradient(new(0, 0), new(0, 660), morning, [0, .3f, .62f, .88f, 1], SKShaderTileMode.Clamp));
        for (int i = 0; i < 120; i++)
        {
            float y = Between(0, 200);
            using var star = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(200 - y)) };
            canvas.DrawCircle(Between(-HalfWidth, HalfWidth), y, Between(.8f, 2), star);
        }

        using var rays = new SKPaint { IsAntialias = true, Shader = Glow(720, new(0x46FFF2C8)) };
        for (float angle = 186; angle < 360; angle += 18)
            canvas.DrawArc(SKRect.Create(Sun.X - 720, Sun.Y - 720, 1440, 1440), angle, 8, useCenter: true, rays);
        Fill(Glow(300, new(0xF0FFF6D6)));

        foreach (
            var (x, y, size) in new[]
            {
                (-250, 470, 1f),
                (280, 520, .8f),
                (-620, 330, 1.4f),
                (560, 260, 1.2f),
                (900, 440, 1.5f),
                (-980, 480, 1.1f),
            }
        )
            PaintCloud(x, y, size);
        PaintMountains(foot: 640, height: 150, new(0xFF9A9FD0), new(0xFFF3CFB4));
        PaintMountains(foot: 670, height: 105, new(0xFF7C9FC0), new(0xFFCFDCC4));
    }

    private void PaintCloud(float x, float y, float size)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = Downwards(y - 60 * size, y, SKColors.White, new(0xFFFFE2CC)) };
        canvas.Save();
        canvas.ClipRect(new SKRect(-HalfWidth, 0, HalfWidth, y), antialias: true);
        foreach (var (across, radius) in new[] { (-84, 22), (-50, 36), (-4, 52), (46, 38), (84, 24) })
            canvas.DrawCircle(x + across * size, y - radius * size * .3f, radius * size, paint);
        canvas.Restore();
    }

    /// <summary>They step back towards the middle, where the sun comes up.</summary>
    private void PaintMountains(float foot, float height, SKColor top, SKColor bottom)
    {
        List<SKPoint> ridge = [];
        for (float x = -HalfWidth; x < HalfWidth + 120; x += Between(50, 120))
            ridge.Add(
                new(
                    x,
                    foot
                        - height
                            * Math.Min(1.2f, .3f + Math.Abs(x) / 330)
                            * (ridge.Count % 2 == 0 ? Between(.8f, 1.1f) : Between(.4f, .65f))
                )
            );
        FillUnder(ridge, Downwards(foot - height, foot, top, bottom));
    }

    private void Hill(float level, float swing, float wave, float phase, SKColor top, SKColor bottom)
    {
        var ridge = Enumerable
            .Range(0, HalfWidth / 4 + 1)
            .Select(i => i * 8f - HalfWidth)
            .Select(x => new SKPoint(x, level + swing * MathF.Sin(x / wave + phase)))
            .ToList();
        FillUnder(ridge, new SKColor(0xFFE6F5A8));
        FillUnder(
            ridge.ConvertAll(point => point + new SKPoint(0, 3)),
            Downwards(level - swing, level + (level - 600) * 1.4f, top, bottom)
        );
    }

    private void PaintPath()
    {
        using var outline = new SKPathBuilder();
        outline.MoveTo(-6, 848);
        outline.CubicTo(-60, 900, -90, 960, -150, 1040);
        outline.CubicTo(-200, 1110, -230, 1200, -220, Height);
        outline.LineTo(260, Height);
        outline.CubicTo(170, 1160, 110, 1080, 70, 1000);
        outline.CubicTo(40, 930, 30, 890, 44, 848);
        using var path = outline.Detach();
        using var paint = new SKPaint { IsAntialias = true, Shader = Downwards(850, Height, new(0xFFF6E2AC), new(0xFFB98A55)) };
        canvas.DrawPath(path, paint);
    }

    /// <summary>Gold on a dark rim, along a gentle arch.</summary>
    private static SKImage PaintName()
    {
        const string Name = "Vornhollow";
        using var surface = SKSurface.Create(new SKImageInfo(1300, 420));
        using var typeface = SKTypeface.FromFile(Content.PathOf("fonts/Changa-Bold.ttf"));
        using var font = new SKFont(typeface, 204);
        using var bow = new SKPathBuilder();
        bow.MoveTo(40, 300);
        bow.QuadTo(650, 170, 1260, 300);
        using var arch = bow.Detach();
        using var letters = font.GetTextPathOnPath(Name, arch, SKTextAlign.Center);

        Stroke(44, drop: 20, new(0x800A1030), blur: 14);
        Stroke(46, drop: 8, new(0xFF2A0D14));
        Stroke(32, drop: 0, new(0xFF7A1E2C));
        for (int depth = 9; depth > 0; depth -= 3)
            Stroke(8, depth, new(0xFF9A4E12));
        Stroke(8, drop: 0, new(0xFFFFF6D0));
        SKColor[] gold = [new(0xFFFFF7CF), new(0xFFFFD75E), new(0xFFF29A24)];
        using var face = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new(650, 3100),
                3030,
                gold.Reverse().ToArray(),
                [.945f, .968f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        surface.Canvas.DrawPath(letters, face);
        return Trim(surface.Snapshot());

        void Stroke(float width, float drop, SKColor colour, float blur = 0)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Color = colour,
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = width,
                StrokeJoin = SKStrokeJoin.Round,
            };
            if (blur > 0)
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            surface.Canvas.Translate(0, drop);
            surface.Canvas.DrawPath(letters, paint);
            surface.Canvas.ResetMatrix();
        }
    }

    private void FillUnder(List<SKPoint> ridge, SKColor colour) => FillUnder(ridge, SKShader.CreateColor(colour));

    private void FillUnder(List<SKPoint> ridge, SKShader shader)
    {
        using var outline = new SKPathBuilder();
        outline.MoveTo(-HalfWidth, Height);
        foreach (var point in ridge)
            outline.LineTo(point);
        outline.LineTo(HalfWidth, Height);
        using var path = outline.Detach();
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, paint);
    }

    private void Fill(SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawPaint(paint);
    }

    private static SKShader Downwards(float from, float to, SKColor top, SKColor bottom) =>
        SKShader.CreateLinearGradient(new(0, from), new(0, to), [top, bottom], SKShaderTileMode.Clamp);

    private static SKShader Glow(float radius, SKColor colour) =>
        SKShader.CreateRadialGradient(Sun, radius, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);
}
