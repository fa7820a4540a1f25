using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

/// <summary>The game on real map data (© OpenStreetMap contributors), which lies beside the repository and is no part of it.</summary>
public class RealTownTests
{
    private static readonly string folder = Path.GetFullPath(Content.PathOf("../../shared/data/tiles"));

    [TestCase("krems", 48.4085, 15.6010, "Ringstraße")]
    [TestCase("bayreuth", 50.0007, 11.5910, "straße")]
    [TestCase("monaco", 43.7350, 7.4210, "Rue Grimaldi")]
    public void ARealTownHasItsStreetsAndPlacesAndRoomForThePoints(string town, double latitude, double longitude, string street)
    {
        string path = Path.Combine(folder, town + ".mbtiles");
        if (!File.Exists(path))
            Assert.Ignore($"There is no map of {town} in {folder}");

        using var game = new TestGame();
        var map = game.LoadMap(new Coordinates(latitude, longitude), new FileTiles(path));
        Assert.That(map.activeTiles, Has.Count.EqualTo(9));
        Assert.That(map.goMap.tiles.SelectMany(tile => tile.Streets).Select(found => found.Name), Has.Some.Contains(street));
        Assert.That(map.goMap.tiles.SelectMany(tile => tile.Places).Select(place => place.Kind).Distinct().Count(), Is.GreaterThan(10));

        var ground = map.GetAllPOIs().ToLookup(poi => poi.mapTile!.goTile.SurfaceAt(poi.position));
        Assert.That(
            map.activeTiles.SelectMany(tile => tile.GetSelectedPoiLocations().Where(slot => tile.GetRoomAround(slot) < 0)),
            Is.Not.Empty,
            "slots in houses"
        );
        Assert.That(ground[LandSurface.Buildings].Where(poi => !poi.mapTile!.IsPointAboveWater(poi.position)), Is.Empty);
        Assert.That(
            ground[LandSurface.Water].Select(poi => poi.poiType).Distinct(),
            Is.Not.Empty.And.SubsetOf(new[] { PoiType.WaterResource, PoiType.Ship, PoiType.Enemy, PoiType.Exploration })
        );
        foreach (var tile in map.activeTiles)
        {
            Assert.That(tile.GetRoomAround(tile.regionTower!.Position), Is.GreaterThan(MapTile.LargeRoom), "around the tower");
            var places = tile.spawnedPOIs.TakeWhile(poi => poi.poiType == PoiType.Exploration).ToList();
            Assert.That(places, Has.Count.EqualTo(Math.Min(3, tile.goTile.Places.Count + tile.goTile.Streets.Count)));
            Assert.That(places.Select(place => tile.GetRoomAround(place.position)), Has.All.Positive, "outside the houses");
        }
    }
}
