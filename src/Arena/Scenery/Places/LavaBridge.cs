namespace Vornhollow.Arena;

/// <summary>A worn stone bridge high over a burning river.</summary>
sealed class LavaBridge : Place
{
    private static readonly (float X, float Z)[] fires = [(-2, -2.25f), (2, -2.25f), (-2, -5.25f), (2, -5.25f)];

    public override bool HasNight => false;

    public override Drift Air(bool isNight) => Drift.Embers;

    public override Light Light(bool isNight) =>
        new(
            Vector3.Normalize(new(.4f, 1, -.3f)),
            Hex("ffb488") * .4f,
            Hex("b08098") * .48f,
            Hex("ff7a3c") * .85f,
            Hex("8a3238"),
            Hex("d8582c"),
            Hex("3a1838"),
            new(.2f, .03f, .05f, .1f)
        )
        {
            HazeDistance = 19,
        };

    // Only the bridge is ground: the land around lies far below the lava.
    public override Ground Paint(bool isNight) =>
        Ground
            .Bridge(Hex("84707c"), 17, 2.15f, .1f)
            .Slabs("9a8894", "4a343e", .62f)
            .Spots("5c4650", 40, .05f, .3f, .35f)
            .Spots("ff8a3c", 12, .02f, .06f, .8f, .3f);

    public override void Build(StageSet set)
    {
        set.Liquid = new Liquid(-2.6f, Hex("c8321c"), Hex("ff7a24"), Hex("ffe06a"), .55f, .55f, 1);
        set.OnBridge(() => BuildBridge(set.Clay));
        foreach (var (x, z) in fires)
            set.BurnOnBridge(new(x, 1.38f, z), .17f);
        foreach (
            var (across, away, size) in ((float, float, float)[])
                [(-1, 13, 2.6f), (1.1f, 14, 3), (-.6f, 21, 3.6f), (.75f, 22, 3.8f), (-1.2f, 9, 1.7f), (1.4f, 10, 1.8f)]
        )
            set.Clay.At(set.Spot(across, away) with { Y = -3 }, set.Dice(0, 6), size, () => Stones.Spike("6c4450")(set.Clay));
        set.Scatter(Stones.Rock("7a6470"), 7, 2, 6, .08f, .18f);
        Frames.Teeth(set, "5a3440");
    }

    private static void BuildBridge(Clay clay)
    {
        foreach (float side in (float[])[-1, 1])
        {
            for (int i = -4; i <= 5; i++)
            {
                bool isBroken = i == 1 && side < 0 || i == 4 && side > 0;
                if (!isBroken)
                    clay.Block(new(side * 2, 0, -i * 1.5f), new(.34f, .34f, 1.42f), "8c7884", .94f);
                if (i % 2 == 0)
                    continue;
                clay.Block(new(side * 2, 0, -i * 1.5f - .75f), new(.46f, .78f, .46f), "9c8893", .9f);
            }
            clay.Quad(
                new(side * 2.15f, 0, -12),
                new(side * 2.15f, 0, 8),
                new(side * 2.1f, -1.1f, 8),
                new(side * 2.1f, -1.1f, -12),
                default,
                "5c4650"
            );
        }
        foreach (var (x, z) in fires)
            clay.At(new(x, .72f, z), 0, .75f, () => Buildings.Brazier(clay));
        clay.At(new(0, 0, -11.4f), 0, 2, () => Stones.Arch("86727e")(clay));
        clay.Block(new(0, -4, -13.4f), new(9, 4, 3.5f), "5a3c46");
    }
}
