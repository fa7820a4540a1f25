using System.Globalization;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The real place or street behind an exploration point. Its texts are other people's: one line each, and never markup.</summary>
public sealed class ExplorationConfig
{
    private const int LongestText = 80;

    public string name = "";
    public PlaceKind type;
    public string typeName = ""; // for a kind that has no term
    public string sourceLayer = "";
    public long sourceSymbol;
    public string? typeIcon; // a symbol of the icon collection, once it has been looked up
    public Dictionary<string, string> fields = [];

    public static ExplorationConfig Of(MapPlace place) =>
        new()
        {
            name = OneLine(place.Name) is { Length: > 0 } name ? name : ExplorationChoice.NamelessPlace,
            type = place.Kind,
            typeName = EsriPoiTypeDisplayName(place),
            sourceLayer = ExplorationChoice.PlaceLayer,
            sourceSymbol = ExplorationChoice.EsriPoiSymbol(place),
            fields = AsTexts(place.Properties),
        };

    public static ExplorationConfig Of(MapStreet road)
    {
        var config = new ExplorationConfig
        {
            name = OneLine(road.Name),
            type = PlaceKind.road,
            typeName = "Road",
            sourceLayer = ExplorationChoice.StreetLayer,
            sourceSymbol = -1,
            typeIcon = GOOpenBasemapPoiSpriteAtlas.Shipped.ResolveResourcePathForSymbol(ExplorationChoice.PlaceLayer, (long)PlaceKind.road),
            fields = AsTexts(road.Properties),
        };
        config.fields["street_name"] = config.name;
        return config;
    }

    /// <summary>In the player's language, where the game has a word for it.</summary>
    public string GetKindName() =>
        $"Map/PoiType{Capitalize($"{type}")}" is var term && Texts.Has(term) ? Texts.Get(term) : Translate(typeName);

    public string GetName() => Translate(name);

    private static string Translate(string text) => text == ExplorationChoice.NamelessPlace ? Texts.Get("Map/PointOfInterest") : text;

    private static string EsriPoiTypeDisplayName(MapPlace place)
    {
        var fields = AsTexts(place.Properties);
        string[] words =
            place.Kind != PlaceKind.UNDEFINED
                ? [$"{place.Kind}"]
                : [fields.GetValueOrDefault("class", ""), fields.GetValueOrDefault("subclass", "")];
        return words.Select(word => Capitalize(word.Replace('_', ' ').Trim())).FirstOrDefault(word => word != "")
            ?? ExplorationChoice.NamelessPlace;
    }

    private static string Capitalize(string text) => text == "" ? "" : char.ToUpperInvariant(text[0]) + text[1..];

    private static Dictionary<string, string> AsTexts(IEnumerable<KeyValuePair<string, object>> properties)
    {
        Dictionary<string, string> texts = [];
        foreach (var (key, value) in properties)
            texts[key] = OneLine(Convert.ToString(value, CultureInfo.InvariantCulture));
        return texts;
    }

    private static string OneLine(string? text)
    {
        string line = string.Concat((text ?? "").Select(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029' ? ' ' : letter))
            .Trim();
        // Cleaning comes last: it drops half a character that the cut has left.
        return StringUtil.ValidateInput(line.Length > LongestText ? line[..(LongestText - 1)] + "…" : line);
    }
}
