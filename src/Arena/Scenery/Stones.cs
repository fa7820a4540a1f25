namespace Vornhollow.Arena;

/// <summary>Rocks, ice, crystals and what people hew out of stone.</summary>
static class Stones
{
    public static Action<Clay> Rock(string colour, string? cover = null) =>
        clay =>
        {
            Paint paint = colour;
            clay.Blob(new(0, .3f, 0), new(.62f, .5f, .5f), paint, .17f, 4);
            clay.Blob(new(.5f, .1f, .2f), new(.32f, .28f, .3f), paint.Times(.92f), .17f, 4);
            if (cover != null)
                clay.Blob(new(-.03f, .62f, 0), new(.46f, .2f, .38f), cover, .12f, 4);
        };

    /// <summary>A wall of stacked boulders, higher in the middle.</summary>
    public static Action<Clay> Cliff(string colour, string? cover = null) =>
        clay =>
        {
            Paint paint = colour;
            for (int layer = 0; layer < 3; layer++)
            for (int i = -1; i <= 1; i++)
                clay.Blob(
                    new(i * .95f + clay.Dice(-.2f, .2f), .5f + layer * .85f, clay.Dice(-.2f, .2f)),
                    new Vector3(.85f, .62f, .7f) * clay.Dice(.85f, 1.1f) * (1 - layer * .16f),
                    paint.Times(.88f + layer * .08f),
                    .16f,
                    4
                );
            if (cover != null)
                clay.Blob(new(0, 2.5f, 0), new(1, .25f, .7f), cover, .12f, 4);
        };

    /// <summary>A tower of worn layers in two colours, as rivers leave them in a desert.</summary>
    public static Action<Clay> Layers(string colour, string band) =>
        clay =>
        {
            float foot = -.3f,
                wide = 1.25f;
            for (int i = 0; i < 7; i++)
            {
                float tall = clay.Dice(.35f, .75f),
                    shoulder = wide * clay.Dice(.84f, .95f);
                clay.Lathe(
                    new(clay.Dice(-.08f, .08f), 0, clay.Dice(-.08f, .08f)),
                    9,
                    i % 2 == 0 ? colour : band,
                    (wide, foot),
                    (wide * 1.03f, foot + tall * .7f),
                    (shoulder, foot + tall),
                    (0, foot + tall)
                );
                foot += tall * .98f;
                wide = i == 4 ? shoulder * 1.12f : shoulder * clay.Dice(.9f, .99f);
            }
        };

    public static Action<Clay> Crystal(string colour) =>
        clay =>
        {
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.4f);
                float tall = clay.Dice(.45f, 1) * (i == 0 ? 1.25f : .75f),
                    lean = i == 0 ? .05f : .38f;
                Vector3 foot = new(cos * lean * .4f, -.05f, sin * lean * .4f),
                    top = new(cos * lean * tall, tall, sin * lean * tall),
                    neck = Vector3.Lerp(foot, top, .78f);
                clay.Rod(new Paint(Figures.Palette.Hex(colour), .6f), 5, (foot, .08f), (neck, .11f), (top, 0));
            }
        };

    public static Action<Clay> Spike(string colour) =>
        clay => clay.Rod(colour, 6, (new(0, -.1f, 0), .32f), (new(.03f, .5f, 0), .2f), (new(0, 1.2f, .03f), .1f), (new(.02f, 1.9f, 0), 0));

    /// <summary>Points down. Three metres above its foot it wants a ceiling.</summary>
    public static Action<Clay> Hanging(string colour) =>
        clay =>
            clay.Rod(
                colour,
                6,
                (new(0, 3, 0), .8f),
                (new(0, .4f, 0), .34f),
                (new(.02f, -.3f, 0), .2f),
                (new(0, -1, .02f), .08f),
                (new(0, -1.5f, 0), 0)
            );

    public static Action<Clay> Column(string colour, bool isBroken = false) =>
        clay =>
        {
            Paint paint = colour;
            clay.Block(default, new(.72f, .22f, .72f), paint.Times(.9f));
            if (isBroken)
            {
                clay.Lathe(new(0, .22f, 0), 10, paint, (.27f, 0), (.24f, .9f), (.1f, 1.08f), (0, 1));
                return;
            }
            clay.Lathe(new(0, .22f, 0), 10, paint, (.32f, 0), (.27f, .08f), (.23f, 2.2f), (.3f, 2.32f));
            clay.Block(new(0, 2.54f, 0), new(.74f, .2f, .74f), paint.Times(1.05f));
        };

    /// <summary>Two pillars with a round arch, wide enough to walk through.</summary>
    public static Action<Clay> Arch(string colour) =>
        clay =>
        {
            Paint paint = colour;
            foreach (float side in (float[])[-1, 1])
            {
                clay.Block(new(side * .95f, 0, 0), new(.46f, 1.5f, .5f), paint);
                clay.Block(new(side * .95f, 1.5f, 0), new(.56f, .14f, .6f), paint.Times(1.1f));
            }
            for (int i = 0; i < 7; i++)
            {
                float angle = (i + .5f) * MathF.PI / 7;
                var (sin, cos) = MathF.SinCos(angle);
                var frame = clay.Frame;
                clay.Frame =
                    Matrix4x4.CreateRotationZ(angle - MathF.PI / 2)
                    * Matrix4x4.CreateTranslation(cos * .95f, 1.62f + sin * .95f, 0)
                    * frame;
                clay.Block(new(0, -.2f, 0), new(.46f, .42f, .5f), paint.Times(i == 3 ? 1.2f : clay.Dice(.94f, 1.06f)), 1.12f);
                clay.Frame = frame;
            }
        };

    public static void Tomb(Clay clay)
    {
        clay.Block(default, new(.66f, .4f, 1.3f), "7d7a92");
        clay.Block(new(0, .4f, 0), new(.78f, .13f, 1.42f), "9895ac", .9f);
        clay.Block(new(0, .53f, .2f), new(.1f, .04f, .7f), "c8b478");
        clay.Block(new(0, .53f, .34f), new(.36f, .04f, .1f), "c8b478");
    }

    public static void Grave(Clay clay)
    {
        clay.Block(default, new(.5f, .46f, .13f), "8e8ba4");
        clay.Lathe(new(0, .44f, 0), 8, "8e8ba4", (.24f, 0), (.2f, .12f), (0, .2f));
    }
}
