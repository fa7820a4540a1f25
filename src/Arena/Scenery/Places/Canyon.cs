namespace Vornhollow.Arena;

sealed class Canyon : Place
{
    public override Drift Air(bool isNight) => Drift.Dust;

    public override Light Light(bool isNight) => isNight ? Skies.Night : Skies.Day.Warmer("fff0c0", "ffe8b4", "6ec0e0", "f4d8ac");

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("e8b878"), 11)
            .Spots("f2cc92", 60, .4f, 1.6f, .5f)
            .Spots("d49a60", 40, .3f, 1.1f, .45f)
            .Strokes("f8dca8", 420, .8f, .03f, .45f, .3f)
            .Strokes("c88c54", 420, .8f, .02f, .4f, .3f)
            .Patch("f4d6a0", "cc9a62", new(.05f, .7f), new(1.9f, 1.45f), .5f)
            .Spots("b87c4c", 60, .02f, .06f, .7f, 0);

    public override void Build(StageSet set)
    {
        foreach (
            var (across, away, size) in ((float, float, float)[])
                [(-1.2f, 9, 1.1f), (1.28f, 10.6f, 1.25f), (-.98f, 14, 1.5f), (1.15f, 16, 1.6f), (-.5f, 22, 1.7f)]
        )
            set.Put(Stones.Layers("cf7a4c", "e8a06a"), across, away, size);
        set.Put(Plants.Cactus, .62f, 9.4f, 1.05f, .4f);
        set.Put(Plants.Cactus, -.55f, 11.5f, 1.2f, -.3f);
        set.Put(Plants.Cactus, .25f, 16, 1.2f, 0);
        set.Put(Bones, -.82f, 7.2f, .9f, .5f);
        set.Scatter(Stones.Rock("c88458"), 16, 2, 12, .12f, .4f);
        set.Scatter(Plants.Tuft("c0a050", .2f), 30, 2, 11);
        set.Campfire(-.7f, 7.6f);
        Backdrops.Mesas(set, "cf7c50", "e09868");
        set.Flank(Stones.Layers("cf7a4c", "e8a06a"), 3, .7f, 1.1f);
        set.Flank(Plants.Cactus, 3, .8f, 1.2f);
    }

    private static void Bones(Clay clay)
    {
        clay.Blob(new(0, .18f, 0), new(.2f, .17f, .26f), "f4ead2", .06f, 5);
        foreach (float side in (float[])[-1, 1])
            clay.Rod(
                "efe2c4",
                6,
                (new(side * .14f, .26f, .06f), .05f),
                (new(side * .38f, .36f, .05f), .04f),
                (new(side * .46f, .58f, 0), 0)
            );
        for (int i = 0; i < 4; i++)
            foreach (float side in (float[])[-1, 1])
                clay.Rod(
                    "efe2c4",
                    5,
                    (new(0, .05f, .5f + i * .2f), .03f),
                    (new(side * .22f, .3f, .5f + i * .2f), .028f),
                    (new(side * .08f, .46f, .52f + i * .2f), 0)
                );
    }
}
