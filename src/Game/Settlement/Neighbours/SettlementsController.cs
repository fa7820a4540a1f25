namespace Vornhollow.Game;

/// <summary>The neighbours: other players' settlements on the map, drawn anew every six hours, and which of them were raided.</summary>
public partial class SettlementsController : Controller
{
    public const int RefreshDelay = 21600,
        RaidDelay = 43200;

    private const int MostSettlements = 20,
        MostDraws = 200,
        MostGuards = 3,
        StandInTownHallId = 9999,
        StandInSettlementId = 9998;

    public long lastRefresh;
    public bool autoRefreshEnabled;
    public List<SettlementsInfoSaveData> cachedSettlements = [];

    private bool IsRefreshDue =>
        gameController.configController.featureSettlementsEnabled
        && TimeUtil.GetTimeRemaining(lastRefresh + RefreshDelay, gameController) <= 0;

    public void LoadSaveGame(SettlementsControllerSaveData? data)
    {
        lastRefresh = data?.lastRefresh ?? 0;
        LoadLocalCachedSettlements();
        AdoptVisitedPoint();
    }

    public SettlementsControllerSaveData GetSaveData() => new() { lastRefresh = lastRefresh };

    protected override void OnFrame()
    {
        if (autoRefreshEnabled && gameController.playfabController.IsLoggedIn())
            Refresh();
    }

    /// <summary>Draws new neighbours when it is time; those raided lately stay.</summary>
    /// <param name="ended">Hears true also when nobody could be read: a map without neighbours can be played.</param>
    public void Refresh(Action<bool>? ended = null)
    {
        if (IsRefreshDue)
            DrawNeighbours();
        ended?.Invoke(true);
    }

    private void DrawNeighbours()
    {
        lastRefresh = TimeUtil.GetServerUnixTime(gameController);
        autoRefreshEnabled = true;
        cachedSettlements.RemoveAll(settlement => TimeUtil.GetTimeSince(settlement.lastWin, gameController) > RaidDelay);

        for (int draw = 0; draw < MostDraws && cachedSettlements.Count < MostSettlements; draw++)
        {
            if (gameController.cachedLocalDataController.GetRandomPlayer() is not { settlement: not null } player)
                continue;
            if (player.playerId == gameController.playfabController.uid || Find(player.playerId) != null)
                continue;
            string owner = string.IsNullOrEmpty(player.displayName) ? Texts.Get("General/UnknownPlayer") : player.displayName;
            cachedSettlements.Add(
                new SettlementsInfoSaveData
                {
                    data = player.settlement,
                    owner = owner,
                    ownerUid = player.playerId,
                    canSpawn = true,
                }
            );
        }
        cachedSettlements.ForEach(EnsureFoundationalBuildings);
        Log.Info($"[SettlementsController] Loaded {cachedSettlements.Count} settlements");
        SaveLocalCachedSettlements();
    }

    /// <summary>The same one for a point as long as the neighbours stay.</summary>
    public SettlementsInfoSaveData? GetSettlementForPoi(int poiId)
    {
        var shown = cachedSettlements.FindAll(settlement => settlement.canSpawn);
        return shown.Count == 0 ? null : shown[RandomUtil.NewRandom(poiId).Next(0, shown.Count)];
    }

    public void RegisterClaim(SettlementsInfoSaveData settlement)
    {
        if (Find(settlement.ownerUid) is not { } entry)
            cachedSettlements.Add(entry = new SettlementsInfoSaveData { ownerUid = settlement.ownerUid });
        entry.lastWin = TimeUtil.GetServerUnixTime(gameController);
        SaveLocalCachedSettlements();
    }

    public bool IsClaimed(SettlementsInfoSaveData? settlement) =>
        settlement != null && Find(settlement.ownerUid) is { } entry && TimeUtil.GetTimeSince(entry.lastWin, gameController) < RaidDelay;

    /// <summary>The creatures a raid has to beat; the last of all species stands in for an unknown one.</summary>
    public List<EnemyConfig> GetEnemyConfigsInTowers(SettlementsInfoSaveData? settlement)
    {
        var creatures = gameController.enemyController;
        return
        [
            .. (settlement?.data?.buildings ?? [])
                .Where(building => building.buildingId == (int)BuildingId.DefendTower && building.targetId >= 0)
                .Take(MostGuards)
                .Select(tower => creatures.GetEnemyConfig((EnemyId)tower.targetId) ?? creatures.enemyConfigs[^1]),
        ];
    }

    /// <summary>A raid that is won without a fight.</summary>
    public void ShowEnemySettlementReward(POI poi) =>
        gameController.navigationController.PresentViewController(
            OnRaidWon(
                poi,
                new BattleOutcome(BattleKind.EnemySettlement, poi, null, success: true)
                {
                    enemyConfigs = GetEnemyConfigsInTowers(poi.settlementsInfoSaveData),
                }
            )
        );

    /// <summary>Sees to it that a settlement has a place, a town hall at the head of its list, and its own marker.</summary>
    public static void EnsureFoundationalBuildings(SettlementsInfoSaveData? settlement)
    {
        if (settlement?.data is not { } data)
            return;
        var buildings = data.buildings ??= [];
        if (
            data is { settlementLat: 0, settlementLon: 0 }
            && buildings.Find(building => building.lat != 0 || building.lon != 0) is { } placed
        )
            (data.settlementLat, data.settlementLon) = (placed.lat, placed.lon);

        var townHall = Ensure(BuildingId.TownHall, StandInTownHallId);
        buildings.Remove(townHall);
        buildings.Insert(0, townHall);
        Ensure(BuildingId.Settlement, StandInSettlementId);

        BuildingSaveData Ensure(BuildingId kind, int standInId)
        {
            if (buildings.Find(building => building.buildingId == (int)kind) is not { } found)
                buildings.Add(found = new BuildingSaveData { buildingId = (int)kind, uniqueId = standInId });
            found.level = Math.Max(1, found.level);
            if (found is { lat: 0, lon: 0 })
                (found.lat, found.lon) = (data.settlementLat, data.settlementLon);
            return found;
        }
    }

    private SettlementsInfoSaveData? Find(string? ownerUid)
    {
        foreach (var settlement in cachedSettlements)
            if (settlement.ownerUid == ownerUid)
                return settlement;
        return null;
    }
}
