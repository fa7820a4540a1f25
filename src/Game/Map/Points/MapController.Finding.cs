namespace Vornhollow.Game;

// Questions about the points of all loaded tiles: which is the nearest of a kind, and who stands there now.
public partial class MapController
{
    private const int SearchDistance = 2000,
        SearchAmount = 500;

    public List<POI> GetAllPOIs() => [.. activeTiles.SelectMany(tile => tile.spawnedPOIs)];

    /// <summary>Points with their squared distance over the ground, nearest first.</summary>
    public IEnumerable<(POI Poi, float DistanceSqr)> GetAllInRangePOIs(int limitDistance, int limitAmount)
    {
        var player = avatar.Position;
        return GetAllPOIs()
            .Select(poi => (Poi: poi, DistanceSqr: ((poi.position - player) with { Y = 0 }).LengthSquared()))
            .Where(found => found.DistanceSqr < (float)limitDistance * limitDistance)
            .OrderBy(found => found.DistanceSqr)
            .Take(limitAmount);
    }

    public POI? FindClosestEnemyPOI(EnemyConfig? enemyConfig, bool searchForRescue) =>
        FindClosest(poi => poi.IsEnemyPOI(enemyConfig, searchForRescue));

    public POI? FindClosestRescuePOI() => FindClosest(poi => poi.poiType == PoiType.Rescue);

    public POI? FindClosestEnemyQualityPOI(EnemyQuality enemyQuality) => FindClosest(poi => poi.IsEnemyQualityPOI(enemyQuality));

    public POI? FindClosestDungeonPOI() => darkTheme ? null : FindClosest(poi => poi.IsDungeonPOI());

    public POI? FindClosestCryptPOI() => darkTheme ? FindClosest(poi => poi.IsDungeonPOI()) : null;

    public POI? FindClosestShipPOI() => darkTheme ? null : FindClosest(poi => poi.IsShipPOI());

    public POI? FindClosestEnemyPvpPOI() => darkTheme ? null : FindClosest(poi => poi.IsEnemyPvpPOI());

    public POI? FindClosestGuildCampPOI() => darkTheme ? null : FindClosest(poi => poi.IsGuildCampPOI());

    public POI? FindClosestCavePOI() => FindClosest(poi => poi.IsCavePOI());

    public POI? FindClosestItemPOI(Item? itemTemplate) => FindClosest(poi => poi.IsItemPOI(itemTemplate));

    public POI? FindClosestNpcPOI(int npcId) => FindClosest(poi => poi.IsNpcPOI(npcId));

    public POI? FindClosestInteractionPOI(InteractionId interactionId) => FindClosest(poi => poi.IsInteractionPOI(interactionId));

    public POI? FindClosestTraderPOI() => FindClosest(poi => poi.IsTraderPOI());

    public POI? FindClosestSettlementPOI() => FindClosest(poi => poi.IsSettlementPOI());

    public POI? FindClosestTavernPOI() => FindClosest(poi => poi.IsTavernPOI());

    public POI? FindClosestTreasureMapPOI() => FindClosest(poi => poi.IsTreasureMapTargetPOI(), ignoreCooldown: true);

    public POI? FindClosestHuntingChallengePOI() => FindClosest(poi => poi.IsHuntingChallengeTargetPOI(), ignoreCooldown: true);

    public POI? FindClosestHealingPOI() => FindClosest(poi => poi.IsHealingPOI());

    public POI? FindClosestFishingPOI() => FindClosest(poi => poi.IsFishingPOI());

    public POI? FindClosestChestPOI() => FindClosest(poi => poi.IsChestPOI());

    public POI? FindClosestForestPOI() => FindClosest(poi => poi.IsForestPOI());

    public POI? FindClosestMiningPOI() => FindClosest(poi => poi.IsMiningPOI());

    public POI? FindClosestNaturalPOI() => FindClosest(poi => poi.IsNaturalPOI());

    public POI? FindClosestHuntingPOI() => FindClosest(poi => poi.IsHuntingPOI());

    public void UpdateInteractionPois()
    {
        foreach (var poi in activeTiles.SelectMany(tile => tile.FindInteractionPOIs()))
            poi.UpdateInteraction();
    }

    public void UpdateNpcPois()
    {
        foreach (var poi in activeTiles.SelectMany(tile => tile.FindNpcPOIs(includeWaitingForCooldown: true)))
            poi.UpdateNpc();
    }

    public List<Building> GetAllSettlementBuildings() => [.. activeTiles.SelectMany(tile => tile.GetAllSettlementBuildings())];

    public void RemoveBuilding(int uniqueBuildingId)
    {
        foreach (var tile in activeTiles)
            tile.RemoveBuilding(uniqueBuildingId);
    }

    private POI? FindClosest(Func<POI, bool> matches, bool ignoreCooldown = false) =>
        GetAllInRangePOIs(SearchDistance, SearchAmount)
            .Select(found => found.Poi)
            .FirstOrDefault(poi => matches(poi) && (ignoreCooldown || !HasActivePoiCooldown(poi.poiId)));
}
