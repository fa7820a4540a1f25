using SkiaSharp;

namespace Vornhollow.Arena;

/// <summary>The deck of a ship at sea.</summary>
sealed class Ship : Place
{
    private const float HalfWidth = 2.5f,
        Rail = HalfWidth - .1f,
        TorchAway = -3.75f;

    public override Drift Air(bool isNight) => Drift.Spray;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day with { SkyLow = Hex("eaf6f0"), Haze = Hex("b4e0ea") };

    public override Ground Paint(bool isNight)
    {
        var deck = Ground.Bridge(Hex("c08e5c"), 21, HalfWidth, .13f);
        Planks(deck.Canvas);
        return deck.Spots("8a5e3a", 40, .05f, .3f, .3f);
    }

    public override void Build(StageSet set)
    {
        float level = set.IsNight ? .6f : 1;
        set.Liquid = new Liquid(-1.9f, Hex("1c7cae") * level, Hex("3cb0cc") * level, Hex("dff8f4") * level, .55f, 1.1f);
        set.OnBridge(() => BuildShip(set.Clay));
        if (set.IsNight)
            foreach (float side in (float[])[-1, 1])
                set.BurnOnBridge(new(side * Rail, 1, TorchAway), .12f);
        Backdrops.Clouds(set);
    }

    private static void BuildShip(Clay clay)
    {
        foreach (float side in (float[])[-1, 1])
        {
            // Up to behind the camera: a wide window shows where it would end.
            for (int i = -2; i < 4; i++)
                clay.At(new(side * Rail, 0, -i * 2.5f), MathF.PI / 2, 1, () => Buildings.Rail("a8744a")(clay));
            clay.At(new(side * Rail, -.28f, TorchAway), 0, 1, () => Buildings.Torch(clay));
            clay.Quad(
                new(side * HalfWidth, 0, -9),
                new(side * HalfWidth, 0, 8),
                new(side * 2.2f, -2.2f, 8),
                new(side * 2.2f, -2.2f, -9),
                default,
                "7a5034"
            );
        }
        // The raised bow, with steps up to it.
        clay.Block(new(0, 0, -9.6f), new(5, .8f, 2.4f), "a8744a", .96f);
        clay.Block(new(0, .8f, -10.4f), new(4.2f, .5f, .9f), "b8845a", .8f);
        clay.Block(new(0, 0, -8.2f), new(1.3f, .4f, .5f), "b8845a");
        clay.Rod("8a6040", 8, (new(0, 1, -10.6f), .16f), (new(0, 2.3f, -15), .07f));
        clay.At(new(-.4f, 0, -7), .1f, 1, () => Buildings.Mast("f8eed8")(clay));
        clay.At(new(-1.9f, 0, -2.3f), 0, 1, () => Buildings.Barrel(clay));
        clay.At(new(-1.95f, 0, -3), 1, .9f, () => Buildings.Barrel(clay));
        clay.At(new(1.95f, 0, -3.6f), .3f, 1.1f, () => Buildings.Crate(clay));
        clay.At(new(1.95f, .52f, -3.6f), .7f, .8f, () => Buildings.Crate(clay));
        clay.At(new(-1.7f, 0, -5), 0, 1, () => Rope(clay));
    }

    private static void Rope(Clay clay)
    {
        for (int i = 0; i < 3; i++)
            clay.Lathe(
                new(0, i * .07f, 0),
                11,
                ((Paint)"d8b884").Times(.85f + i * .1f),
                (.17f, 0),
                (.27f, .01f),
                (.27f, .07f),
                (.17f, .075f)
            );
    }

    private static void Planks(SKCanvas canvas)
    {
        var random = new Random(6);
        using var paint = new SKPaint { IsAntialias = true };
        for (float x = -3; x < 3; x += .3f)
        {
            for (float z = -9 - random.NextSingle() * 2; z < 9; z += 2.4f)
            {
                paint.Color = Ground.ToColor(Hex("c08e5c") * (.88f + random.NextSingle() * .2f));
                canvas.DrawRect(x, z, .288f, 2.38f, paint);
                paint.Color = Ground.ToColor(Hex("6a4428"), .8f);
                canvas.DrawRect(x + .288f, z, .012f, 2.4f, paint);
                canvas.DrawRect(x, z + 2.385f, .3f, .015f, paint);
                foreach (float end in (float[])[.08f, 2.3f])
                    canvas.DrawCircle(x + .15f, z + end, .016f, paint);
            }
        }
    }
}
