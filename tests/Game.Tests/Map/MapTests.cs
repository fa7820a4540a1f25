using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class MapTests : GameFixture
{
    private const int FirstRow = 11292; // a multiple of twelve

    [TearDown]
    public void End() => GameController.loadMode = GameController.LoadMode.Default;

    [Test]
    public void RegionsRunInBandsOfThreeRowsWithBordersOnTheGrass()
    {
        var map = Hub.mapController;
        const MapTheme grass = MapTheme.UpperworldGrass,
            snow = MapTheme.UpperworldSnow,
            desert = MapTheme.UpperworldDesert;
        (MapTheme, MapTileEdge)[] rows =
        [
            (grass, MapTileEdge.None),
            (grass, MapTileEdge.None),
            (grass, MapTileEdge.BottomSnow),
            (snow, 0),
            (snow, 0),
            (snow, 0),
            (grass, MapTileEdge.TopSnow),
            (grass, 0),
            (grass, MapTileEdge.BottomDesert),
            (desert, 0),
            (desert, 0),
            (desert, 0),
            (grass, MapTileEdge.TopDesert),
        ];
        Assert.That(Enumerable.Range(0, rows.Length).Select(row => (map.GetThemeForTile(row), map.GetEdgeForTile(row))), Is.EqualTo(rows));
    }

    [Test]
    public void TilesComeAndGoWithThePlayer()
    {
        var map = game.LoadMap();
        var home = map.GetMapTileForCoord(TestGame.Meadow)!;
        Assert.That(map.activeTiles, Has.Count.EqualTo(9).And.All.Matches<MapTile>(tile => tile!.spawnedAllPois));
        Assert.That(home.regionTower!.towerInfo.id, Is.EqualTo("17612-11299"));

        game.GoTo(new Vector3(3 * home.goTile.Size, 0, 0));
        Assert.That(home.IsDestroyed && home.spawnedPOIs.Count == 0);
        Assert.That(map.activeTiles.Select(tile => tile.goTile.Address.X).Distinct(), Is.EquivalentTo(new[] { 17614, 17615, 17616 }));
    }

    [Test]
    public void ATileThatFailsGetsNothingAndCostsNoOther()
    {
        var map = game.LoadMap(tiles: new WithAHole(8805, 5649));
        Assert.That(map.goMap.tiles.Count(tile => tile.Status == TileStatus.Error), Is.EqualTo(2));
        Assert.That(map.activeTiles, Has.Count.EqualTo(7));
    }

    [Test]
    public void TheUnderworldCoversEveryRegionAndTheWayBackRestoresThem()
    {
        var map = game.LoadMap(Coordinates.OfTile(17612, FirstRow + 2));
        var above = Looks();
        Assert.That(
            above,
            Has.Exactly(3)
                .EqualTo((LandTheme.Grassland, LandTheme.Snow, true))
                .And.Exactly(3)
                .EqualTo((LandTheme.Snow, (LandTheme?)null, false))
        );

        map.SwitchWorld();
        Assert.That(Looks(), Has.All.EqualTo((LandTheme.Underworld, (LandTheme?)null, false)));
        Assert.That(
            map.spawnedSmallDecorations.Values.Select(placed => placed.Thing.Name).Distinct(),
            Is.Not.Empty.And.SubsetOf(map.GetActiveWorldThemeConfig().smallDecorations)
        );
        Assert.That(map.GetSaveData().darkTheme);

        map.SwitchWorld();
        Assert.That(Looks(), Is.EqualTo(above));

        List<(LandTheme, LandTheme?, bool)> Looks() =>
            map.activeTiles.ConvertAll(tile => (tile.goTile.Theme, tile.goTile.Spill?.Theme, tile.edgePieces.Count > 0));
    }

    [Test]
    public void LowDetailHidesLayersButNeverBringsBackADisabledOne()
    {
        var map = Hub.mapController;
        map.goMap.layers.Single(layer => layer.name == "Landuse").disabled = true;
        map.LoadSaveGame(new() { lowDetailMap = true });
        Assert.That(map.goMap.ShownLayers, Is.EqualTo(Layers.Water | Layers.Roads));

        map.LoadSaveGame(new());
        Assert.That(map.goMap.ShownLayers, Is.EqualTo(Layers.Water | Layers.Roads | Layers.Buildings));
    }

    [Test]
    public void TheDecorationSwitchThinsOutTheLoadedTiles()
    {
        var tile = game.LoadMap().activeTiles[0];
        game.Play(.6);
        int dense = tile.spawnedDecorationPOIs.Count;
        game.Click(game.gameController.navigationController.Present<QualitySettingsVC>().decorationToggle);
        game.Play(.6);
        Assert.That(tile.spawnedDecorationPOIs.Count, Is.InRange(1, dense / 2));
    }

    [Test]
    public void DecorationsKeepOffRoadsHousesAndPointsAndChangeWithTheDay()
    {
        var map = game.LoadMap(new Coordinates(48.66406, 13.49250), new BuiltInWorld(7));
        game.Play(.6);
        foreach (var tile in map.activeTiles)
        foreach (var decoration in tile.spawnedDecorationPOIs.Select(decoration => decoration.Model))
        {
            var surface = tile.goTile.SurfaceAt(decoration.Place);
            Assert.That(surface, Is.AnyOf(LandSurface.None, LandSurface.RoadEdge, LandSurface.Water));
            Assert.That(tile.themeConfig.waterDecorations.Contains(decoration.Thing.Name), Is.EqualTo(surface == LandSurface.Water));
            Assert.That(tile.spawnedPOIs.Min(poi => Vector3.Distance(poi.position, decoration.Place)), Is.AtLeast(15));
        }
        Assert.That(
            map.spawnedSmallDecorations.Values.Select(grass => map.goMap.TileAt(grass.Place)!.SurfaceAt(grass.Place)),
            Is.Not.Empty.And.All.AnyOf(LandSurface.None, LandSurface.RoadEdge, LandSurface.WaterEdge)
        );

        var first = map.activeTiles[0];
        var today = first.GetSelectedDecorationLocations();
        Assert.That(
            today,
            Is.Not.Empty.And.EqualTo(
                first.spawnedDecorationPOIs.Select(decoration =>
                    (decoration.Model.Place, first.goTile.SurfaceAt(decoration.Model.Place) == LandSurface.Water)
                )
            )
        );
        game.PassDays(1);
        Assert.That(first.GetSelectedDecorationLocations().Intersect(today), Is.Empty);

        map.lowMapGraphics = true;
        map.UpdateSpawnedGrass();
        Assert.That(map.spawnedSmallDecorations, Is.Empty);
        Assert.That(first.GetSelectedDecorationLocations(), Has.Count.LessThan(today.Count / 2));
    }

    [Test]
    public void ATreeMakesRoomForAWatchTower()
    {
        var tile = game.LoadMap().GetMapTileForCoord(TestGame.Meadow)!;
        game.Play(.6);
        var tree = tile.spawnedDecorationPOIs[0].Model.Place;

        game.Raise(BuildingId.WatchTower, east: tree.X, north: tree.Z);

        Assert.That(tile.spawnedDecorationPOIs.Min(decoration => Vector3.Distance(decoration.Model.Place, tree)), Is.AtLeast(14.9));
    }

    [TestCase(30, 2, false, false, false, TestName = "No decoration hides a hero who is still being made")]
    [TestCase(140, 1, true, true, true, TestName = "Near decorations are all shown")]
    [TestCase(200, 2, false, true, true, TestName = "Far away even decorations stay")]
    [TestCase(200, 1, false, true, false, TestName = "Far away odd decorations drop out")]
    [TestCase(200, 2, true, true, false, TestName = "Low graphics show no far decorations")]
    public void DecorationsThinOutWithDistance(float distance, int id, bool lowGraphics, bool hasHero, bool isShown) =>
        Assert.That(
            new DecorationPOI(id, Figures.Things.Find("Oak"), new(distance, 0, 0)).IsShown(default, lowGraphics, hasHero),
            Is.EqualTo(isShown)
        );

    [Test]
    public void GuildPortalsToldBeforeTheLandAppearWithIt()
    {
        Hub.mapController.UpdateGuildPortals([new GuildPortal { lat = 1, lon = 2 }]);
        Hub.mapController.UpdateGuildPortals([
            new GuildPortal { lat = TestGame.Meadow.latitude + 0.0005, lon = TestGame.Meadow.longitude },
        ]);
        var portal = game.LoadMap().ComposePicture().Things.Single(placed => placed.Thing.Name == "Guild portal");
        Assert.That(Vector3.Distance(portal.Place, new(0, 0, 55.7f + 9)), Is.LessThan(.2), "before it, travellers arrive");
    }

    [Test]
    public void TheFogOpensWithTheSightAndOnlyItsOwnUnitEndsIt()
    {
        var fog = game.LoadMap().fowScript;
        Hub.skillController.cachedInteractionRange = 60;
        game.Scene.Step();
        Assert.That((fog.Mist.ClearRadius, fog.Mist.Depth), Is.EqualTo((MathF.Sqrt(60 * 75), 140)));

        GameController.loadMode = GameController.LoadMode.GuildPortal;
        var traveller = Hub.mapNode.Add(new FowUnit(Hub));
        Hub.mapController.UpdatePlayerModel();
        game.Scene.Step();
        Assert.That(fog.avatarFowUnit, Is.SameAs(traveller));
        Assert.That(fog.Mist.Depth, Is.EqualTo(125 + 0.2f * (75 + 4.5f * 75)).Within(.01));
    }

    [Test]
    public void WhoBuildsATowerStandsBeforeItAndNotInIt()
    {
        var map = game.LoadMap();
        Assert.That(WhereTheHeroIsSeen(), Is.EqualTo(map.avatar.Position));

        Hub.buildController.Build((int)BuildingId.WatchTower);
        Assert.That(Vector3.Distance(WhereTheHeroIsSeen(), map.avatar.Position), Is.GreaterThan(5));

        Vector3 WhereTheHeroIsSeen()
        {
            for (int frame = 0; frame < 40; frame++)
            {
                game.Scene.Step();
                map.ComposePicture();
            }
            return map.Points.StepOutOfModels(map.avatar.Position);
        }
    }

    [Test]
    public void ChangingTheWorldInASettlementDoublesNothing()
    {
        GameController.loadMode = GameController.LoadMode.Settlement;
        GameController.loadLocation = TestGame.Meadow;
        var map = game.LoadMap();
        var home = map.GetMapTileForCoord(TestGame.Meadow)!;
        home.AddPOI(default);
        map.SwitchWorld();

        Assert.That(home.spawnedPOIs, Is.Empty);
        Assert.That(home.settlementTrees, Has.Count.EqualTo(72 + 36));
        Assert.That(map.Node.FindAll<FowUnit>(), Has.Count.EqualTo(1));
        Assert.That(map.activeTiles.Select(tile => tile.regionTower), Has.All.Null);
    }

    [TestCase("""{ "tiles": "https://tiles.example/{z}/{x}/{y}" }""", typeof(ServiceTiles))]
    [TestCase("""{ "tiles": "http://tiles.example/{z}/{x}/{y}" }""", typeof(BuiltInWorld))]
    [TestCase("""{ "tiles": "missing.mbtiles" }""", typeof(BuiltInWorld))]
    [TestCase("""{ "tiles": """, typeof(BuiltInWorld))]
    public void SettingsThatCannotServeLeaveTheBuiltInWorld(string settings, Type source)
    {
        string folder = game.Host.DataFolder;
        File.WriteAllText(Path.Combine(folder, "map.json"), settings);
        Assert.That(MapSettings.Load(folder).OpenTiles(folder), Is.InstanceOf(source));
    }

    private sealed class WithAHole(int holeX, int holeY) : ITileSource
    {
        public string Attribution => "";

        public Task<VectorTile> Read(int x, int y) =>
            (x, y) == (holeX, holeY) ? throw new IOException("no connection") : Task.FromResult(VectorTile.Empty);
    }
}
