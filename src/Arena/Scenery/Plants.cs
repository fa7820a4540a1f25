namespace Vornhollow.Arena;

/// <summary>Everything that grows. Pieces stand on their foot at the origin and are about as large as in nature, in metres.</summary>
static class Plants
{
    public static void Grass(Clay clay) => Tuft("8fc04e", .19f)(clay);

    public static Action<Clay> Tuft(string colour, float height) =>
        clay =>
        {
            Paint paint = colour;
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.3f + clay.Dice(0, 1));
                float reach = height * clay.Dice(.25f, .6f),
                    tall = height * clay.Dice(.65f, 1);
                Vector3 root = new(cos * height * .12f, 0, sin * height * .12f),
                    side = new Vector3(-sin, 0, cos) * height * .075f;
                clay.Leaf(
                    paint.Times(clay.Dice(.84f, 1.12f)) with
                    {
                        Sway = .5f,
                    },
                    root - side,
                    root + side,
                    new(cos * reach, tall, sin * reach)
                );
            }
        };

    public static Action<Clay> Flower(string colour) =>
        clay =>
        {
            clay.Leaf(new Paint(Figures.Palette.Hex("6f9c45"), Sway: .5f), new(-.008f, 0, 0), new(.008f, 0, 0), new(0, .14f, 0));
            clay.Blob(new(0, .15f, 0), new(.036f, .022f, .036f), ((Paint)colour) with { Sway = .5f }, .05f, 3);
            clay.Blob(new(0, .168f, 0), new(.014f, .012f, .014f), (Paint)"e8a23c" with { Sway = .5f }, 0, 3);
        };

    public static Action<Clay> LeafTree(string leaves, string bark) =>
        clay =>
        {
            Paint crown = (Paint)leaves with { Sway = .25f };
            clay.Rod(bark, 7, (new(0, -.1f, 0), .2f), (new(.03f, .5f, 0), .13f), (new(-.03f, 1.2f, .05f), .1f));
            clay.Rod(bark, 5, (new(0, .8f, 0), .07f), (new(.4f, 1.3f, .1f), .03f));
            clay.Blob(new(-.05f, 1.75f, 0), new(.78f, .66f, .74f), crown);
            clay.Blob(new(.5f, 1.45f, .15f), new(.46f, .38f, .46f), crown.Times(.92f));
            clay.Blob(new(-.5f, 1.4f, -.2f), new(.44f, .36f, .42f), crown.Times(.88f));
            clay.Blob(new(.1f, 2.15f, -.05f), new(.46f, .38f, .46f), crown.Times(1.1f));
        };

    public static Action<Clay> Pine(string needles, string? snow = null) =>
        clay =>
        {
            clay.Rod("7a5238", 6, (new(0, -.1f, 0), .14f), (new(0, .7f, 0), .1f));
            Paint paint = (Paint)needles with { Sway = .18f };
            for (int i = 0; i < 4; i++)
            {
                float foot = .45f + i * .55f,
                    wide = .86f - i * .19f,
                    top = foot + .95f - i * .08f;
                clay.Lathe(
                    default,
                    8,
                    paint.Times(.84f + i * .09f),
                    (wide * .4f, foot + .06f),
                    (wide, foot),
                    (wide * .42f, foot + .42f),
                    (0, top)
                );
                if (snow != null)
                    clay.Lathe(default, 8, snow, (wide * .8f, foot + .14f), (wide * .42f, foot + .47f), (0, top + .05f));
            }
        };

    public static Action<Clay> Bush(string leaves) =>
        clay =>
        {
            Paint paint = (Paint)leaves with { Sway = .2f };
            clay.Blob(new(0, .25f, 0), new(.48f, .36f, .44f), paint, .14f, 4);
            clay.Blob(new(.38f, .16f, .1f), new(.3f, .24f, .3f), paint.Times(.9f), .14f, 4);
            clay.Blob(new(-.3f, .2f, .2f), new(.3f, .26f, .3f), paint.Times(1.08f), .14f, 4);
        };

    public static Action<Clay> BareTree(string bark) =>
        clay =>
        {
            clay.Rod(bark, 7, (new(0, -.1f, 0), .22f), (new(.08f, .6f, 0), .14f), (new(-.06f, 1.4f, .05f), .1f), (new(.1f, 2.3f, 0), 0));
            foreach (
                var (from, to, end) in ((Vector3, Vector3, Vector3)[])
                    [
                        (new(0, 1, 0), new(.5f, 1.5f, .1f), new(.62f, 2.1f, .2f)),
                        (new(0, 1.3f, 0), new(-.5f, 1.7f, 0), new(-.8f, 2.3f, -.1f)),
                        (new(.2f, 1.25f, .04f), new(.8f, 1.4f, -.1f), new(1.1f, 1.7f, 0)),
                    ]
            )
                clay.Rod(bark, 5, (from, .08f), (to, .045f), (end, 0));
        };

    public static void Palm(Clay clay)
    {
        clay.Rod("a87a4c", 7, (new(0, -.1f, 0), .15f), (new(.12f, .8f, 0), .1f), (new(.35f, 1.6f, 0), .085f), (new(.7f, 2.3f, 0), .08f));
        Vector3 top = new(.72f, 2.34f, 0);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + clay.Dice(-.15f, .15f));
            Vector3 way = new(cos, 0, sin),
                side = new Vector3(-sin, 0, cos) * .17f;
            Paint leaf = ((Paint)(i % 2 == 0 ? "5fa04a" : "78b552")) with { Sway = .5f };
            Vector3 arch = top + way * .5f + new Vector3(0, .2f, 0),
                end = top + way * 1.15f - new Vector3(0, .32f, 0);
            clay.Leaf(leaf, top, arch - side, arch - new Vector3(0, -.05f, 0), arch + side);
            clay.Leaf(leaf.Times(.92f), arch - side, end, arch);
            clay.Leaf(leaf.Times(1.06f), arch, end, arch + side);
        }
        for (int i = 0; i < 3; i++)
            clay.Blob(top + new Vector3(MathF.Cos(i * 2.1f) * .1f, -.1f, MathF.Sin(i * 2.1f) * .1f), new(.08f), "7a4a2c", .05f, 4);
    }

    public static void Cactus(Clay clay)
    {
        Paint green = "6a9a5c";
        clay.Lathe(default, 8, green, (.17f, -.05f), (.19f, .5f), (.18f, 1.25f), (.1f, 1.42f), (0, 1.47f));
        clay.Rod(
            green.Times(1.05f),
            7,
            (new(.1f, .6f, 0), .1f),
            (new(.42f, .65f, 0), .11f),
            (new(.48f, 1.1f, 0), .1f),
            (new(.48f, 1.2f, 0), 0)
        );
        clay.Rod(
            green.Times(.95f),
            7,
            (new(-.1f, .75f, 0), .09f),
            (new(-.36f, .8f, 0), .1f),
            (new(-.4f, 1.05f, 0), .09f),
            (new(-.4f, 1.14f, 0), 0)
        );
        clay.Blob(new(0, 1.48f, 0), new(.08f, .05f, .08f), "e85a7a", .2f, 3);
    }

    public static Action<Clay> Mushroom(string cap, float glow = 0) =>
        clay =>
        {
            clay.Lathe(default, 7, "e8dcc4", (.07f, 0), (.05f, .2f), (.06f, .28f));
            clay.Lathe(
                default,
                9,
                new Paint(Figures.Palette.Hex(cap), glow),
                (.05f, .26f),
                (.2f, .24f),
                (.17f, .34f),
                (.08f, .42f),
                (0, .44f)
            );
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.7f);
                clay.Blob(new(cos * .12f, .375f, sin * .12f), new(.03f, .016f, .03f), new Paint(Figures.Palette.Hex("fff4dc"), glow), 0, 3);
            }
        };

    public static void Fern(Clay clay)
    {
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * .9f + clay.Dice(0, .4f));
            Vector3 way = new(cos, 0, sin),
                side = new Vector3(-sin, 0, cos) * .06f,
                bend = way * .2f + new Vector3(0, .26f, 0);
            clay.Leaf(
                ((Paint)"4f8a44").Times(clay.Dice(.85f, 1.15f)) with
                {
                    Sway = .4f,
                },
                default,
                bend - side,
                way * .46f + new Vector3(0, .14f, 0),
                bend + side
            );
        }
    }

    public static void Reed(Clay clay)
    {
        Tuft("7f9c48", .55f)(clay);
        clay.Rod((Paint)"8a9a50" with { Sway = .4f }, 4, (default, .012f), (new(.04f, .62f, 0), .01f));
        clay.Rod((Paint)"7a4a2c" with { Sway = .4f }, 6, (new(.04f, .58f, 0), .03f), (new(.045f, .74f, 0), .03f), (new(.045f, .77f, 0), 0));
    }
}
