namespace Vornhollow.Arena;

/// <summary>What people build: houses, fences, gates, ships. Fronts look north, towards the camera.</summary>
static class Buildings
{
    /// <summary>Of a watchtower's platform.</summary>
    public const float TowerHeight = 1.15f;

    private static readonly Paint beam = "6e4a30";

    /// <summary>A half-timbered house. Its windows shine at night.</summary>
    public static Action<Clay> House(string wall, string roof, bool isLit) =>
        clay =>
        {
            Paint window = isLit ? new Paint(Figures.Palette.Hex("ffd27a"), 1) : "5a7a94";
            clay.Block(default, new(2.4f, .3f, 2), "a8a294");
            clay.Block(new(0, .3f, 0), new(2.3f, 1.4f, 1.9f), wall);
            foreach (float x in (float[])[-1.12f, -.4f, .4f, 1.12f])
                clay.Block(new(x, .3f, .93f), new(.12f, 1.4f, .1f), beam);
            foreach (float y in (float[])[.3f, 1, 1.6f])
                clay.Block(new(0, y, .94f), new(2.34f, .1f, .09f), beam);
            clay.Block(new(-.76f, 1.12f, .96f), new(.42f, .42f, .04f), window);
            clay.Block(new(.76f, 1.12f, .96f), new(.42f, .42f, .04f), window);
            clay.Block(new(0, .32f, .96f), new(.56f, 1, .06f), "7a4c30");
            Gable(clay, 2.8f, 2.3f, 1.2f, 1.66f, roof, wall);
            clay.Block(new(.7f, 2, .3f), new(.3f, 1, .3f), "98877c");
        };

    /// <summary>Two slopes that stand out over the walls.</summary>
    public static void Gable(Clay clay, float width, float depth, float height, float foot, string roof, string wall)
    {
        float x = width / 2,
            z = depth / 2;
        Vector3 left = new(-x, foot + height, 0),
            right = new(x, foot + height, 0),
            middle = new(0, foot, 0);
        Paint paint = roof;
        // Rows of tiles, each a little darker than the one above.
        for (int row = 0; row < 4; row++)
        {
            float from = row / 4f,
                to = (row + 1) / 4f;
            foreach (float side in (float[])[-1, 1])
            {
                Vector3 Edge(Vector3 ridge, float share) => ridge + new Vector3(0, -height * share * 1.08f, side * z * share * 1.08f);
                clay.Quad(Edge(left, from), Edge(right, from), Edge(right, to), Edge(left, to), middle, paint.Times(1.08f - row * .06f));
            }
        }
        foreach (float side in (float[])[-.82f, .82f])
            clay.Quad(
                new(side * x, foot, -z * .82f),
                new(side * x, foot, z * .82f),
                new(side * x, foot + height * .96f, 0),
                new(side * x, foot + height * .96f, 0),
                middle,
                wall
            );
    }

    public static Action<Clay> Fence(string wood) =>
        clay =>
        {
            for (int i = 0; i < 4; i++)
                clay.Block(new(i * .55f - .82f, -.05f, 0), new(.11f, clay.Dice(.62f, .74f), .1f), wood, .8f);
            clay.Block(new(0, .2f, .02f), new(2, .1f, .05f), ((Paint)wood).Times(1.08f));
            clay.Block(new(0, .44f, .02f), new(2, .1f, .05f), ((Paint)wood).Times(1.08f));
        };

    public static void Well(Clay clay)
    {
        clay.Lathe(default, 10, "a8a498", (.55f, 0), (.52f, .5f), (.42f, .52f), (.4f, .3f), (0, .3f));
        foreach (float x in (float[])[-.45f, .45f])
            clay.Block(new(x, .4f, 0), new(.1f, .9f, .1f), beam);
        clay.Block(new(0, 1.06f, 0), new(.9f, .07f, .07f), beam.Times(1.2f));
        Gable(clay, 1.3f, 1, .42f, 1.26f, "b8583c", "8a6a4a");
    }

    public static void Barrel(Clay clay)
    {
        clay.Lathe(default, 10, "9a6a40", (.2f, 0), (.26f, .28f), (.2f, .56f), (0, .55f));
        clay.Lathe(default, 10, "5c5a60", (.226f, .08f), (.238f, .14f));
        clay.Lathe(default, 10, "5c5a60", (.238f, .42f), (.226f, .48f));
    }

    public static void Crate(Clay clay)
    {
        clay.Block(default, new(.5f, .48f, .5f), "a87a4c");
        foreach (float y in (float[])[0, .4f])
            clay.Block(new(0, y, 0), new(.54f, .08f, .54f), "7e5836");
    }

