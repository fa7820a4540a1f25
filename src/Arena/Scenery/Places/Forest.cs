namespace Vornhollow.Arena;

/// <summary>A clearing between old trees, with sunbeams by day and glowing mushrooms by night.</summary>
sealed class Forest : Place
{
    public override Drift Air(bool isNight) => isNight ? Drift.Fireflies : Drift.Leaves;

    public override Light Light(bool isNight) =>
        isNight
            ? Skies.Night with
            {
                Haze = Hex("2c4a6a"),
                SkyLow = Hex("4a78a0"),
                HazeDistance = 16,
            }
            : Skies.Day with
            {
                Haze = Hex("b8dca0"),
                SkyLow = Hex("e8f4c0"),
                SkyHigh = Hex("a8dcc0"),
                HazeDistance = 15,
            };

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("6f9a48"), 5)
            .Spots("8ab352", 50, .3f, 1.2f, .5f)
            .Spots("557f40", 60, .2f, .9f, .5f)
            .Patch("b08a5c", "5f7c3c", new(0, .7f), new(1.85f, 1.4f), .3f, .14f)
            .Spots("c8a270", 24, .1f, .4f, .5f, within: 1.6f)
            .Strokes("d89a40", 260, .07f, .03f, .8f)
            .Strokes("b8c04c", 260, .07f, .03f, .7f)
            .Strokes("8fb85a", 900, .1f, .012f);

    public override void Build(StageSet set)
    {
        set.Scatter(Plants.Fern, 46, 1.9f, 12, .7f, 1.3f);
        set.Scatter(Plants.Tuft("7fae4a", .17f), 70, 1.9f, 11);
        set.Scatter(Plants.Mushroom("d8483a"), 9, 1.9f, 8, .6f, 1);
        foreach (
            var (across, away, size, leaves) in ((float, float, float, string)[])
                [
                    (-.95f, 7.6f, 1.5f, "5c9a3c"),
                    (1.02f, 8.6f, 1.6f, "6fa83e"),
                    (-.5f, 11, 1.7f, "4f8c40"),
                    (.55f, 12.5f, 1.7f, "64a040"),
                    (0, 15, 1.9f, "4c8844"),
                    (-.85f, 15, 1.8f, "589444"),
                    (.95f, 16, 1.9f, "4c8844"),
                    (.35f, 20, 2.2f, "589444"),
                    (-.4f, 20, 2.2f, "4c8844"),
                ]
        )
            set.Put(Plants.LeafTree(leaves, "7c5840"), across, away, size);
        set.Put(Fallen, .5f, 8.6f, 1, .5f);
        set.Put(Stones.Rock("9aa08c", "6f9a3e"), -.62f, 8, .55f);
        if (set.IsNight)
        {
            foreach (var (across, away) in ((float, float)[])[(-.75f, 6.4f), (.95f, 6.6f), (-.3f, 9.6f)])
            {
                set.Put(Plants.Mushroom("5ae0d0", 1), across, away, 1.1f);
                set.Lamps.Add(new Lamp(set.Spot(across, away) + new Vector3(0, .4f, 0), Hex("4ae0d0") * 1.2f, 1.9f));
            }
        }
        Frames.Twigs(set, "5f9a38", "6a4a34");
        set.Flank(Plants.LeafTree("5f9a38", "7c5840"), 6, 1.2f, 1.6f);
        set.Flank(Plants.Fern, 12, .9f, 1.5f);
    }

    private static void Fallen(Clay clay)
    {
        clay.Rod("86603f", 8, (new(-1.1f, .18f, 0), .2f), (new(0, .22f, .05f), .19f), (new(1.1f, .16f, 0), .16f), (new(1.12f, .16f, 0), 0));
        clay.Blob(new(-.2f, .38f, 0), new(.5f, .07f, .16f), "78a844", .1f, 4);
        clay.At(new(.5f, .3f, 0), 0, .6f, () => Plants.Mushroom("e8a84a")(clay));
    }
}
