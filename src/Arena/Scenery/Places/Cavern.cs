namespace Vornhollow.Arena;

/// <summary>The underworld: violet rock, glowing crystals and mushrooms.</summary>
sealed class Cavern : Place
{
    public override bool HasNight => false;

    public override Drift Air(bool isNight) => Drift.Spores;

    public override Light Light(bool isNight) =>
        new(
            Vector3.Normalize(new(-.3f, 1, .3f)),
            Hex("d0b8ff") * .52f,
            Hex("a898f0") * .62f,
            Hex("6a58a8") * .5f,
            Hex("4a3c8c"),
            Hex("6a58b8"),
            Hex("2a2058"),
            new(.08f, .04f, .22f, .12f)
        )
        {
            HazeDistance = 15,
        };

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("8a7cc0"), 15)
            .Spots("9483c4", 60, .3f, 1.3f, .5f)
            .Spots("63549a", 60, .2f, 1, .5f)
            .Patch("b8a8e0", "5f5096", new(.05f, .7f), new(1.95f, 1.5f), .5f, .13f)
            .Spots("b8a8dc", 30, .08f, .35f, .5f, within: 1.7f)
            .Spots("4e4184", 80, .02f, .07f, .7f, 0)
            .Spots("4ad8d0", 16, .05f, .16f, .45f, .4f);

    public override void Build(StageSet set)
    {
        foreach (
            var (across, away, size) in ((float, float, float)[])
                [(-1.02f, 7.4f, 1.1f), (1.05f, 8.4f, 1.2f), (-.6f, 13, 1.6f), (.9f, 14, 1.7f), (.15f, 19, 2)]
        )
            set.Put(Stones.Spike("8876bc"), across, away, size);
        set.Put(Stones.Cliff("6f5ea4"), -1.3f, 13, 1.5f, .4f);
        set.Put(Stones.Cliff("75639f"), 1.35f, 12, 1.5f, -.4f);
        set.Put(Stones.Cliff("64549a"), -.2f, 22, 2.2f, .1f);
        set.Put(Stones.Cliff("64549a"), .7f, 21, 2, -.1f);
        foreach (
            var (across, away, size, colour) in ((float, float, float, string)[])
                [(-.78f, 8.2f, .95f, "5af0e0"), (.78f, 10.2f, 1.15f, "d07aff"), (-.12f, 13.5f, 1.2f, "5ac8ff"), (.98f, 6.7f, .6f, "5af0e0")]
        )
        {
            set.Put(Stones.Crystal(colour), across, away, size);
            set.Lamps.Add(new Lamp(set.Spot(across, away) + new Vector3(0, .5f * size, 0), Hex(colour) * 1.1f, 2.6f * size));
        }
        set.Scatter(Plants.Mushroom("ff8ad8", .9f), 12, 2, 11, .6f, 1.3f);
        set.Scatter(Plants.Mushroom("7af0ff", .9f), 8, 2, 11, .5f, 1);
        set.Scatter(Stones.Rock("8070b4"), 18, 2, 12, .1f, .4f);
        foreach (
            var (across, away, size) in ((float, float, float)[])
                [(-.55f, 11, 1.2f), (.3f, 14, 1.4f), (.75f, 12, 1), (-.9f, 13, 1.3f), (0, 17, 1.4f)]
        )
            set.Hang("6a5aa6", across, away, size);
        Frames.Teeth(set, "54468c");
        set.Flank(Stones.Spike("8876bc"), 6, .8f, 1.5f);
        set.Flank(Stones.Crystal("7af0ff"), 3, .6f, 1);
        set.Enclose("64549a");
    }
}
