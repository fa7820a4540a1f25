namespace Vornhollow.Arena;

/// <summary>Dark pieces close before the camera. They frame the picture and make everything behind them look deep.</summary>
static class Frames
{
    /// <summary>Leafy twigs that hang into both upper corners.</summary>
    public static void Twigs(StageSet set, string leaves, string bark)
    {
        foreach (float side in (float[])[-1, 1])
        {
            Vector3 from = set.Air(side * 1.35f, .95f, 2.2f),
                to = set.Air(side * .62f, .72f + side * .05f, 2.3f);
            set.Foreground.Rod(((Paint)bark).Times(.6f), 5, (from, .02f), ((from + to) / 2 + new Vector3(0, .05f, 0), .014f), (to, .006f));
            for (int i = 0; i < 34; i++)
            {
                var at = Vector3.Lerp(from, to, i / 33f) + new Vector3(set.Dice(-.07f, .07f), set.Dice(-.08f, .06f), set.Dice(-.06f, .06f));
                Vector3 along = new(set.Dice(-.09f, .09f), set.Dice(-.11f, -.02f), set.Dice(-.04f, .04f)),
                    across = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitZ)) * .032f;
                set.Foreground.Leaf(
                    ((Paint)leaves).Times(set.Dice(.6f, 1)) with
                    {
                        Sway = .3f,
                    },
                    at,
                    at + along * .5f + across,
                    at + along,
                    at + along * .5f - across
                );
            }
        }
    }

    /// <summary>Points that hang from above: icicles, roots, rock.</summary>
    public static void Teeth(StageSet set, string colour, float glow = 0)
    {
        foreach (
            var (across, length) in ((float, float)[])[(-1.02f, .5f), (-.84f, .34f), (-.68f, .2f), (.66f, .16f), (.82f, .3f), (1, .46f)]
        )
        {
            Vector3 top = set.Air(across, 1.1f, 2.4f),
                end = set.Air(across * .98f, 1.02f - length, 2.4f);
            set.Foreground.Rod(
                new Paint(Figures.Palette.Hex(colour) * (.7f + glow * .3f), glow),
                6,
                (top, .13f),
                ((top + end) / 2, .06f),
                (end, 0)
            );
        }
    }
}
