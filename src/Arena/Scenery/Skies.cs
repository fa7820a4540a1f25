using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>The light of every open sky by day and by night.</summary>
static class Skies
{
    public static readonly Light Day = new(
        Light.HighSun,
        Hex("fff2cc") * .66f,
        Hex("c0d8f4") * .52f,
        Hex("b8b088") * .4f,
        Hex("c8e8ec"),
        Hex("ecfaf4"),
        Hex("62bcf0")
    );

    public static readonly Light Night = new(
        Vector3.Normalize(new(.5f, .9f, -.35f)),
        Hex("b0c8ff") * .56f,
        Hex("8098ec") * .54f,
        Hex("6a6890") * .4f,
        Hex("37508a"),
        Hex("5a78b8"),
        Hex("141c4a"),
        new(.02f, .04f, .34f, .24f)
    )
    {
        Stars = 1,
        Disc = new(-.42f, .8f, .034f),
        DiscColour = Hex("f4f0d8"),
    };

    public static Light Warmer(this Light light, string sun, string low, string high, string haze) =>
        light with
        {
            SunColour = Hex(sun) * .64f,
            SkyLow = Hex(low),
            SkyHigh = Hex(high),
            Haze = Hex(haze),
        };

    private static Vector3 Hex(string colour) => Palette.Hex(colour);
}
