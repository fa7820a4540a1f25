namespace Vornhollow.Arena;

/// <summary>What stands on the horizon. It lies beyond the fall of the hill, so only its upper part shows.</summary>
static class Backdrops
{
    /// <summary>Rows of hills, paler the farther they are.</summary>
    public static void Hills(StageSet set, string near, string far, float height = 1)
    {
        for (int row = 2; row >= 0; row--)
        {
            Paint paint = new(Vector3.Lerp(Figures.Palette.Hex(near), Figures.Palette.Hex(far), row / 2f));
            for (int i = -3; i <= 3; i++)
                Far(
                    set,
                    i * .62f + set.Dice(-.2f, .2f),
                    28 + row * 12,
                    -1,
                    clay => clay.Blob(default, new Vector3(9, set.Dice(2, 3) * height + row * 1.3f, 6), paint, .06f, 6)
                );
        }
    }

    public static void Mountains(StageSet set, string stone, string? snow, float height = 1)
    {
        for (int i = -3; i <= 3; i++)
        {
            float tall = set.Dice(7, 10) * height * (i % 2 == 0 ? 1 : .8f);
            Far(
                set,
                i * .5f + set.Dice(-.12f, .12f),
                46 + Math.Abs(i) * 2,
                -1,
                clay =>
                {
                    clay.Lathe(default, 7, stone, (7, -3), (3.9f, tall * .42f), (1.5f, tall * .8f), (0, tall));
                    if (snow != null)
                        clay.Lathe(default, 7, snow, (2.75f, tall * .62f), (1.58f, tall * .8f), (0, tall * 1.02f));
                }
            );
        }
    }

    /// <summary>Table mountains in red layers.</summary>
    public static void Mesas(StageSet set, string low, string high)
    {
        foreach (
            var (across, away, tall) in ((float, float, float)[])
                [(-.9f, 34, 8.5f), (-.3f, 44, 8), (.25f, 38, 6.4f), (.85f, 32, 9), (.6f, 48, 9.5f)]
        )
            Far(
                set,
                across,
                away,
                -1,
                clay =>
                {
                    clay.Lathe(default, 9, low, (5.2f, -3), (4, tall * .45f), (3.9f, tall * .5f), (3.3f, tall * .52f));
                    clay.Lathe(default, 9, high, (3.3f, tall * .52f), (3.1f, tall * .96f), (2.6f, tall), (0, tall));
                }
            );
    }

    public static void Clouds(StageSet set)
    {
        Vector3 white = set.IsNight ? Figures.Palette.Hex("8a9ad0") : Figures.Palette.Hex("ffffff");
        foreach (
            var (across, up, size) in ((float, float, float)[])[(-.75f, .74f, 1), (.5f, .9f, 1.3f), (.95f, .66f, .8f), (-.2f, .95f, .8f)]
        )
        {
            var place = set.Air(across, up, 78);
            for (int i = 0; i < 4; i++)
                set.Clay.Blob(
                    place + new Vector3((i - 1.5f) * 2.6f, i % 2 * .9f, 0) * size,
                    new Vector3(2.4f, 1.15f + i % 2 * .5f, 1.6f) * size,
                    new Paint(white, .8f),
                    .05f,
                    5
                );
        }
    }

    /// <summary>Puts a piece behind the horizon, with its middle as far above that line as given.</summary>
    private static void Far(StageSet set, float across, float away, float lift, Action<Clay> build) =>
        set.Clay.At(set.Horizon(across, away) + new Vector3(0, lift, 0), set.Dice(0, 6), 1, () => build(set.Clay));
}
