namespace Vornhollow.Game;

// How far the player sees and reaches, and the one pass a frame in which the points learn of it.
public partial class MapController
{
    public PointsView Points => field ??= new PointsView(this);

    /// <summary>How far models are shown. At a region tower that is farther than the player reaches.</summary>
    private int ModelRange =>
        IsInSettlement ? 2 * GetSight()
        : GameController.loadMode == GameController.LoadMode.RegionTower ? WatchTowerVC.GetRegionTowerViewingDistance()
        : GetReach();

    /// <summary>How far the player reaches, in metres: as far as his skills, or the tower or portal that he stands at, allow.</summary>
    public int GetReach() =>
        GameController.loadMode switch
        {
            GameController.LoadMode.Portal => WatchTowerVC.GetViewingDistance(GameController.loadBuilding),
            GameController.LoadMode.GuildPortal => WatchTowerVC.GetGuildPortalViewingDistance(),
            _ => gameController.skillController.cachedInteractionRange,
        };

    /// <summary>How far the fog is lifted.</summary>
    public int GetSight() => IsInSettlement ? gameController.buildController.settlementRange : GetReach();

    public bool IsInReach(POI poi) => IsInSettlement || Vector3.DistanceSquared(avatar.Position, poi.position) < GetReach() * GetReach();

    public void RefreshPOIs()
    {
        var sight = new PoiSight(avatar.Position, GetReach(), ModelRange);
        double now = Scene.Clock.RealTime;
        foreach (var tile in activeTiles)
        foreach (var poi in tile.spawnedPOIs)
            poi.Refresh(sight, now);
    }
}
