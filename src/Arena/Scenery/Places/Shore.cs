namespace Vornhollow.Arena;

sealed class Shore : Place
{
    public override Drift Air(bool isNight) => isNight ? Drift.Fireflies : Drift.Petals;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day;

    public override Ground Paint(bool isNight) =>
        Grass(21)
            .Patch("e8d4a0", "a8b060", new(1.6f, -4.2f), new(5.2f, 3.3f), .2f, .08f)
            .Patch("ead6a4", "8aa84c", new(.05f, .7f), new(1.95f, 1.5f), .5f)
            .Spots("cdb684", 18, .05f, .16f, .5f, within: 1.7f);

    public override void Build(StageSet set)
    {
        var lake = set.Spot(.15f, 10.9f);
        float shine = set.IsNight ? .6f : 1;
        set.Liquid = new Liquid(lake.Y + .05f, Hex("2a86c8") * shine, Hex("62c4e4") * shine, Hex("eafaff") * shine, 1.6f, 1)
        {
            Middle = new(lake.X, lake.Z),
            Radii = new(3.6f, 2.3f),
        };
        for (int i = 0; i < 22; i++)
        {
            var (sin, cos) = MathF.SinCos(i * .29f + 1);
            set.Put(
                i % 4 == 0 ? Stones.Rock("c4beb0", "8ab54c") : Plants.Reed,
                lake + new Vector3(cos * 3.75f, -.02f, sin * 2.45f),
                i % 4 == 0 ? .34f : .8f
            );
        }
        set.Put(Plants.LeafTree("7cb83e", "94653f"), -.8f, 15.6f, 1.4f);
        set.Put(Plants.LeafTree("96c83e", "94653f"), .72f, 15.5f, 1.5f);
        set.Put(Plants.Bush("78b044"), -.05f, 15.6f, 1.1f);
        set.Scatter(Plants.Grass, 50, 1.95f, 3.2f);
        Backdrops.Hills(set, "8fc060", "a8d4c0");
        Backdrops.Clouds(set);
        set.Campfire(-.8f, 6.6f);
        Frames.Twigs(set, "7fb83e", "7a5638");
        set.Flank(Plants.LeafTree("86b840", "94653f"), 3, 1, 1.35f);
        set.Flank(Plants.Bush("78b044"), 4, .7f, 1.1f);
    }
}
