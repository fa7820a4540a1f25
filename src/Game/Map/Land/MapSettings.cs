using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Where map and weather come from: map.json in the player's folder. Without it the game makes both itself.</summary>
public sealed class MapSettings
{
    private const string FileName = "map.json";
    private const ulong WorldSeed = 7;

    /// <summary>An https address with {z}, {x} and {y}, or the path of an .mbtiles file.</summary>
    public string? tiles;

    /// <summary>Whom a tile service wants named on the map.</summary>
    public string? attribution;

    /// <summary>The https address of a weather service, without a path, and the key it has issued.</summary>
    public string? weatherService,
        weatherKey;

    /// <summary>Why something of it is not used.</summary>
    [JsonIgnore]
    public string? Refusal { get; private set; }

    public static MapSettings Load(string folder)
    {
        string path = Path.Combine(folder, FileName);
        try
        {
            return File.Exists(path) ? JsonConvert.DeserializeObject<MapSettings>(File.ReadAllText(path)) ?? new() : new();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            // Not its message, which may quote a key.
            string place = e is JsonReaderException { LineNumber: > 0 and var line } ? $"Line {line} of {path}" : path;
            var none = new MapSettings();
            none.Refuse($"{place} cannot be read; the built-in world is shown");
            return none;
        }
    }

    /// <summary>The built-in world stands in for a source that cannot be opened.</summary>
    public ITileSource OpenTiles(string folder)
    {
        try
        {
            if (tiles?.EndsWith(".mbtiles", StringComparison.OrdinalIgnoreCase) == true)
                return new FileTiles(Path.Combine(folder, tiles));
            if (!string.IsNullOrWhiteSpace(tiles))
                return new ServiceTiles(tiles, attribution ?? FileTiles.MapMakers, CacheFolder(folder, tiles));
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            Refuse($"The built-in world is shown, because {e.Message}");
        }
        return new BuiltInWorld(WorldSeed);
    }

    public void Refuse(string reason)
    {
        Refusal ??= reason;
        Log.Error($"[MapSettings] {reason}");
    }

    /// <summary>One for each service, so that their tiles never mix.</summary>
    private static string CacheFolder(string folder, string address) =>
        Path.Combine(folder, "tiles", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address.Split('?')[0])))[..12]);
}
