namespace Vornhollow.Game;

// Finding the nearest point that holds the species, and noticing when it holds it no more.
public partial class CreatureTrackingController
{
    private const float SecondsBetweenSearches = .5f;

    private MapTile? targetTile;
    private float searchDelay;

    /// <summary>The point that the player is led to.</summary>
    public POI? Target { get; private set; }

    /// <summary>Over all loaded tiles of the shown world; of two at the same distance the first.</summary>
    public POI? FindClosest()
    {
        var (map, species) = (game.mapController, Species);
        POI? closest = null;
        float leastDistanceSqr = float.PositiveInfinity;
        targetTile = null;
        foreach (var tile in map.activeTiles)
        {
            if (tile.darkTheme != map.darkTheme)
                continue;
            foreach (var poi in tile.spawnedPOIs)
            {
                float distanceSqr = ((poi.position - map.avatar.Position) with { Y = 0 }).LengthSquared();
                if (distanceSqr >= leastDistanceSqr || !Matches(poi, species))
                    continue;
                closest = poi;
                targetTile = tile;
                leastDistanceSqr = distanceSqr;
            }
        }
        return closest;
    }

    private void SearchWhenDue(float seconds)
    {
        searchDelay -= seconds;
        if (searchDelay > 0)
            return;
        Target = FindClosest();
        searchDelay = SecondsBetweenSearches;
    }

    private void InvalidateTarget()
    {
        Target = null;
        targetTile = null;
        wasGuiding = false;
        searchDelay = 0;
    }

    private bool MapReady() =>
        game.mapNode.Active
        && game.mapController.Node.Active
        && game.mapController.avatar.Node.Active
        && !game.IsLoading
        && !game.hudVC.simpleLoadingScreenVc.Active
        && !game.hudVC.fadeTransition.transitioning;

    /// <summary>A point notices its own cooldown only now and then, so the map is asked.</summary>
    private bool Matches(POI poi, EnemyConfig? species) =>
        poi.IsEnemyPOI(species, searchForRescue: false, ignoreCachedCooldown: true, Session.appearanceId)
        && !game.mapController.HasActivePoiCooldown(poi.poiId);

    private bool Valid(POI poi, MapTile? tile, EnemyConfig? species) =>
        tile != null
        && tile.darkTheme == game.mapController.darkTheme
        && game.mapController.activeTiles.Contains(tile)
        && tile.spawnedPOIs.Contains(poi)
        && Matches(poi, species);
}
