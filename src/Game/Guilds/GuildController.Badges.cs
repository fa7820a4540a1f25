using SkiaSharp;

namespace Vornhollow.Game;

// What a guild's badge is made of: a symbol in one colour on a ground of another.
public partial class GuildController
{
    public static int BadgeColourCount => colours.Value.Count;
    public static int BadgeSymbolCount => symbols.Value.Count;

    private static readonly Lazy<List<BadgeColours>> colours = new(() => Table.Load<BadgeColours>("guildColours"));
    private static readonly Lazy<List<string>> symbols = new(() => Table.Load<string>("guildSymbols"));

    /// <summary>Names in the icon collection.</summary>
    public IReadOnlyList<string> guidIcons => symbols.Value;

    public string GetGuildIcon(int idx) => guidIcons.ElementAtOrDefault(idx) ?? guidIcons[0];

    public SKColor GetIconFgColor(int idx) => SKColor.Parse(colours.Value.ElementAtOrDefault(idx)?.foreground ?? "ffffff");

    public SKColor GetIconBgColor(int idx) => SKColor.Parse(colours.Value.ElementAtOrDefault(idx)?.background ?? "ffffff");

    private sealed record BadgeColours(string foreground, string background);
}
