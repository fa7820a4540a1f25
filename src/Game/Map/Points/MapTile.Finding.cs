namespace Vornhollow.Game;

// Questions about the points of this tile alone.
public partial class MapTile
{
    private const float CloseBySqr = 250;

    public bool IsPOICloseBy(Vector3 position) => spawnedPOIs.Exists(poi => Vector3.DistanceSquared(poi.position, position) < CloseBySqr);

    public List<POI> FindAllEnemyPOIs(bool includeRegular, bool includeRescues, bool includeDungeons, bool ignoreCooldown) =>
        spawnedPOIs.FindAll(poi => poi.IsEnemyPOI(includeRegular, includeRescues, includeDungeons, ignoreCooldown));

    public List<POI> FindEnemyPOIs(EnemyConfig? enemyConfig, bool searchForRescue) =>
        spawnedPOIs.FindAll(poi => poi.IsEnemyPOI(enemyConfig, searchForRescue));

    public List<POI> FindDungeonPOIs() => spawnedPOIs.FindAll(poi => poi.IsDungeonPOI());

    public List<POI> FindItemPOIs(Item? itemTemplate) => spawnedPOIs.FindAll(poi => poi.IsItemPOI(itemTemplate));

    public List<POI> FindNpcPOIs(bool includeWaitingForCooldown) => spawnedPOIs.FindAll(poi => poi.IsNpcPOI(includeWaitingForCooldown));

    public List<POI> FindNpcPOIs(int npcId) => spawnedPOIs.FindAll(poi => poi.IsNpcPOI(npcId));

    public List<POI> FindInteractionPOIs() => spawnedPOIs.FindAll(poi => poi.IsInteractionPOI());

    public List<POI> FindInteractionPOIs(InteractionId interactionId) => spawnedPOIs.FindAll(poi => poi.IsInteractionPOI(interactionId));

    public List<Building> GetAllSettlementBuildings() => [.. spawnedPOIs.Select(poi => poi.building).OfType<Building>()];

    public void RemoveBuilding(int uniqueBuildingId) => spawnedPOIs.RemoveAll(poi => poi.building?.uniqueId == uniqueBuildingId);
}
