namespace Vornhollow.Arena;

/// <summary>A robbers' cellar under the upper world: sandstone, torches, their stores and a barred gate.</summary>
sealed class Dungeon : Place
{
    private const string Stone = "b89c78";

    /// <summary>Turns a wall towards the camera.</summary>
    private const float Facing = .45f;

    public override bool HasNight => false;

    public override Drift Air(bool isNight) => Drift.Dust;

    public override Light Light(bool isNight) =>
        new(
            Vector3.Normalize(new(-.4f, 1, .4f)),
            Hex("ffd8a8") * .4f,
            Hex("d0b498") * .56f,
            Hex("6c5038") * .5f,
            Hex("3c281c"),
            Hex("40291c"),
            Hex("20140e"),
            new(.12f, .05f, .01f, .08f)
        )
        {
            HazeDistance = 16,
        };

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("8c7860"), 37) { Fall = .002f }
            .Slabs("b4a084", "5c4834", .62f)
            .Spots("6c5840", 50, .05f, .4f, .3f)
            .Spots("70884c", 20, .05f, .25f, .35f, .3f)
            .Strokes("e0c070", 260, .12f, .01f);

    public override void Build(StageSet set)
    {
        var gate = set.Spot(.1f, 12.5f);
        set.Put(Wall, gate, 1, Facing);
        set.Put(Stones.Arch("d0b890"), gate, 1.15f, Facing);
        set.Put(Bars, gate, 1.15f, Facing);
        foreach (float across in (float[])[-.62f, .8f])
        {
            set.Put(Buildings.Brazier, across, 10.6f, 1.1f);
            set.Burn(set.Spot(across, 10.6f) + new Vector3(0, .94f, 0), .22f, reach: 4.4f);
        }
        set.Put(Stones.Column(Stone), -1.08f, 8.6f, 1.4f, Facing);
        set.Put(Stones.Column(Stone), 1.15f, 9.2f, 1.4f, Facing);
        set.Put(Buildings.Barrel, -.86f, 7.6f);
        set.Put(Buildings.Barrel, -.7f, 8.4f, .9f);
        set.Put(Buildings.Crate, 1, 7.4f, 1, .2f);
        set.Put(Buildings.Crate, .88f, 8.3f, .8f, .9f);
        set.Scatter(Stones.Rock("9c8464"), 12, 2, 10, .08f, .2f);
        set.Flank(Stones.Column(Stone), 3, 1.4f, 1.4f);
        set.Flank(Buildings.Barrel, 4, .9f, 1.1f);
    }

    /// <summary>Courses of hewn blocks, wide enough for every window.</summary>
    private static void Wall(Clay clay)
    {
        const float Length = 1.1f,
            Height = .56f;
        clay.Block(new(0, -1, -.6f), new(30, 7, .3f), "3c2c20");
        for (int course = -1; course < 8; course++)
        for (int i = -12; i <= 12; i++)
            clay.Block(
                new((i + (course & 1) * .5f) * Length, course * Height, -.42f),
                new(Length - .05f, Height - .05f, .3f),
                ((Paint)Stone).Times(clay.Dice(.78f, 1))
            );
    }

    /// <summary>A portcullis before the dark; it fits under <see cref="Stones.Arch"/>.</summary>
    private static void Bars(Clay clay)
    {
        clay.Block(new(0, 0, -.18f), new(1.5f, 2.35f, .1f), "140c08");
        for (int i = -3; i <= 3; i++)
            clay.Block(new(i * .2f, 0, 0), new(.05f, 2.35f, .05f), "70747c");
        foreach (float height in (float[])[.5f, 1.1f, 1.7f])
            clay.Block(new(0, height, .02f), new(1.5f, .06f, .06f), "60646c");
    }
}
