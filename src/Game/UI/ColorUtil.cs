using System.Globalization;
using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Colours that rules name or compute. Those of screens stand in styles.xml.</summary>
public static class ColorUtil
{
    public static readonly SKColor Orange = ColorFromHex("F3A83B"),
        LightGreen = ColorFromHex("55FF00"),
        Red = ColorFromHex("CB3D35");
    public static readonly SKColor DarkBrown = ColorFromHex("4B4234"),
        LightYellow = ColorFromHex("DDC6AB"),
        ExplorationBlue = ColorFromHex("91EDE0");

    public static SKColor ColorFromRGB(int r, int g, int b, float a = 1) => new((byte)r, (byte)g, (byte)b, ToByte(a));

    /// <summary>
    /// Six digits, with or without "#"; four are read as if they ended in FF. Anything else is magenta, so that it is noticed.
    /// </summary>
    public static SKColor ColorFromHex(string hex, float alpha = 1)
    {
        string digits = (hex.StartsWith('#') ? hex[1..] : hex) + "FF";
        return digits.Length is 6 or 8 && uint.TryParse(digits.AsSpan(0, 6), NumberStyles.AllowHexSpecifier, null, out uint rgb)
            ? SetAlpha(new SKColor(rgb), alpha)
            : SKColors.Magenta;
    }

    public static string HexFromColor(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}{color.Alpha:X2}";

    public static SKColor SetAlpha(SKColor color, float alpha) => color.WithAlpha(ToByte(alpha));

    public static SKColor Lerp(SKColor from, SKColor to, float share)
    {
        return new SKColor(
            Between(from.Red, to.Red),
            Between(from.Green, to.Green),
            Between(from.Blue, to.Blue),
            Between(from.Alpha, to.Alpha)
        );

        byte Between(byte a, byte b) => ToByte(float.Lerp(a, b, Math.Clamp(share, 0, 1)) / 255);
    }

    public static SKColor ChangeSaturation(SKColor color, float saturationMultiplier)
    {
        return new SKColor(Times(color.Red), Times(color.Green), Times(color.Blue), color.Alpha);

        byte Times(byte channel) => ToByte(channel / 255f * saturationMultiplier);
    }

    private static byte ToByte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
