using System.Diagnostics.CodeAnalysis;
using System.Text;
using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>The people and guilds that come with the game and stand in for other players. They are only ever read.</summary>
public class CachedLocalDataController : Controller
{
    public const string GuildFolder = "0",
        PlayerFolder = "1";

    private List<string>? cacheFileNames0,
        cacheFileNames1;

    /// <summary>Where the two folders lie.</summary>
    public string Root { get; set; } = Content.PathOf("data/people");

    public CachedLocalPlayerData? GetRandomPlayer() => GetRandom<CachedLocalPlayerData>(PlayerFolder, ref cacheFileNames1);

    public CachedLocalGuildData? GetRandomGuild() => GetRandom<CachedLocalGuildData>(GuildFolder, ref cacheFileNames0);

    public IEnumerable<CachedLocalPlayerData> GetAllPlayers() => GetAll<CachedLocalPlayerData>(PlayerFolder);

    public IEnumerable<CachedLocalGuildData> GetAllGuilds() => GetAll<CachedLocalGuildData>(GuildFolder);

    public bool TryGetPlayer(string? playerId, [NotNullWhen(true)] out CachedLocalPlayerData? player) =>
        (player = Load<CachedLocalPlayerData>(PlayerFolder, playerId)) != null;

    public bool TryGetGuild(string? guildId, [NotNullWhen(true)] out CachedLocalGuildData? guild) =>
        (guild = Load<CachedLocalGuildData>(GuildFolder, guildId)) != null;

    /// <summary>The 64-bit FNV-1a hash of the id. The file of the empty id lists all others of its folder.</summary>
    public static string GetCacheFileName(string id) =>
        Encoding.UTF8.GetBytes(id).Aggregate(0xCBF29CE484222325, (hash, next) => (hash ^ next) * 0x100000001B3).ToString("x16");

    private T? Load<T>(string folder, string? id)
        where T : class => string.IsNullOrEmpty(id) ? null : LoadCacheFile<T>(folder, GetCacheFileName(id));

    private IEnumerable<T> GetAll<T>(string folder)
        where T : class =>
        (LoadCacheFile<List<string>>(folder, GetCacheFileName("")) ?? [])
            .Select(fileName => LoadCacheFile<T>(folder, fileName))
            .OfType<T>();

    /// <summary>The first that can be read, from a random one on.</summary>
    private T? GetRandom<T>(string folder, ref List<string>? fileNames)
        where T : class
    {
        fileNames ??= LoadCacheFile<List<string>>(folder, GetCacheFileName(""));
        if (fileNames == null)
            return null;

        int start = RandomUtil.Next(fileNames.Count);
        for (int i = 0; i < fileNames.Count; i++)
            if (LoadCacheFile<T>(folder, fileNames[(start + i) % fileNames.Count]) is { } found)
                return found;
        return null;
    }

    private T? LoadCacheFile<T>(string folder, string? fileName)
        where T : class
    {
        string path = Path.Join(Root, folder, Path.GetFileName(fileName));
        if (!File.Exists(path))
            return null;
        try
        {
            return JsonConvert.DeserializeObject<T>(CompressUtil.DecompressString(File.ReadAllText(path)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or JsonException)
        {
            Log.Error($"[CachedLocalData] Could not load {path}: {e.Message}");
            return null;
        }
    }
}
