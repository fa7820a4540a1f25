using Newtonsoft.Json;

namespace Vornhollow.Game;

// The neighbours' entry in the store. It is not encrypted, so it is read like anything else from outside.
public partial class SettlementsController
{
    public const string CacheKey = "cachedSettlements";
    private const int MostCacheCharacters = 2_000_000,
        MostCachedEntries = 200,
        MostCachedBuildings = 200,
        LongestOwnerName = 40;

    private static readonly JsonSerializerSettings plainData = new()
    {
        MaxDepth = 8,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
    };

    public void LoadLocalCachedSettlements()
    {
        cachedSettlements = [.. ReadCache().OfType<SettlementsInfoSaveData>().Take(MostCachedEntries)];
        if (cachedSettlements.Count == 0)
            lastRefresh = 0;

        foreach (var settlement in cachedSettlements)
        {
            if (settlement.owner?.Length > LongestOwnerName)
                settlement.owner = settlement.owner[..LongestOwnerName];
            if (settlement.data is { buildings: { } buildings } data)
                data.buildings = [.. buildings.OfType<BuildingSaveData>().Take(MostCachedBuildings)];
            EnsureFoundationalBuildings(settlement);
        }
    }

    public void SaveLocalCachedSettlements()
    {
        try
        {
            gameController.host.Store.Set(CacheKey, JsonConvert.SerializeObject(cachedSettlements, plainData));
            gameController.host.Store.Flush();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[SettlementsController] Error saving cached settlements: {e.Message}");
        }
    }

    private List<SettlementsInfoSaveData?> ReadCache()
    {
        string json = gameController.host.Store.GetText(CacheKey) ?? "";
        try
        {
            if (json.Length > MostCacheCharacters)
                throw new JsonException($"{json.Length} characters are too many");
            return JsonConvert.DeserializeObject<List<SettlementsInfoSaveData?>>(json, plainData) ?? [];
        }
        catch (JsonException e)
        {
            Log.Error($"[SettlementsController] The cached settlements are drawn anew: {e.Message}");
            return [];
        }
    }
}
