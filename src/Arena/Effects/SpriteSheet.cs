using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

enum Sprite
{
    Glow,
    Dot,
    Star,
    Streak,
    Puff,
    Flame,
    Leaf,
    Flake,
    Ring,
    Slash,
    Burst,
    Shard,
    Bolt,
    Plus,
    Arrow,
    Petal,
    Bubble,
    Shuriken,
    Bolt2,
    Claw,
    FullStar,
    Clover,
    Fist,
}

/// <summary>
/// The shapes of all specks, painted in white on one texture of square cells, row by row in the order of <see cref="Sprite"/>.
/// </summary>
static class SpriteSheet
{
    public const int Columns = 8,
        Rows = 4,
        Cell = 128;

    public static Texture Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Cell, Rows * Cell, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        foreach (var sprite in Enum.GetValues<Sprite>())
        {
            canvas.Save();
            canvas.Translate(((int)sprite % Columns + .5f) * Cell, ((int)sprite / Columns + .5f) * Cell);
            // Room around each shape keeps its neighbours out of the smaller mipmaps.
            canvas.Scale(Cell * .47f);
            Paint(canvas, sprite);
            canvas.Restore();
        }
        using var picture = surface.Snapshot();
        using var pixmap = picture.PeekPixels();
        var texture = new Texture(Columns * Cell, Rows * Cell, filter: TextureFilter.Mipmapped);
        texture.Write<byte>(pixmap.GetPixelSpan());
        return texture;
    }

    /// <summary>Knuckles down: the arm, the back of the hand, four fingers and the thumb, each with a dark edge.</summary>
    private static void PaintFist(SKCanvas canvas, SKPaint paint)
    {
        using var edge = new SKPaint
        {
            IsAntialias = true,
            Color = new SKColor(110, 80, 70),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = .06f,
        };
        SKRect[] parts =
        [
            new(-.4f, -.96f, .4f, -.1f),
            new(-.68f, -.42f, .68f, .55f),
            .. Enumerable.Range(0, 4).Select(finger => SKRect.Create(-.7f + finger * .35f, .12f, .35f, finger is 1 or 2 ? .82f : .72f)),
            new(-.86f, -.1f, .12f, .28f),
        ];
        foreach (var part in parts)
        {
            canvas.DrawRoundRect(part, .17f, .17f, paint);
            canvas.DrawRoundRect(part, .17f, .17f, edge);
        }
    }

    /// <summary>Into a square from -1 to 1, y down.</summary>
    private static void Paint(SKCanvas canvas, Sprite sprite)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        switch (sprite)
        {
            case Sprite.Glow:
                paint.Shader = Fade((0, 1), (.25f, .5f), (.6f, .12f), (1, 0));
                canvas.DrawCircle(0, 0, 1, paint);
                break;
            case Sprite.Dot:
                paint.Shader = Fade((0, 1), (.62f, 1), (1, 0));
                canvas.DrawCircle(0, 0, 1, paint);
                break;
            case Sprite.Star:
                paint.Shader = Fade((0, 1), (.5f, .9f), (1, .4f));
                canvas.DrawPath(Star(4, .13f, 0), paint);
                break;
            case Sprite.Streak:
                paint.Shader = SKShader.CreateLinearGradient(
                    new(-1, 0),
                    new(1, 0),
                    [Clear, White(.5f), SKColors.White],
                    [0, .6f, 1],
                    SKShaderTileMode.Clamp
                );
                canvas.DrawPath(Shape("M-1 0 Q0 -.16 .8 -.26 Q1 0 .8 .26 Q0 .16 -1 0"), paint);
                break;
            case Sprite.Puff:
                foreach (
                    var (x, y, r, light) in ((float, float, float, float)[])
                        [
                            (0, .1f, .62f, .8f),
                            (-.45f, .2f, .4f, .76f),
                            (.45f, .22f, .42f, .74f),
                            (-.2f, -.35f, .46f, .94f),
                            (.28f, -.25f, .44f, .9f),
                            (-.16f, -.3f, .3f, 1),
                        ]
                )
                {
                    paint.Color = new SKColor((byte)(light * 255), (byte)(light * 255), (byte)(light * 255));
                    canvas.DrawCircle(x, y, r, paint);
                }
                break;
            case Sprite.Flame:
                paint.Shader = SKShader.CreateRadialGradient(
                    new(0, .45f),
                    1.35f,
                    [SKColors.White, White(.9f), White(.15f)],
                    [0, .45f, 1],
                    SKShaderTileMode.Clamp
                );
                canvas.DrawPath(Shape("M0 -1 Q.2 -.5 .5 -.05 Q.85 .95 0 .95 Q-.85 .95 -.45 0 Q-.35 .1 -.28 .15 Q-.3 -.5 0 -1"), paint);
                break;
            case Sprite.Leaf:
                canvas.DrawPath(Shape("M-.95 .1 Q-.2 -.75 .95 -.1 Q.1 .8 -.95 .1"), paint);
                paint.Color = new SKColor(190, 190, 190);
                canvas.DrawPath(Shape("M-.95 .1 Q0 .12 .95 -.1 Q.1 .8 -.95 .1"), paint);
                break;
            case Sprite.Flake:
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = .17f;
                paint.StrokeCap = SKStrokeCap.Round;
                for (int i = 0; i < 3; i++)
                {
                    canvas.DrawPath(Shape("M0 -.85 L0 .85 M-.26 -.72 L0 -.45 L.26 -.72 M-.26 .72 L0 .45 L.26 .72"), paint);
                    canvas.RotateDegrees(60);
                }
                break;
            case Sprite.Ring:
                paint.Shader = Fade((.72f, 0), (.88f, .35f), (.95f, 1), (1, 0));
                canvas.DrawCircle(0, 0, 1, paint);
                break;
            case Sprite.Slash:
                paint.Shader = SKShader.CreateLinearGradient(
                    new(-1, 0),
                    new(1, 0),
                    [Clear, White(.85f), SKColors.White, White(.2f)],
                    [0, .4f, .8f, 1],
                    SKShaderTileMode.Clamp
                );
                canvas.DrawPath(Shape("M-1 .35 Q0 -.75 1 .05 Q.1 -.28 -1 .35"), paint);
                break;
            case Sprite.FullStar:
                canvas.DrawPath(Star(5, .48f, 0), paint);
                break;
            case Sprite.Clover:
                for (int i = 0; i < 4; i++)
                {
                    paint.Color = i % 2 == 0 ? SKColors.White : new SKColor(215, 215, 215);
                    canvas.DrawPath(Shape("M0 -.04 C-.9 -.6 -.3 -1.2 0 -.78 C.3 -1.2 .9 -.6 0 -.04"), paint);
                    canvas.RotateDegrees(90);
                }
                break;
            case Sprite.Fist:
                PaintFist(canvas, paint);
                break;
            case Sprite.Burst:
                canvas.DrawPath(Star(11, .52f, .24f), paint);
                break;
            case Sprite.Shard:
                canvas.DrawPath(Shape("M-1 0 L.1 -.34 L1 0 L.1 .34 Z"), paint);
                paint.Color = new SKColor(185, 205, 230);
                canvas.DrawPath(Shape("M-1 0 L.1 .06 L1 0 L.1 .34 Z"), paint);
                break;
            case Sprite.Bolt or Sprite.Bolt2:
                var path =
                    sprite == Sprite.Bolt
                        ? "M-1 0 L-.62 -.34 L-.4 .12 L-.02 -.3 L.16 .26 L.52 -.2 L.66 .16 L1 0"
                        : "M-1 0 L-.7 .3 L-.36 -.2 L-.1 .22 L.24 -.36 L.42 .1 L.74 -.18 L1 0";
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeJoin = SKStrokeJoin.Miter;
                paint.StrokeWidth = .3f;
                paint.Color = White(.28f);
                canvas.DrawPath(Shape(path), paint);
                paint.StrokeWidth = .11f;
                paint.Color = SKColors.White;
                canvas.DrawPath(Shape(path), paint);
                break;
            case Sprite.Plus:
                canvas.DrawPath(
                    Shape(
                        "M-.26 -.85 L.26 -.85 L.26 -.26 L.85 -.26 L.85 .26 L.26 .26 L.26 .85 L-.26 .85 L-.26 .26 L-.85 .26 L-.85 -.26 L-.26 -.26 Z"
                    ),
                    paint
                );
                break;
            case Sprite.Arrow:
                paint.Color = new SKColor(0xB8, 0x86, 0x54);
                canvas.DrawRect(-.9f, -.07f, 1.5f, .14f, paint);
                paint.Color = SKColors.White;
                canvas.DrawPath(Shape("M.5 -.24 L1 0 L.5 .24 L.6 0 Z"), paint);
                paint.Color = new SKColor(0xE0, 0x4A, 0x42);
                canvas.DrawPath(Shape("M-1 -.3 L-.6 -.3 L-.42 0 L-.6 .3 L-1 .3 L-.84 0 Z"), paint);
                break;
            case Sprite.Petal:
                canvas.DrawPath(Shape("M-.9 0 Q-.3 -.7 .5 -.5 Q1 -.2 .7 0 Q1 .3 .5 .5 Q-.3 .6 -.9 0"), paint);
                break;
            case Sprite.Bubble:
                paint.Shader = Fade((0, .12f), (.7f, .2f), (.9f, .9f), (1, 0));
                canvas.DrawCircle(0, 0, 1, paint);
                paint.Shader = null;
                canvas.DrawCircle(-.35f, -.4f, .16f, paint);
                break;
            case Sprite.Shuriken:
                paint.Color = new SKColor(215, 222, 235);
                canvas.DrawPath(Star(4, .34f, .06f), paint);
                paint.Color = new SKColor(90, 100, 125);
                canvas.DrawCircle(0, 0, .17f, paint);
                break;
            case Sprite.Claw:
                paint.Shader = SKShader.CreateLinearGradient(
                    new(-1, 0),
                    new(1, 0),
                    [White(.1f), SKColors.White, White(.5f)],
                    [0, .6f, 1],
                    SKShaderTileMode.Clamp
                );
                foreach (float y in (float[])[-.5f, 0, .5f])
                    canvas.DrawPath(
                        Shape(FormattableString.Invariant($"M-.95 {y + .2f} Q0 {y - .34f} .95 {y + .02f} Q0 {y - .08f} -.95 {y + .2f}")),
                        paint
                    );
                break;
        }
    }

    private static SKColor Clear => White(0);

    private static SKColor White(float alpha) => SKColors.White.WithAlpha((byte)(alpha * 255));

    private static SKShader Fade(params (float At, float Alpha)[] stops) =>
        SKShader.CreateRadialGradient(
            default,
            1,
            [.. stops.Select(stop => White(stop.Alpha))],
            [.. stops.Select(stop => stop.At)],
            SKShaderTileMode.Clamp
        );

    private static SKPath Shape(string outline) => SKPath.ParseSvgPathData(outline);

    /// <param name="waist">How far the inner corners lie from the middle.</param>
    /// <param name="unrest">How much shorter every other point is.</param>
    private static SKPath Star(int points, float waist, float unrest)
    {
        using var path = new SKPathBuilder();
        for (int i = 0; i < points * 2; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            float reach = i % 2 == 1 ? waist : 1 - i / 2 % 2 * unrest;
            if (i == 0)
                path.MoveTo(cos * reach, sin * reach);
            else
                path.LineTo(cos * reach, sin * reach);
        }
        path.Close();
        return path.Detach();
    }
}
