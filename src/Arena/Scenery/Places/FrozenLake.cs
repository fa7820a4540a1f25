using SkiaSharp;

namespace Vornhollow.Arena;

sealed class FrozenLake : Place
{
    public override Drift Air(bool isNight) => Drift.Snow;

    public override Light Light(bool isNight) =>
        isNight
            ? Skies.Night with
            {
                SkyLow = Hex("58c0b0"),
                SkyHigh = Hex("1c2a60"),
                Haze = Hex("3f7898"),
            }
            : Skies.Day with
            {
                SunColour = Hex("fff0d8") * .5f,
                SkyColour = Hex("b8dcf8") * .6f,
                GroundColour = Hex("c0e4f8") * .56f,
                Haze = Hex("d8ecf6"),
                SkyLow = Hex("f4f0ea"),
                SkyHigh = Hex("9ad0ec"),
            };

    public override Ground Paint(bool isNight)
    {
        var ice = new Ground(Hex("a4d8ea"), 9) { Fall = .0055f };
        ice.Spots("82c4e0", 40, .5f, 1.8f, .6f).Spots("c8ecf4", 40, .3f, 1.3f, .6f).Spots("5fa8d0", 12, .4f, 1.2f, .35f);
        Cracks(ice.Canvas);
        return ice.Strokes("e8faff", 500, .3f, .012f, .7f, .6f).Spots("ffffff", 26, .2f, .8f, .75f, .2f);
    }

    public override void Build(StageSet set)
    {
        foreach (var (across, away, size) in ((float, float, float)[])[(-.95f, 7, .9f), (1, 7.6f, 1), (.5f, 11, .9f), (-.45f, 12, 1.2f)])
            set.Put(Stones.Spike("c4ecfa"), across, away, size);
        set.Scatter(clay => clay.Rod("d8f4ff", 4, (default, .08f), (new(.05f, .3f, 0), 0)), 30, 2, 12, .5f, 1.4f);
        set.Scatter(
            clay => clay.Blob(default, new(.4f, .12f, .34f), new Paint(Hex("f8fcff"), set.IsNight ? .3f : .5f), .1f, 4),
            22,
            2,
            13,
            .6f,
            1.8f
        );
        foreach (
            var (across, away, size) in ((float, float, float)[])
                [(-.8f, 18, 1.2f), (-.4f, 20, 1.3f), (.3f, 20, 1.25f), (.75f, 18, 1.3f), (1.1f, 19, 1.2f)]
        )
            set.Put(Plants.Pine("4a8070", "f4f9ff"), across, away, size);
        Backdrops.Mountains(set, "8fb4d8", "f8fcff", 1.15f);
        set.Campfire(-.74f, 7.6f);
        Frames.Teeth(set, "ccf0ff", .6f);
        set.Flank(Plants.Pine("4a8070", "f4f9ff"), 3, 1, 1.4f);
        set.Flank(Stones.Spike("c4ecfa"), 5, .5f, 1.1f);
    }

    /// <summary>They start under the fighters and branch outwards.</summary>
    private static void Cracks(SKCanvas canvas)
    {
        var random = new Random(4);
        using var deep = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = .05f,
            Color = new SKColor(0x4A, 0x98, 0xC4, 150),
        };
        using var light = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = .02f,
            Color = new SKColor(0xF4, 0xFE, 0xFF),
        };
        for (int i = 0; i < 11; i++)
        {
            float angle = i * MathF.Tau / 11 + random.NextSingle() * .4f;
            var at = new Vector2(.2f, .4f);
            for (int step = 0; step < 9; step++)
            {
                angle += (random.NextSingle() - .5f) * .9f;
                var (sin, cos) = MathF.SinCos(angle);
                var next = at + new Vector2(cos, sin) * (.3f + random.NextSingle() * .6f);
                canvas.DrawLine(at.X, at.Y, next.X, next.Y, deep);
                canvas.DrawLine(at.X + .012f, at.Y + .012f, next.X + .012f, next.Y + .012f, light);
                at = next;
            }
        }
    }
}