    /// <summary>A post with a flame on top; the flame itself is the place's.</summary>
    public static void Torch(Clay clay)
    {
        clay.Rod("6a4830", 6, (new(0, -.05f, 0), .05f), (new(0, 1.15f, 0), .04f));
        clay.Lathe(new(0, 1.1f, 0), 8, "4e4a52", (.05f, 0), (.12f, .12f), (.11f, .16f), (0, .13f));
    }

    /// <summary>Stones round a few logs; the flame is the place's.</summary>
    public static void Campfire(Clay clay)
    {
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            clay.Blob(new(cos * .3f, .05f, sin * .3f), new(.1f, .08f, .1f), "98928c", .15f, 3);
            if (i % 2 == 0)
                clay.Rod(
                    "6a4428",
                    5,
                    (new(cos * .24f, .04f, sin * .24f), .045f),
                    (new(-cos * .03f, .26f, -sin * .03f), .035f),
                    (new(-cos * .04f, .28f, -sin * .04f), 0)
                );
        }
    }

    public static void Brazier(Clay clay)
    {
        clay.Lathe(default, 8, "4e4a58", (.2f, 0), (.08f, .12f), (.07f, .5f), (.26f, .66f), (.28f, .76f), (0, .7f));
        clay.Blob(new(0, .74f, 0), new(.2f, .08f, .2f), new Paint(Figures.Palette.Hex("ff7a2a"), 1), .2f, 3);
    }

    public static void Lantern(Clay clay)
    {
        clay.Rod("4a3a34", 6, (new(0, -.05f, 0), .06f), (new(0, 1.5f, 0), .045f), (new(.08f, 1.72f, 0), .03f), (new(.3f, 1.74f, 0), .03f));
        clay.Block(new(.3f, 1.38f, 0), new(.17f, .24f, .17f), new Paint(Figures.Palette.Hex("ffcf70"), 1));
        clay.Block(new(.3f, 1.6f, 0), new(.24f, .09f, .24f), "4a3a34", .3f);
    }

    public static Action<Clay> Tent(string cloth, string stripe) =>
        clay =>
        {
            for (int i = 0; i < 8; i++)
            {
                var (a, b) = (MathF.SinCos(i * MathF.Tau / 8), MathF.SinCos((i + 1) * MathF.Tau / 8));
                Vector3 Rim((float Sin, float Cos) at, float radius, float height) => new(at.Cos * radius, height, at.Sin * radius);
                Paint paint = i % 2 == 0 ? cloth : stripe;
                clay.Quad(Rim(a, 1.05f, 0), Rim(b, 1.05f, 0), Rim(b, 1.15f, 1), Rim(a, 1.15f, 1), new(0, .5f, 0), paint.Times(.9f));
                clay.Quad(Rim(a, 1.3f, .96f), Rim(b, 1.3f, .96f), new(0, 2.1f, 0), new(0, 2.1f, 0), new(0, .6f, 0), paint);
            }
            clay.Rod(beam, 5, (new(0, 2, 0), .04f), (new(0, 2.6f, 0), .03f));
            clay.Leaf(((Paint)"e8b03a") with { Sway = 1 }, new(0, 2.58f, 0), new(.5f, 2.45f, .05f), new(0, 2.3f, 0));
        };

    /// <summary>Pointed logs side by side.</summary>
    public static Action<Clay> Palisade(string wood, string? snow = null) =>
        clay =>
        {
            for (int i = 0; i < 9; i++)
            {
                float x = (i - 4) * .33f,
                    tall = clay.Dice(1.75f, 2.05f);
                clay.Rod(
                    ((Paint)wood).Times(clay.Dice(.85f, 1.1f)),
                    7,
                    (new(x, -.3f, 0), .17f),
                    (new(x, tall, 0), .165f),
                    (new(x, tall + .3f, 0), 0)
                );
                if (snow != null)
                    clay.Rod(snow, 7, (new(x, tall + .02f, 0), .17f), (new(x, tall + .32f, 0), 0));
            }
            clay.Block(new(0, .65f, .17f), new(3, .14f, .08f), beam);
            clay.Block(new(0, 1.45f, .17f), new(3, .14f, .08f), beam);
        };

    /// <summary>An open wooden tower that hides nothing of the guard on its platform.</summary>
    public static Action<Clay> Watchtower(string cloth, string? snow) =>
        clay =>
        {
            foreach (float x in (float[])[-.66f, .66f])
            foreach (float z in (float[])[-.66f, .66f])
                clay.Rod(
                    beam,
                    6,
                    (new(x * 1.1f, -.3f, z * 1.1f), .12f),
                    (new(x, TowerHeight + .35f, z), .09f),
                    (new(x, TowerHeight + .55f, z), 0)
                );
            clay.Block(new(0, TowerHeight - .2f, 0), new(1.6f, .18f, 1.6f), "a07850");
            clay.Block(new(0, TowerHeight - .02f, 0), new(1.5f, .02f, 1.5f), snow ?? "c09a68");
            clay.Block(new(0, TowerHeight + .25f, -.66f), new(1.4f, .1f, .08f), "8a6440");
            clay.Rod("7a5638", 5, (new(-.66f, .05f, .7f), .05f), (new(.66f, TowerHeight - .2f, .68f), .05f));
            clay.Rod("7a5638", 5, (new(.66f, .05f, .7f), .05f), (new(-.66f, TowerHeight - .2f, .68f), .05f));
            clay.Leaf(
                cloth,
                new(-.34f, TowerHeight, .82f),
                new(.34f, TowerHeight, .82f),
                new(.34f, TowerHeight - .6f, .82f),
                new(0, TowerHeight - .82f, .82f),
                new(-.34f, TowerHeight - .6f, .82f)
            );
        };

    public static Action<Clay> Banner(string colour, string mark) =>
        clay =>
        {
            clay.Rod(beam, 6, (new(0, -.1f, 0), .05f), (new(0, 2.6f, 0), .04f));
            clay.Rod(beam, 5, (new(-.05f, 2.45f, .04f), .03f), (new(.75f, 2.45f, .04f), .03f));
            Paint cloth = (Paint)colour with { Sway = .5f };
            clay.Leaf(
                cloth,
                new(.06f, 2.42f, .05f),
                new(.72f, 2.42f, .05f),
                new(.72f, 1.3f, .05f),
                new(.39f, 1.08f, .05f),
                new(.06f, 1.3f, .05f)
            );
            clay.Leaf(
                (Paint)mark with
                {
                    Sway = .5f,
                },
                new(.39f, 2.18f, .07f),
                new(.58f, 1.86f, .07f),
                new(.39f, 1.54f, .07f),
                new(.2f, 1.86f, .07f)
            );
        };

    public static void Sign(Clay clay)
    {
        clay.Rod(beam, 6, (new(0, -.1f, 0), .06f), (new(.03f, 1.2f, 0), .05f));
        clay.Block(new(.12f, .82f, .06f), new(.72f, .24f, .06f), "b08a58");
        clay.Block(new(-.05f, .5f, .06f), new(.6f, .22f, .06f), "a07c4e");
    }

    public static Action<Clay> Rail(string wood) =>
        clay =>
        {
            for (int i = -2; i <= 2; i++)
                clay.Lathe(
                    new(i * .5f, 0, 0),
                    7,
                    ((Paint)wood).Times(.9f),
                    (.07f, 0),
                    (.04f, .14f),
                    (.065f, .34f),
                    (.04f, .52f),
                    (.06f, .62f)
                );
            clay.Block(new(0, .62f, 0), new(2.5f, .11f, .17f), ((Paint)wood).Times(1.15f));
        };

    /// <summary>With furled ropes and a sail that stands full of wind.</summary>
    public static Action<Clay> Mast(string sail) =>
        clay =>
        {
            clay.Rod("8a6040", 9, (new(0, -.1f, 0), .2f), (new(0, 7, 0), .12f));
            clay.Rod("7a5236", 6, (new(-1.9f, 3.6f, -.1f), .05f), (new(0, 3.6f, -.1f), .08f), (new(1.9f, 3.6f, -.1f), .05f));
            Paint cloth = (Paint)sail with { Sway = .12f };
            for (int column = 0; column < 6; column++)
            {
                for (int row = 0; row < 4; row++)
                {
                    Vector3 At(int c, int r)
                    {
                        float x = c / 3f - 1,
                            y = r / 4f;
                        return new(x * (1.8f + .1f * y), 3.6f + y * 2.8f, -.15f - .75f * MathF.Sin(y * MathF.PI) * (1 - x * x * .6f));
                    }
                    clay.Leaf(
                        column % 2 == 0 ? cloth : cloth.Times(.93f),
                        At(column, row),
                        At(column + 1, row),
                        At(column + 1, row + 1),
                        At(column, row + 1)
                    );
                }
            }
            foreach (float side in (float[])[-1, 1])
                clay.Rod("c8a878", 4, (new(side * .1f, 5.4f, 0), .018f), (new(side * 2, 0, .4f), .018f));
        };
}
