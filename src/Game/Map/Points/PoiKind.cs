using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// How one type of point shows on the map. Several models or symbols are its variants:
/// the traders' trades, the chests' locks, plain and shiny creatures, or upper world and underworld.
/// </summary>
public class PoiKind : ICheckedRow
{
    public const int UsualCooldown = 1800;

    private static readonly Dictionary<PoiType, PoiKind> kinds = Table.Load<PoiKind>("points").ToDictionary(kind => kind.poiType);

    public PoiType poiType;
    public string[] models = [];
    public string[] symbols = [];
    public string colour = "";
    public int cooldown = UsualCooldown; // how many seconds a used point stays away
    public bool isLarge; // looks for a square or a garden, where others make do with a lane

    public SKColor Colour { get; private set; }

    /// <summary>Its symbol as a sprite, for screens.</summary>
    public string Icon => SpritePath.Icon(symbols[0]);

    /// <summary>None for buildings: they show as their own table says.</summary>
    public static PoiKind? Of(PoiType poiType) => kinds.GetValueOrDefault(poiType);

    public string? GetModel(int variant = 0) => models.ElementAtOrDefault(variant) ?? models.FirstOrDefault();

    public string GetSymbol(int variant) => variant < symbols.Length ? symbols[variant] : symbols[0];

    public void Check(RowErrors errors)
    {
        if (SKColor.TryParse(colour, out var parsed))
            Colour = parsed;
        else
            errors.Add($"{poiType} has the colour '{colour}', which is not like #E03E48");
        if (symbols.Length == 0)
            errors.Add($"{poiType} has no symbol for its pin");
        if (cooldown <= 0)
            errors.Add($"{poiType} comes back after {cooldown} seconds; it needs 1 or more");
        errors.AddRange(models.Where(model => !Things.Has(model)).Select(model => $"there is no thing called '{model}'"));
    }
}
