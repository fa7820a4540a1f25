namespace Vornhollow.Game;

/// <summary>Paths of the pictures that need no source of their own.</summary>
public static class SpritePath
{
    public const string IconFolder = "Icons/";

    /// <summary>A symbol of the icon collection with a dark rim. Colours are names of styles.xml or "#RRGGBB".</summary>
    public static string Icon(string symbol, string color = "cream", string? shade = null) =>
        $"{IconFolder}{symbol} {color} {shade ?? color}";
}
