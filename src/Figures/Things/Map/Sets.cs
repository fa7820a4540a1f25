namespace Vornhollow.Figures;

/// <summary>What is only seen from close by, in the pictures of the tavern and the fishing pond. One unit is one metre.</summary>
static class Sets
{
    private static readonly (Slot, string) lacquer = (Stuff.Cloth, "b8343c d8504c");

    public static IEnumerable<Thing> Rows =>
        [
            new("Tap room", TapRoom) { MapSize = 1, HasShadow = false },
            new("Gaming table", GamingTable, (Stuff.Cloth, "2f7a54")) { MapSize = 1, HasShadow = false },
            new("Box", s => Box(s, null), lacquer) { MapSize = 1 },
            new("Box, empty", s => Box(s, () => { }), lacquer) { MapSize = 1 },
            new("Box of coins", s => Box(s, () => s.Hoard(new(0, 0.48f, 0), 0.34f, 0.28f, 7, gems: false)), lacquer) { MapSize = 1 },
            new("Box of gems", s => Box(s, () => Gems(s)), lacquer, (Stuff.Blue, "6fc8ff")) { MapSize = 1 },
            new("Jetty", Jetty) { MapSize = 1, HasShadow = false },
            new("Fishing float", FishingFloat) { MapSize = 1, HasShadow = false },
        ];

    private static void TapRoom(Sculpt s)
    {
        s.Barrel(new(-1.45f, 0, 0), 0.85f);
        s.Put(new Vector3(-1.45f, 0.85f, 0), () => Kitchen.Mug(s), 20, 0.3f);
        s.Box(Stuff.Wood, new(1.45f, 0, -0.1f), new(1.5f, 0.8f, 0.55f), edge: 0.05f);
        s.Box(Stuff.Plank, new(1.45f, 0.8f, -0.1f), new(1.66f, 0.09f, 0.7f));
        for (int i = -1; i <= 1; i++)
            s.Panel(Stuff.Plank, new(1.45f + i * 0.47f, 0.12f, 0.18f), new(0.36f, 0.56f, 0.03f));
        s.Put(new Vector3(1, 0.89f, 0), () => Kitchen.Mug(s), -20, 0.28f);
        s.Box(Stuff.Timber, new(1.45f, 1.42f, -0.7f), new(1.5f, 0.07f, 0.3f));
        foreach (var (i, brew) in ((Slot[])[Stuff.Red, Stuff.Green, Stuff.Blue]).Index())
            Kitchen.Flask(s, new(1.02f + i * 0.42f, 1.49f, -0.7f), 0.36f, brew);
        s.Lantern(new(-1.2f, 2.05f, -0.5f), 0.5f);
    }

    /// <summary>Its top is the ground.</summary>
    private static void GamingTable(Sculpt s)
    {
        s.Box(Stuff.Wood, new(0, -0.3f, -0.15f), new(5, 0.26f, 3.6f), edge: 0.2f);
        s.Panel(Stuff.Gold, new(0, -0.05f, 0.1f), new(3.9f, 0.03f, 1.9f));
        s.Panel(Stuff.Cloth, new(0, -0.04f, 0.1f), new(3.8f, 0.04f, 1.8f));
        s.Put(new Vector3(0.7f, -0.04f, -1.55f), () => Kitchen.Mug(s), -10, 0.6f);
        s.Turned(Stuff.Paper, new(-0.7f, -0.04f, -1.55f), 8, [(0.24f, 0), (0.2f, 0.06f), (0.11f, 0.08f), (0.1f, 0.6f), (0, 0.6f)]);
        s.Flame(new(-0.7f, 0.56f, -1.55f), 0.26f);
    }

    /// <param name="contents">None leaves the lid shut.</param>
    private static void Box(Sculpt s, Action? contents)
    {
        s.Box(Stuff.Cloth, default, new(0.76f, 0.5f, 0.7f), edge: 0.06f);
        foreach (float y in (float[])[0, 0.43f])
            s.Box(Stuff.Gold, new(0, y, 0), new(0.82f, 0.08f, 0.76f));
        s.Ball(Stuff.Gold, new(0, 0.26f, 0.35f), new Vector3(0.11f, 0.11f, 0.04f));
        s.Within(
            Matrix4x4.CreateTranslation(0, 0, 0.38f)
                * Matrix4x4.CreateRotationX(contents == null ? 0 : -1.9f)
                * Matrix4x4.CreateTranslation(0, 0.51f, -0.38f),
            () =>
            {
                s.Box(Stuff.Cloth2, default, new(0.84f, 0.2f, 0.78f), 0.82f, edge: 0.1f);
                s.Ball(Stuff.Gold, new(0, 0.26f, 0), 0.1f);
                if (contents == null)
                    return;
                s.Panel(Stuff.Gold, new(0, -0.02f, 0), new(0.8f, 0.03f, 0.74f));
                s.Panel(Stuff.Dark, new(0, -0.035f, 0), new(0.68f, 0.03f, 0.62f));
            }
        );
        if (contents == null)
            return;
        s.Panel(Stuff.Dark, new(0, 0.5f, 0), new(0.68f, 0.02f, 0.62f));
        contents();
    }

    private static void Gems(Sculpt s)
    {
        foreach (var (x, z, radius) in ((float, float, float)[])[(0, -0.06f, 0.25f), (-0.2f, 0.17f, 0.14f), (0.21f, 0.16f, 0.15f)])
            s.Jewel(Stuff.Blue, new(x, 0.52f, z), radius);
    }

    /// <summary>With a rod whose line ends at the origin.</summary>
    private static void Jetty(Sculpt s)
    {
        for (int i = 0; i < 5; i++)
            s.Box(
                i % 2 == 0 ? Stuff.Plank : Stuff.Wood,
                new(1.75f, 0.25f, 2.75f + i * 0.37f),
                new(2, 0.1f, 0.33f),
                turn: new(0, i * 5 % 3 - 1, 0)
            );
        foreach (float x in (float[])[0.82f, 2.68f])
            s.Bar(Stuff.Timber, new(x, 0, 2.7f), new(x, 0.62f, 2.7f), 0.13f, sides: 7);
        s.Put(new Vector3(2.05f, 0.35f, 2.95f), () => s.Barrel(default, 0.42f));

        Vector3 grip = new(1.45f, 0.42f, 3.5f),
            middle = new(1.25f, 1.35f, 2.4f),
            tip = new(0.85f, 1.85f, 1.3f);
        s.Tube(Stir.None, Stuff.Timber, [grip, middle, tip], [0.06f, 0.045f, 0.02f], 6);
        s.Ball(Stuff.Gold, Vector3.Lerp(grip, middle, 0.35f) - Vector3.UnitX * 0.1f, new Vector3(0.07f, 0.13f, 0.13f));
        s.Tube(Stir.None, Stuff.Foam, [tip, new(0.5f, 0.75f, 0.72f), new(0, 0.05f, 0)], [0.011f, 0.011f, 0.011f], 4);
    }

    private static void FishingFloat(Sculpt s) =>
        s.Turned(
            Vector3.Zero,
            12,
            [
                (0, -0.02f, Stuff.Foam),
                (0.24f, 0, Stuff.Foam),
                (0.27f, 0.13f, Stuff.Red),
                (0.22f, 0.3f, Stuff.Red),
                (0.05f, 0.4f, Stuff.Gold),
                (0.04f, 0.75f, Stuff.Gold),
                (0, 0.77f, Stuff.Gold),
            ],
            smooth: true
        );
}
