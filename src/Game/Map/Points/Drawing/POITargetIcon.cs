using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>The mark that hops over a point which a hunt, a quest or a challenge asks for.</summary>
public class POITargetIcon : Widget
{
    private static readonly SKColor blue = new(0x1E, 0x7A, 0xDD),
        red = new(0xDD, 0x1E, 0x1E),
        orange = new(0xDD, 0x70, 0x1E),
        pink = new(0xDD, 0x1E, 0xBA);

    public Icon targetIcon = null!;

    public static SKColor ColourOf(PoiTarget target) =>
        target switch
        {
            PoiTarget.Quest => red,
            PoiTarget.Challenge => orange,
            PoiTarget.Guild => pink,
            _ => blue,
        };

    public void Setup(PoiTarget target)
    {
        targetIcon.Color = ColourOf(target);
        targetIcon.Symbol = target switch
        {
            PoiTarget.Treasure => "cross-mark",
            PoiTarget.Hunt => "paw-print",
            PoiTarget.Challenge => "round-star",
            PoiTarget.Guild => "shield",
            _ => "tied-scroll",
        };
    }

    [Sample]
    private void Quest() => Setup(PoiTarget.Quest);

    [Sample]
    private void Hunt() => Setup(PoiTarget.Hunt);
}
