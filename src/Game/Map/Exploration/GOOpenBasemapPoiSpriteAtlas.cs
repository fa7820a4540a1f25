using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>Which symbol of the icon collection stands for a kind of real place. The manifest is read once, when the first is asked for.</summary>
public sealed class GOOpenBasemapPoiSpriteAtlas(string manifestPath)
{
    private const string LogPrefix = "[WorldMap][OpenBasemap Icons] ";

    private readonly HashSet<string> warnings = [];

    public static GOOpenBasemapPoiSpriteAtlas Shipped { get; } = new(Content.PathOf("sprites/PoiIcons/manifest.json"));

    /// <summary>Empty when the manifest is missing or broken.</summary>
    private Dictionary<string, string> ResourcePaths => field ??= LoadManifest();

    /// <summary>The symbol's own icon, else that of its layer, else none.</summary>
    public string? ResolveResourcePathForSymbol(string? sourceLayer, long? symbol) =>
        string.IsNullOrEmpty(sourceLayer) ? null
        : symbol != null && ResourcePaths.TryGetValue(IconKey(sourceLayer, $"{symbol}"), out string? path) ? path
        : ResourcePaths.GetValueOrDefault(IconKey(sourceLayer, "*"));

    /// <summary>The name of a symbol that exists, or none.</summary>
    /// <param name="debug">Says once why there is none.</param>
    public string? LoadSprite(string sourceLayer, long symbol, bool debug)
    {
        string? path = ResolveResourcePathForSymbol(sourceLayer, symbol);
        if (path != null && Icons.Exists(path))
            return path;
        if (!debug || ResourcePaths.Count == 0)
            return null;
        string warning =
            path == null
                ? $"No generated icon for sourceType='{sourceLayer}/_symbol={symbol}'."
                : $"Generated sprite is missing at Resources/{path}.";
        if (warnings.Add(warning))
            Log.Error(LogPrefix + warning);
        return null;
    }

    private static string IconKey(string sourceLayer, string symbol) => $"{sourceLayer}|{symbol}";

    private Dictionary<string, string> LoadManifest()
    {
        if (!File.Exists(manifestPath))
            return FailManifest("The generated POI icon manifest is missing.");
        try
        {
            return Parse(File.ReadAllText(manifestPath));
        }
        catch (Exception e) when (e is JsonException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return FailManifest($"Could not parse the generated POI icon manifest: {e.Message}");
        }
    }

    private static Dictionary<string, string> Parse(string json)
    {
        if ((JToken.Parse(json) as JObject)?["mappings"] is not JArray mappings)
            throw new InvalidDataException("The manifest has no mappings array.");
        Dictionary<string, string> paths = [];
        foreach (var mapping in mappings.OfType<JObject>())
            if (TextOf(mapping["key"]) is { } key && TextOf(mapping["resourcePath"]) is { } path)
                paths[key] = path;
        return paths.Count > 0 ? paths : throw new InvalidDataException("The manifest contains no valid POI icon mappings.");

        static string? TextOf(JToken? member) => member is JValue { Value: string { Length: > 0 } text } ? text : null;
    }

    private static Dictionary<string, string> FailManifest(string reason)
    {
        Log.Error(LogPrefix + reason);
        return [];
    }
}
