namespace Vornhollow.Game;

/// <summary>The player's settlement and watch towers: the building table, what is built, and where.</summary>
public partial class BuildController : Controller
{
    public readonly List<BuildingConfig> buildingConfigs = Table.Load<BuildingConfig>("buildings");
    public List<Building> activeBuildings = [];
    public Coordinates settlementLocation = new(0, 0);
    public string? settlementName; // null while there is no settlement
    public int settlementPopulation;
    public int settlementRange = 200;
    public int settlementBuildingsDistanceRange = 25;
    public bool hasSettlementGuards;
    public int extraTowerSlots;

    public void LoadSaveGame(BuildControllerSaveData? data)
    {
        activeBuildings = [];
        settlementLocation = new Coordinates(data?.settlementLat ?? 0, data?.settlementLon ?? 0);
        if (data == null)
            return;

        settlementName = data.settlementName;
        settlementPopulation = data.settlementPopulation;
        hasSettlementGuards = data.hasSettlementGuards;
        extraTowerSlots = data.extraTowerSlots;
        foreach (var saved in data.buildings ?? [])
        {
            if (saved == null)
                continue;
            var building = Building.From(saved);
            building.level = Math.Min(building.level, GetHighestStoredLevel(building.Kind));
            activeBuildings.Add(building);
        }
    }

    public BuildControllerSaveData GetSaveData() =>
        new()
        {
            buildings = activeBuildings.ConvertAll(building => building.GetSaveData()),
            settlementName = settlementName,
            settlementLat = settlementLocation.latitude,
            settlementLon = settlementLocation.longitude,
            settlementPopulation = settlementPopulation,
            hasSettlementGuards = hasSettlementGuards,
            extraTowerSlots = extraTowerSlots,
        };

    public BuildingConfig? GetBuildingConfig(int buildingId)
    {
        foreach (var config in buildingConfigs)
            if (config.buildingId == buildingId)
                return config;
        return null;
    }

    /// <summary>What the build list offers; the town hall comes with the settlement.</summary>
    public List<BuildingConfig> GetSettlementBuildingConfigs() =>
        buildingConfigs.FindAll(config => config.canBeBuildInSettlement && config.buildingId != (int)BuildingId.TownHall);

    public List<Building> GetBuildingsForTile(MapTile tile) =>
        activeBuildings.FindAll(building => tile.ContainsCoord(new Coordinates(building.lat, building.lon)));

    public bool IsAllowedToBuildAdditionalBuilding(int buildingId)
    {
        if (GetBuildingConfig(buildingId) is not { } config)
            return false;
        if (
            config.liveEventUnlockId >= 0
            && !gameController.liveEventsController.IsLiveEventCompleted((LiveEventId)config.liveEventUnlockId)
        )
            return false;
        return All((BuildingId)buildingId).Count() < config.amountAllowed;
    }

    public int GetNextAvailableUniqueId() =>
        Enumerable.Range(0, activeBuildings.Count + 1).Except(activeBuildings.Select(building => building.uniqueId)).First();

    public void RemoveAllBuilding() => activeBuildings.Clear();

    public void RemoveBuilding(int uniqueBuildingId) => activeBuildings.RemoveAll(building => building.uniqueId == uniqueBuildingId);

    public void RemoveSettlementBuilding() => activeBuildings.RemoveAll(building => building.Kind == BuildingId.Settlement);

    public List<Building> GetTowers() => [.. All(BuildingId.WatchTower)];

    /// <summary>
    /// After a restart: the freshly loaded record of a tower that was remembered from before. The town hall may stand at the very same place.
    /// </summary>
    public Building GetTower(Building tower) => GetTowers().Find(own => own.lat == tower.lat && own.lon == tower.lon) ?? tower;

    public bool IsCompanionInGuardTower(int enemyId) => All(BuildingId.DefendTower).Any(tower => tower.targetId == enemyId);

    public void RefreshGuardFlag() => hasSettlementGuards = All(BuildingId.DefendTower).Any(tower => tower.targetId >= 0);

    private IEnumerable<Building> All(BuildingId kind) => activeBuildings.Where(building => building.Kind == kind);
}
