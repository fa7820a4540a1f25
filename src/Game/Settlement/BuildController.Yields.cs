namespace Vornhollow.Game;

// What buildings give when their time has come: goods, health, a fight, a guard's points.
public partial class BuildController
{
    private const int MostOfAFind = 3,
        RushGemsPerQuality = 8;

    /// <summary>0 in the last second of the wait, −1 once the building is ready.</summary>
    public long GetTimeRemaining(Building building) =>
        TimeUtil.GetTimeRemaining(building.lastClaim + GetResourceGenerationDuration(building), gameController);

    public bool IsReady(Building building) => GetTimeRemaining(building) < 0;

    public bool HasNews(SettlementNews news)
    {
        foreach (var building in activeBuildings)
            if (GetNews(building) == news)
                return true;
        return false;
    }

    /// <summary>
    /// Starts the wait anew and answers what there is to grant. None before its time, and none at the well for a player who
    /// lacks nothing.
    /// </summary>
    public Bundle? TryCollect(POI poi)
    {
        if (poi.building is not { } building || !Owns(building) || !IsReady(building))
            return null;
        var entries = building.Kind == BuildingId.HealingWell ? DrawWater() : Harvest(poi);
        if (entries.Count == 0)
            return null;
        RestartTimer(building);
        return Bundle.Of(entries);
    }

    public void RestartTimer(Building building)
    {
        building.lastClaim = TimeUtil.GetServerUnixTime(gameController);
        gameController.Save(async: true);
    }

    /// <summary>Who lives in a spawn pit or stands on a guard tower.</summary>
    public EnemyConfig? GetCreature(Building building) =>
        building.Kind is BuildingId.SpawnPit or BuildingId.DefendTower
            ? gameController.enemyController.GetEnemyConfig((EnemyId)building.targetId)
            : null;

    public int GetRushPrice(Building pit)
    {
        double share = Math.Clamp((double)GetTimeRemaining(pit) / GetResourceGenerationDuration(pit), 0, 1);
        return (int)Math.Ceiling(share * RushGemsPerQuality * ((int)(GetCreature(pit)?.enemyQuality ?? default) + 1));
    }

    /// <summary>The pit's wait goes on as it was.</summary>
    public void PutInPit(Building pit, int enemyId)
    {
        pit.targetId = enemyId;
        gameController.Save(async: true);
    }

    public void EndRest(Building pit)
    {
        pit.lastClaim = 0;
        gameController.Save(async: true);
    }

    public void PutOnGuard(Building tower, int enemyId)
    {
        tower.targetId = enemyId;
        RefreshGuardFlag();
        RestartTimer(tower);
    }

    /// <summary>Below 1 once the guard's points are due.</summary>
    public long GetGuardTimeRemaining(Building tower) =>
        TimeUtil.GetTimeRemaining(tower.lastClaim + TimeUtil.SecondsPerDay, gameController);

    public static int GetClaimableCompanionPoints(Building tower) => (tower.level + 1) / 2;

    public Bundle? TryClaimGuardPoints(Building tower)
    {
        if (!Owns(tower) || GetCreature(tower) == null || GetGuardTimeRemaining(tower) >= 1)
            return null;
        RestartTimer(tower);
        return Bundle.Of(BundleEntry.Of(ObjectType.COMPANION, tower.targetId, GetClaimableCompanionPoints(tower)));
    }

    private SettlementNews? GetNews(Building building) =>
        building.Kind switch
        {
            BuildingId.TownHall when GetUpgradeState(building) is UpgradeState.NeedsMaterials or UpgradeState.Possible =>
                SettlementNews.Upgrade,
            BuildingId.SpinWheel when gameController.fortuneWheelController.IsDailySpinAvailable(building.level) => SettlementNews.Wheel,
            BuildingId.HealingWell when IsReady(building) => SettlementNews.Health,
            BuildingId.SpawnPit when IsReady(building) => SettlementNews.SpawnPit,
            (>= BuildingId.WaterSpot and <= BuildingId.LumberField) or BuildingId.HuntingCabin when IsReady(building) =>
                SettlementNews.Resources,
            _ => null,
        };

    private List<BundleEntry> DrawWater()
    {
        var missing = gameController.mapController.GetMissingHealthAndMana();
        if (missing.Count > 0)
        {
            gameController.monthlyChallengesController.OnHealthFountainUsed();
            gameController.azureController.OnHealthFountainUsed();
        }
        return missing;
    }

    /// <summary>What the companion finds comes singly.</summary>
    private static List<BundleEntry> Harvest(POI poi)
    {
        var found = poi.GetItemRewardItemIds(out int companionItems);
        return
        [
            .. found.Select(
                (id, i) =>
                    BundleEntry.Of(ObjectType.ITEM, (int)id, i < found.Count - companionItems ? RandomUtil.Range(1, MostOfAFind + 1) : 1)
            ),
        ];
    }
}

/// <summary>What may wait for the player in the settlement.</summary>
public enum SettlementNews
{
    Wheel,
    Resources,
    Health,
    Upgrade,
    SpawnPit,
}
