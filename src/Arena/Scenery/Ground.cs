using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>
/// The ground round the fighters, painted like a picture seen from above. It is a low hill: beyond the fighters it falls
/// away, so that sky shows over it although the camera looks down.
/// </summary>
sealed partial class Ground : IDisposable
{
    public const int Texels = 1536;

    /// <summary>Metres from the middle to the edge of the painting.</summary>
    public const float Reach = 9;

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Texels, Texels, SKColorType.Rgba8888));
    private readonly Random random;

    public Ground(Vector3 colour, int seed)
    {
        random = new Random(seed);
        Colour = colour;
        Canvas.Clear(ToColor(colour));
        // From here on everything is painted in metres, north up.
        Canvas.Scale(Texels / (2 * Reach), -Texels / (2 * Reach));
        Canvas.Translate(Reach, -Reach);
    }

    /// <summary>The texels that a camera can see, however high the ground, with some leeway for a camera that sways.</summary>
    public static SKRectI SeenBy(in Camera camera, float aspect)
    {
        const float Leeway = .5f;
        // With whole blocks the smaller pictures of a part are the same as those of the whole painting.
        const int Block = 64;
        float high = MathF.Tan(camera.ViewAngle / 2);
        var forward = Vector3.Normalize(camera.Target - camera.Position);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var low = forward - Vector3.Cross(forward, right) * high;
        // The lower corners of the picture look farthest to the sides.
        Vector2 eye = new(camera.Position.X, camera.Position.Z),
            left = Beyond(low - right * high * aspect),
            rest = Beyond(low + right * high * aspect),
            least = Vector2.Min(eye, Vector2.Min(left, rest)) - new Vector2(Leeway),
            most = Vector2.Max(eye, Vector2.Max(left, rest)) + new Vector2(Leeway);
        return new SKRectI(Blocks(least.X, 0), Blocks(-most.Y, 0), Blocks(most.X, 1), Blocks(-least.Y, 1));

        Vector2 Beyond(Vector3 way) => eye + Vector2.Normalize(new Vector2(way.X, way.Z)) * (eye.Length() + Reach) * 1.2f;

        static int Blocks(float metres, int more) =>
            Math.Clamp((int)((metres / Reach + 1) / 2 * Texels / Block) + more, 0, Texels / Block) * Block;
    }

    /// <summary>The top of a bridge or the deck of a ship, with nothing beside it.</summary>
    /// <param name="halfWidth">From its middle line to the edge.</param>
    /// <param name="heading">Where it leads, in radians from the south towards the east.</param>
    public static Ground Bridge(Vector3 colour, int seed, float halfWidth, float heading)
    {
        var ground = new Ground(colour, seed)
        {
            Fall = 0,
            HalfWidth = halfWidth,
            Heading = heading,
        };
        ground.Canvas.RotateRadians(heading);
        return ground;
    }

    /// <summary>The plain colour, which goes on where the painting ends.</summary>
    public Vector3 Colour { get; }

    public SKCanvas Canvas => surface.Canvas;

    /// <summary>How steeply the hill falls away.</summary>
    public float Fall { get; init; } = .0066f;

    /// <summary>0 for open land.</summary>
    public float HalfWidth { get; private init; }
    public float Heading { get; private init; }

    public float Height(float x, float z)
    {
        float beyond = MathF.Max(0, MathF.Sqrt(x * x + z * z) - 2.2f);
        return -Fall * beyond * beyond;
    }

    /// <summary>Soft irregular spots: the first strokes of any ground.</summary>
    public Ground Spots(
        string colour,
        int count,
        float smallest,
        float largest,
        float strength = .5f,
        float softness = .25f,
        float within = Reach
    )
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ToColor(colour, strength) };
        using var blur = softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness * largest) : null;
        paint.MaskFilter = blur;
        for (int i = 0; i < count; i++)
        {
            var at = Anywhere(within);
            float size = Dice(smallest, largest);
            using var spot = Outline(at, size, size * Dice(.5f, 1), Dice(0, 6), .2f);
            Canvas.DrawPath(spot, paint);
        }
        return this;
    }

    /// <summary>Short strokes that all lean alike: grass, ripples of sand, scratches in ice.</summary>
    public Ground Strokes(
        string colour,
        int count,
        float length,
        float width,
        float strength = .6f,
        float direction = float.NaN,
        float within = Reach
    )
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = ToColor(colour, strength),
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            Style = SKPaintStyle.Stroke,
        };
        for (int i = 0; i < count; i++)
        {
            var at = Anywhere(within);
            var (sin, cos) = MathF.SinCos(float.IsNaN(direction) ? Dice(0, 6.3f) : direction + Dice(-.2f, .2f));
            float reach = length * Dice(.5f, 1);
            Canvas.DrawLine(at.X, at.Y, at.X + cos * reach, at.Y + sin * reach, paint);
        }
        return this;
    }

    /// <summary>A trodden place or a way, with a darker rim.</summary>
    public Ground Patch(string colour, string rim, Vector2 middle, Vector2 radii, float turn = 0, float roughness = .1f)
    {
        using var shape = Outline(middle, radii.X, radii.Y, turn, roughness);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = ToColor(rim, .55f),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = .16f,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .05f),
        };
        Canvas.DrawPath(shape, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Color = ToColor(colour);
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .03f);
        Canvas.DrawPath(shape, paint);
        return this;
    }

    /// <summary>Stone slabs with joints between them.</summary>
    public Ground Slabs(string colour, string joint, float size, float within = Reach, float skip = 0)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var stone = Figures.Palette.Hex(colour);
        int most = (int)(within / size) + 1;
        for (int row = -most; row <= most; row++)
        {
            for (int column = -most; column <= most; column++)
            {
                var middle = new Vector2((column + row % 2 * .5f) * size, row * size);
                if (middle.Length() > within || Dice(0, 1) < skip)
                    continue;
                var slab = SKRect.Create(middle.X - size / 2, middle.Y - size / 2, size, size);
                slab.Inflate(-size * .03f, -size * .03f);
                paint.Color = ToColor(Figures.Palette.Hex(joint));
                Canvas.DrawRoundRect(slab, size * .08f, size * .08f, paint);
                slab.Inflate(-size * .025f, -size * .025f);
                paint.Color = ToColor(stone * Dice(.86f, 1.06f));
                Canvas.DrawRoundRect(slab, size * .07f, size * .07f, paint);
                // Light catches the northern and western edges.
                paint.Color = ToColor(stone * 1.22f, .5f);
                Canvas.DrawRect(slab.Left + size * .06f, slab.Bottom - size * .035f, slab.Width - size * .12f, size * .02f, paint);
            }
        }
        return this;
    }

    public void Dispose() => surface.Dispose();

    public static SKColor ToColor(Vector3 colour, float alpha = 1)
    {
        var c = Vector3.Clamp(colour, default, Vector3.One) * 255;
        return new SKColor((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(alpha * 255));
    }

    private static SKColor ToColor(string hex, float alpha = 1) => ToColor(Figures.Palette.Hex(hex), alpha);

    private float Dice(float from, float to) => from + (to - from) * random.NextSingle();

    private Vector2 Anywhere(float within)
    {
        var (sin, cos) = MathF.SinCos(Dice(0, MathF.Tau));
        return new Vector2(cos, sin) * within * MathF.Sqrt(Dice(0, 1));
    }

    private SKPath Outline(Vector2 middle, float across, float along, float turn, float roughness)
    {
        const int Points = 11;
        var (sin, cos) = MathF.SinCos(turn);
        Span<SKPoint> rim = stackalloc SKPoint[Points];
        for (int i = 0; i < Points; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / Points);
            float x = c * across * Dice(1 - roughness, 1 + roughness),
                y = s * along * Dice(1 - roughness, 1 + roughness);
            rim[i] = new SKPoint(middle.X + x * cos - y * sin, middle.Y + x * sin + y * cos);
        }
        using var path = new SKPathBuilder();
        path.MoveTo(Between(rim[^1], rim[0]));
        for (int i = 0; i < Points; i++)
            path.QuadTo(rim[i], Between(rim[i], rim[(i + 1) % Points]));
        path.Close();
        return path.Detach();
    }

    private static SKPoint Between(SKPoint a, SKPoint b) => new((a.X + b.X) / 2, (a.Y + b.Y) / 2);
}
