using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>
/// The mark over a point that somebody asks for: a balloon for hunts, quests and the guild. A month's challenges want half the map, so
/// they only leave a star on the rim of the pin, which <see cref="PoiFigure"/> draws large where it helps to choose.
/// </summary>
public class POITargetIcon : Widget
{
    private static readonly SKColor blue = new(0x1E, 0x7A, 0xDD),
        red = new(0xDD, 0x1E, 0x1E),
        orange = new(0xDD, 0x70, 0x1E),
        pink = new(0xDD, 0x1E, 0xBA);

    public Widget bubble = null!;
    public Icon targetIcon = null!,
        studIcon = null!;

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
        studIcon.Active = target == PoiTarget.Challenge;
        bubble.Active = !studIcon.Active;
        studIcon.Color = targetIcon.Color = ColourOf(target);
        targetIcon.Symbol = target switch
        {
            PoiTarget.Treasure => "cross-mark",
            PoiTarget.Hunt => "paw-print",
            PoiTarget.Guild => "shield",
            _ => "tied-scroll",
        };
    }

    [Sample]
    private void Quest() => Setup(PoiTarget.Quest);

    [Sample]
    private void Hunt() => Setup(PoiTarget.Hunt);

    [Sample]
    private void Challenge() => Setup(PoiTarget.Challenge);
}
