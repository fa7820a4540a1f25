namespace Vornhollow.Game;

// How far the player sees and reaches, and the one pass a frame in which the points learn of it.
public partial class MapController
{
    public PointsView Points => field ??= new PointsView(this);

    /// <summary>A traveller sees and reaches as far as the tower or portal allows; none for a player on foot.</summary>
    private static int? TravelRange =>
        GameController.loadMode switch
        {
            GameController.LoadMode.Portal => WatchTowerVC.GetViewingDistance(GameController.loadBuilding),
            GameController.LoadMode.GuildPortal => WatchTowerVC.GetGuildPortalViewingDistance(),
            _ => null,
        };

    public bool IsInReach(POI poi) => IsInSettlement || Vector3.DistanceSquared(avatar.Position, poi.position) < GetReach() * GetReach();

    public void RefreshPOIs()
    {
        var skills = gameController.skillController;
        int modelRange =
            IsInSettlement ? 2 * gameController.buildController.settlementRange
            : GameController.loadMode == GameController.LoadMode.RegionTower ? WatchTowerVC.GetRegionTowerViewingDistance()
            : TravelRange ?? skills.cachedInteractionRange;
        var sight = new PoiSight(avatar.Position, TravelRange ?? skills.GetEnemyVisibleRange(), modelRange);

        double now = Scene.Clock.RealTime;
        foreach (var tile in activeTiles)
        foreach (var poi in tile.spawnedPOIs)
            poi.Refresh(sight, now);
    }
}
