namespace Vornhollow.Game;

// Founding, building, moving and tearing down.
public partial class BuildController
{
    /// <summary>Metres around a point of the map on which nothing else can stand.</summary>
    private const float PointRadius = 8;

    /// <summary>The building for which the player is choosing a spot right now.</summary>
    public Placement? placement;

    public bool HasSettlement => settlementName != null;

    /// <summary>A neighbour's buildings have the same unique ids as the player's, so only the record itself tells.</summary>
    public bool Owns(Building building) => activeBuildings.Contains(building);

    public void BuildSettlement(string name)
    {
        settlementLocation = gameController.locationManager.currentLocation;
        settlementName = name;
        AddRecord((int)BuildingId.Settlement, settlementLocation);
        AddRecord((int)BuildingId.TownHall, settlementLocation);
    }

    /// <summary>The watch towers stay. For all else half of the materials come back.</summary>
    public void DeleteSettlement()
    {
        RemoveSettlementBuilding();
        foreach (var building in activeBuildings.FindAll(building => building.Kind != BuildingId.WatchTower))
            Remove(building, GetRefund(building, countsUpgradesFrom: building.Kind == BuildingId.TownHall ? 2 : 1));
        settlementName = null;
        settlementPopulation = 0;
        settlementLocation = new Coordinates(0, 0);
        RefreshGuardFlag();
        gameController.Save(async: false);
    }

    public bool IsLocationValidToBuild(Vector3 position)
    {
        var map = gameController.mapController;
        return !map.darkTheme
            && !map.GetAllPOIs().Exists(poi => poi.isVisible && IsWithin(poi.position, PointRadius))
            && !map.activeTiles.Exists(tile => tile.regionTower is { } tower && IsWithin(tower.Position, RegionTowerMapModel.Radius));

        bool IsWithin(Vector3 place, float radius) => ((place - position) with { Y = 0 }).Length() < radius;
    }

    public bool CanAfford(BuildingConfig config) => !config.HasPrice || Inventory.GetAmount(config.price0ItemId) >= config.price0ItemAmount;

    /// <summary>Where the player stands.</summary>
    public bool Build(int buildingId) => Build(buildingId, gameController.locationManager.currentLocation, RandomUtil.Next(360));

    /// <summary>Neither charges nor saves. False where the land is not loaded.</summary>
    public bool Build(int buildingId, Coordinates coordinates, int rot)
    {
        if (GetBuildingConfig(buildingId) == null || gameController.mapController.GetMapTileForCoord(coordinates) is not { } tile)
            return false;

        var building = AddRecord(buildingId, coordinates);
        building.rot = rot;
        building.lastClaim = TimeUtil.GetServerUnixTime(gameController);
        if (building.Kind == BuildingId.WatchTower)
            building.streetName = StringUtil.GetRandomStreetName();
        if (building.Kind != BuildingId.TownHall || MapController.IsInSettlement)
            tile.Raise(building);
        return true;
    }

    /// <summary>Builds, and only then charges, counts and saves.</summary>
    public bool TryBuy(BuildingConfig config, Coordinates coordinates, int rot)
    {
        if (!CanAfford(config) || !IsAllowedToBuildAdditionalBuilding(config.buildingId) || !Build(config.buildingId, coordinates, rot))
            return false;

        if (config.HasPrice)
            Inventory.SubtractStackable(config.price0ItemId, config.price0ItemAmount);
        gameController.statsController.OnBuildingBuild();
        gameController.achievementsController.CheckSettlement();
        gameController.achievementsController.CheckInventory();
        gameController.Save(async: true);
        return true;
    }

    public bool TryMove(Building building, Coordinates coordinates, int rot, int gems)
    {
        if (
            !Owns(building)
            || gameController.mapController.GetMapTileForCoord(coordinates) is not { } tile
            || !gameController.walletController.Subtract(Currency.DiamondsId, gems, AnalyticsCurrencyReason.building_move)
        )
            return false;

        SetPlace(building, coordinates);
        building.rot = rot;
        gameController.mapController.RemoveBuilding(building.uniqueId);
        tile.Raise(building);
        gameController.Save(async: true);
        return true;
    }

    /// <summary>For the map, which finds a free spot for a new settlement. It stands there again after the next save.</summary>
    public void SetPlace(Building building, Coordinates coordinates) =>
        (building.lat, building.lon) = (coordinates.latitude, coordinates.longitude);

    /// <summary>What tearing it down gives back: half of the materials. What went into a guard tower's upgrades is lost.</summary>
    public int GetRefund(Building building) =>
        GetRefund(building, countsUpgradesFrom: building.Kind == BuildingId.DefendTower ? building.level : 1);

    public void TearDown(Building building)
    {
        if (!Owns(building))
            return;
        Remove(building, GetRefund(building));
        gameController.Save(async: true);
    }

    private InventoryController Inventory => gameController.inventoryController;

    private Building AddRecord(int buildingId, Coordinates place)
    {
        var building = new Building
        {
            buildingId = buildingId,
            level = 1,
            lat = place.latitude,
            lon = place.longitude,
            streetName = "",
            uniqueId = GetNextAvailableUniqueId(),
            targetId = -1,
            name = "",
        };
        activeBuildings.Add(building);
        return building;
    }

    private int GetRefund(Building building, int countsUpgradesFrom)
    {
        if (GetBuildingConfig(building.buildingId) is not { HasPrice: true } config)
            return 0;
        long paid = config.price0ItemAmount;
        for (int level = countsUpgradesFrom; level < Math.Min(building.level, config.topLevel); level++)
            paid += config.price0ItemAmount * level;
        return (int)Math.Round(paid / 2.0);
    }

    private void Remove(Building building, int refund)
    {
        gameController.mapController.RemoveBuilding(building.uniqueId);
        RemoveBuilding(building.uniqueId);
        if (refund > 0)
            Inventory.Add(GetBuildingConfig(building.buildingId)!.price0ItemId, refund);
    }
}
