namespace Vornhollow.Game;

// How many watchtowers the player may have, and building one.
public partial class BuildController
{
    private const int FreeTowerSlots = 3,
        MostTowerSlots = 9,
        ExtraTowerSlotPrice = 150;

    public BuildingConfig WatchTowerConfig => GetBuildingConfig((int)BuildingId.WatchTower)!;

    public int GetUnusedTowerSlots() => Math.Max(0, FreeTowerSlots + extraTowerSlots - GetTowers().Count);

    /// <summary>A further slot is sold only when all are in use.</summary>
    public bool IsExtraTowerSlotOffered() => GetUnusedTowerSlots() == 0 && FreeTowerSlots + extraTowerSlots < MostTowerSlots;

    public int GetExtraTowerSlotPrice() => ExtraTowerSlotPrice * (extraTowerSlots + 1);

    /// <summary>Where the player stands. He pays only once it is built.</summary>
    public bool TryBuildWatchTower()
    {
        var here = gameController.locationManager.currentLocation;
        if (GetUnusedTowerSlots() == 0 || !IsLocationValidToBuild(gameController.mapController.goMap.convertCoordinateToVector(here)))
            return false;
        if (!TryBuy(WatchTowerConfig, here, RandomUtil.Next(360)))
            return false;
        gameController.achievementsController.CheckWatchTowers();
        return true;
    }
}
