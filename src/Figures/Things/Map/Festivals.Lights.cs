namespace Vornhollow.Figures;

// New Year and the other feasts of light and luck, and the parcel that an event gives away.
static partial class Festivals
{
    private static readonly Slot[] brightColours = [Stuff.Red, Stuff.Gold, Stuff.Blue, Stuff.Green, Stuff.Flower];

    private static void Rockets(Sculpt s)
    {
        s.Crate(default, 0.62f);
        Rocket(new(0, 0.3f, -0.05f), 1.15f, 0, Stuff.Red);
        Rocket(new(-0.2f, 0.25f, 0.1f), 0.9f, 24, Stuff.Blue);
        Rocket(new(0.2f, 0.25f, 0.1f), 0.95f, -22, Stuff.Green);
        s.Star(Stuff.Gold, new(0, 0.32f, 0.33f), 0.16f);

        void Rocket(Vector3 foot, float size, float lean, Slot paper) =>
            s.Put(
                foot,
                () =>
                {
                    s.Bar(Stuff.Plank, default, new(0, 0.7f, 0), 0.03f, sides: 4);
                    s.Turned(
                        default,
                        8,
                        [
                            (0, 0.58f, paper),
                            (0.16f, 0.6f, paper),
                            (0.16f, 0.8f, Stuff.Paper),
                            (0.16f, 0.92f, paper),
                            (0.16f, 1.14f, Stuff.Gold),
                            (0.24f, 1.15f, Stuff.Gold),
                            (0, 1.52f, Stuff.Gold),
                        ]
                    );
                    s.Ball(Stuff.Spark, new(0.08f, 0.5f, 0.08f), 0.06f, 5, Stir.Flame);
                },
                0,
                size,
                new(0, 0, lean)
            );
    }

    private static void Lanterns(Sculpt s)
    {
        s.Turned(Stuff.Stone, default, 7, [(0.3f, 0), (0.22f, 0.16f), (0, 0.18f)]);
        s.Bar(Stuff.Timber, default, new(0, 2, 0), 0.055f);
        s.Ball(Stuff.Gold, new(0, 2.03f, 0), 0.09f, 6);
        foreach (
            var (x, y, paper) in ((float, float, Slot)[])[(-0.5f, 1.85f, Stuff.Red), (0.5f, 1.6f, Stuff.Light), (-0.38f, 1.05f, Stuff.Fire)]
        )
        {
            s.Bar(Stuff.Timber, new(0, y - 0.1f, 0), new(x, y, 0), 0.035f, sides: 4);
            s.Bar(Stuff.Gold, new(x, y, 0), new(x, y - 0.72f, 0), 0.02f, sides: 4);
            s.Turned(
                new(x, y - 0.56f, 0),
                8,
                [
                    (0, 0, Stuff.Gold),
                    (0.11f, 0, Stuff.Gold),
                    (0.12f, 0.05f, paper),
                    (0.26f, 0.17f, paper),
                    (0.26f, 0.3f, paper),
                    (0.12f, 0.42f, Stuff.Gold),
                    (0, 0.48f, Stuff.Gold),
                ]
            );
        }
    }

    /// <summary>A party cracker that has gone off.</summary>
    private static void Streamers(Sculpt s)
    {
        s.Turned(
            default,
            8,
            [
                (0.32f, 0, Stuff.Gold),
                (0.1f, 0.12f, Stuff.Cloth),
                (0.2f, 0.4f, Stuff.Gold),
                (0.24f, 0.5f, Stuff.Cloth),
                (0.33f, 0.72f, Stuff.Dark),
                (0, 0.66f, Stuff.Dark),
            ]
        );
        s.Round(
            5,
            0.1f,
            i =>
            {
                float high = 0.75f + i % 3 * 0.2f;
                Vector3[] curl =
                [
                    .. Enumerable
                        .Range(0, 8)
                        .Select(step => new Vector3(step % 2 * 0.16f - 0.08f, 0.65f + MathF.Sin(step * 0.3f) * high, step * 0.1f)),
                ];
                s.Tube(Stir.Leaves, brightColours[i], curl, [.. curl.Select(_ => 0.045f)], 4);
                s.Ball(brightColours[(i + 2) % 5], new(0.3f, 0.03f, 0.5f), new Vector3(0.08f, 0.03f, 0.08f), 5);
            }
        );
    }

    private static void OilLamps(Sculpt s)
    {
        s.Round(8, 0.62f, i => s.Ball(brightColours[i % 2 * 4], default, new Vector3(0.22f, 0.04f, 0.3f), 6));
        Lamp(default, 1.1f);
        s.Round(3, 0.72f, _ => Lamp(new(0, 0.03f, 0), 0.5f), from: 60);

        void Lamp(Vector3 foot, float size) =>
            s.Put(
                foot,
                () =>
                {
                    s.Turned(
                        default,
                        8,
                        [(0.2f, 0, Stuff.Hide), (0.42f, 0.24f, Stuff.Gold), (0.44f, 0.32f, Stuff.Gold), (0, 0.26f, Stuff.Gold)]
                    );
                    s.Flame(new(0, 0.26f, 0), 0.62f);
                },
                0,
                size
            );
    }

    private static void PotOfGold(Sculpt s)
    {
        s.Turned(Stuff.Dark, default, 9, [(0.26f, 0), (0.48f, 0.24f), (0.38f, 0.52f), (0.45f, 0.6f), (0, 0.58f)]);
        s.Hoard(new(0, 0.56f, 0), 0.38f, 0.24f, 5, gems: false);
        foreach (var (i, colour) in brightColours[..4].Index())
        {
            float radius = 1.2f - ((int[])[0, 1, 3, 2])[i] * 0.13f;
            Vector3[] bow =
            [
                .. Enumerable
                    .Range(0, 10)
                    .Select(step => new Vector3(
                        MathF.Cos(step * MathF.PI / 9) * radius,
                        MathF.Sin(step * MathF.PI / 9) * radius * 1.35f,
                        -0.4f
                    )),
            ];
            s.Tube(Stir.None, colour, bow, [.. bow.Select(_ => 0.085f)], 4);
        }
    }

    private static void Parcel(Sculpt s)
    {
        Wrapped(s, default, new(1, 0.7f, 1));
        s.Panel(Stuff.Light, new(0, 0.71f, 0), new(0.84f, 0.03f, 0.84f));
    }

    /// <summary>Modelled where it lies on the parcel, so that the two can be put at one place.</summary>
    private static void ParcelLid(Sculpt s)
    {
        Wrapped(s, new(0, 0.62f, 0), new(1.12f, 0.24f, 1.12f));
        s.Ball(Stuff.Gold, new(0, 0.93f, 0), 0.11f);
        foreach (int side in (int[])[-1, 1])
            s.Tube(
                Stir.None,
                Stuff.Gold,
                [new(0, 0.9f, 0), new(side * 0.18f, 1.13f, 0), new(side * 0.38f, 1.17f, 0), new(side * 0.42f, 0.98f, 0), new(0, 0.88f, 0)],
                [0.05f, 0.07f, 0.08f, 0.07f, 0.05f],
                6
            );
    }

    private static void Wrapped(Sculpt s, Vector3 foot, Vector3 size)
    {
        s.Box(Stuff.Red, foot, size, edge: 0.06f);
        s.Box(Stuff.Gold, foot, new(0.22f, size.Y + 0.02f, size.Z + 0.04f), edge: 0.04f);
        s.Box(Stuff.Gold, foot, new(size.X + 0.04f, size.Y + 0.02f, 0.22f), edge: 0.04f);
    }
}
