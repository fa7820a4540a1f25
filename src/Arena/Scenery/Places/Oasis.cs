namespace Vornhollow.Arena;

sealed class Oasis : Place
{
    public override Drift Air(bool isNight) => isNight ? Drift.Fireflies : Drift.Dust;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day.Warmer("fff0c0", "fff0c4", "58bce4", "f4e0b8");

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("f0cc8c"), 13)
            .Spots("f8dca6", 60, .4f, 1.6f, .5f)
            .Spots("dcb070", 40, .3f, 1.1f, .4f)
            .Strokes("fcecc4", 420, .7f, .03f, .45f, .9f)
            .Patch("a8b85a", "c8c070", new(1.6f, -4.6f), new(4.4f, 2.9f), .2f, .08f)
            .Strokes("7fa048", 700, .12f, .014f, .7f, within: 6)
            .Patch("f6dcaa", "d8b478", new(.05f, .7f), new(1.95f, 1.5f), .5f);

    public override void Build(StageSet set)
    {
        var pond = set.Spot(.15f, 10.4f);
        set.Liquid = new Liquid(pond.Y + .05f, Hex("1f9ab8") * Level(set), Hex("5ad4cc") * Level(set), Hex("e0fff4") * Level(set), 1.6f, 1)
        {
            Middle = new(pond.X, pond.Z),
            Radii = new(2.9f, 1.7f),
        };
        set.Put(Plants.Palm, -.82f, 9.2f, 1.15f, .4f);
        set.Put(Plants.Palm, .98f, 9, 1.2f, 2.6f);
        set.Put(Plants.Palm, .62f, 14, 1.35f, 2);
        set.Put(Plants.Palm, -.4f, 14.5f, 1.3f, .1f);
        set.Put(Buildings.Tent("f4e6c8", "d8604a"), -.05f, 16.5f, 1.1f, .2f);
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * .42f + 2);
            set.Put(
                i % 3 == 0 ? Stones.Rock("d8b484") : Plants.Reed,
                pond + new Vector3(cos * 3.05f, -.02f, sin * 1.85f),
                i % 3 == 0 ? .3f : .75f
            );
        }
        set.Scatter(Plants.Tuft("a0a848", .2f), 30, 2, 9);
        Backdrops.Hills(set, "eac888", "f2dcb0", .8f);
        set.Campfire(-.62f, 7.4f);
        Frames.Twigs(set, "6fa848", "8a6a44");
        set.Flank(Plants.Palm, 3, 1, 1.3f);
        set.Flank(Stones.Rock("d8b484"), 3, .3f, .7f);
    }

    /// <summary>Water takes its light from the sky.</summary>
    private static float Level(StageSet set) => set.IsNight ? .6f : 1;
}
