namespace Vornhollow.Arena;

sealed class Crypt : Place
{
    public override bool HasNight => false;

    public override Drift Air(bool isNight) => Drift.Dust;

    public override Light Light(bool isNight) =>
        new(
            Vector3.Normalize(new(-.4f, 1, .4f)),
            Hex("b8c4f4") * .4f,
            Hex("9ca2d8") * .56f,
            Hex("4a4878") * .5f,
            Hex("2c3060"),
            Hex("3a4278"),
            Hex("20204a"),
            new(.04f, .04f, .16f, .12f)
        )
        {
            HazeDistance = 14,
        };

    public override Ground Paint(bool isNight) =>
        new Ground(Hex("74749a"), 19) { Fall = .002f }
            .Slabs("8a89ae", "3f3e66", .8f)
            .Spots("56567e", 50, .05f, .4f, .35f)
            .Spots("6f9a68", 26, .05f, .25f, .4f, .3f)
            .Patch("a9a4cc", "4a4474", new(.05f, .7f), new(1.55f, 1.55f), 0, 0)
            .Patch("bcb4dc", "d8bc7c", new(.05f, .7f), new(1.3f, 1.3f), 0, 0);

    public override void Build(StageSet set)
    {
        // Two rows of columns run to an altar at the far end.
        for (int i = 0; i < 5; i++)
        {
            float z = -2.6f - i * 2.3f;
            foreach (float side in (float[])[-1, 1])
            {
                var place = new Vector3(1.7f - z * .38f + side * (2.1f - i * .05f) - .9f, 0, z);
                set.Put(Stones.Column("8f8eb4", i == 1 && side > 0), place with { Y = set.Ground.Height(place.X, place.Z) }, 1.3f, 0);
                if (i % 2 == 0)
                    Light(set, place + new Vector3(-side * .1f, 0, .62f));
            }
        }
        var end = set.Spot(.1f, 18);
        set.Put(Stones.Arch("9a98c0"), end, 2.1f, .45f);
        set.Clay.Block(end + new Vector3(.6f, 0, -1.6f), new(14, 7, .5f), "5a5a8c", 1, .45f);
        set.Put(Stones.Tomb, -.62f, 9.2f, 1, .9f);
        set.Put(Stones.Tomb, .86f, 9.4f, 1, .1f);
        set.Put(Stones.Grave, .3f, 12, 1.1f, .4f);
        set.Put(Stones.Grave, -.25f, 11.4f, 1.1f, .5f);
        set.Scatter(clay => clay.Blob(new(0, .07f, 0), new(.09f, .08f, .1f), "e8e0cc", .05f, 4), 12, 2, 10);
        set.Scatter(Stones.Rock("74739c"), 10, 2, 10, .08f, .2f);
        Frames.Teeth(set, "3c3a66");
        set.Flank(Stones.Column("8f8eb4", false), 4, 1.3f, 1.3f);
        set.Flank(Stones.Grave, 4, .9f, 1.1f);
    }

    /// <summary>A handful of candles.</summary>
    private static void Light(StageSet set, Vector3 place)
    {
        place.Y = set.Ground.Height(place.X, place.Z);
        for (int i = 0; i < 4; i++)
        {
            var at = place + new Vector3(MathF.Cos(i * 1.7f) * .14f, 0, MathF.Sin(i * 1.7f) * .14f);
            float tall = .16f + i * .07f;
            set.Clay.Lathe(at, 7, new Paint(Hex("f4e6c4"), .3f), (.045f, 0), (.04f, tall), (0, tall));
            set.Flames.Add(new Flame(at + new Vector3(0, tall + .05f, 0), .06f, Hex("ffb04a")));
        }
        set.Lamps.Add(new Lamp(place + new Vector3(0, .5f, 0), Hex("ffa850") * 1.5f, 2.9f));
    }
}
