namespace Vornhollow.Arena;

/// <summary>Where the last houses stand.</summary>
sealed class Village : Place
{
    public override Drift Air(bool isNight) => isNight ? Drift.Fireflies : Drift.Petals;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day;

    public override Ground Paint(bool isNight) =>
        Grass(8)
            .Patch("d2b98e", "94a252", new(.6f, -3), new(1.5f, 7), -.3f, .06f)
            .Patch("d2b98e", "94a252", new(.05f, .7f), new(2, 1.5f), .4f)
            .Spots("e6d4ae", 40, .08f, .3f, .5f, within: 2.4f)
            .Spots("a89470", 40, .03f, .09f, .6f, 0, within: 3);

    public override void Build(StageSet set)
    {
        set.Scatter(Plants.Grass, 90, 2, 12);
        set.Scatter(Plants.Flower("fbf8ea"), 18, 2, 8);
        set.Put(Buildings.House("f2e4c8", "c85a3c", set.IsNight), -.72f, 12, 1.15f, .5f);
        set.Put(Buildings.House("ecd8b4", "5a7fa0", set.IsNight), .92f, 12.5f, 1.1f, -.15f);
        set.Put(Buildings.House("f4ead0", "d07a3c", set.IsNight), .12f, 18, 1.2f, .2f);
        set.Put(Plants.LeafTree("86b840", "94653f"), -.2f, 15.5f, 1.2f);
        set.Put(Plants.LeafTree("6aa848", "94653f"), 1.1f, 17, 1.4f);
        set.Put(Buildings.Well, -.95f, 8.2f, .85f, .4f);
        set.Put(Buildings.Fence("b08860"), .75f, 8.9f, .9f, .1f);
        set.Put(Buildings.Sign, .32f, 10.6f, 1, -.2f);
        set.Put(Buildings.Barrel, .99f, 7.3f);
        set.Put(Buildings.Crate, 1.02f, 6.5f, .8f, .4f);
        set.Put(Buildings.Lantern, -.35f, 9.5f, 1.05f, 0);
        if (set.IsNight)
            set.Lamps.Add(new Lamp(set.Spot(-.35f, 9.5f) + new Vector3(.3f, 1.4f, 0), Hex("ffb45a") * 1.5f, 3.6f));
        if (set.IsNight)
            set.Lamps.Add(new Lamp(set.Spot(.9f, 11) + new Vector3(0, .9f, 0), Hex("ffb45a"), 2.4f));
        Backdrops.Hills(set, "8fc060", "a8d4c0");
        Backdrops.Clouds(set);
        Frames.Twigs(set, "7fb83e", "7a5638");
        set.Flank(Buildings.House("f2e4c8", "c85a3c", set.IsNight), 1, .9f, 1, yard: 3.2f);
        set.Flank(Plants.LeafTree("86b840", "94653f"), 3, 1, 1.3f);
        set.Flank(Plants.Bush("78b044"), 3, .7f, 1);
    }
}
