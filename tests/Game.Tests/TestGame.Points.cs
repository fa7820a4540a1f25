namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>A point of this type so far east of the hero, on a tile if the map is loaded.</summary>
    public POI PutPoint(PoiType type, float distance = 10, int poiId = 4711)
    {
        var map = gameController.mapController;
        var tile = map.activeTiles.Find(tile => tile.goTile.Holds(map.avatar.Position));
        var position = map.avatar.Position + Vector3.UnitX * distance;
        var poi = tile?.AddPOI(position) ?? new POI { position = position };
        poi.Setup(gameController, tile, poiId, type, PoiKind.Of(type)?.GetModel());
        return poi;
    }

    /// <summary>The map, without the day's points.</summary>
    public MapController LoadEmptyMap()
    {
        var map = LoadMap();
        foreach (var tile in map.activeTiles)
            tile.RemovePOIs();
        return map;
    }
}
