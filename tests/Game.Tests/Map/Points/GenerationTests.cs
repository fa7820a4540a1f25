using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class GenerationTests
{
    private const int Diagonal = 17612 + 11299;

    [Test]
    public void SlotsLieWhereEveryOtherPlayerHasThem()
    {
        using var game = new TestGame();
        var tile = HomeTile(game);
        var slots = tile.GetSelectedPoiLocations().ConvertAll(slot => slot - tile.goTile.Position);

        // Worked out apart from the game, with a generator of its own.
        Assert.That(slots, Has.Count.EqualTo(214));
        Assert.That(
            new[] { slots[0].X, slots[0].Z, slots[1].X, slots[1].Z, slots[^1].X, slots[^1].Z },
            Is.EqualTo(new[] { -208.12f, -363.88f, 22.36f, 303.06f, -159.83f, -367.87f }).Within(0.02f)
        );
    }

    [Test]
    public void TwoPlayersMeetTheSamePointsOnOneDayAndOthersOnTheNext()
    {
        var (one, other, tomorrow) = (
            PointsOn("2026-05-14 12:00", luck: 1),
            PointsOn("2026-05-14 12:05", luck: 2),
            PointsOn("2026-05-15 12:00", luck: 1)
        );

        Assert.That(other, Is.EqualTo(one));
        Assert.That(tomorrow.Intersect(one).Count(), Is.LessThan(one.Count / 20));

        static List<string> PointsOn(string date, int luck)
        {
            using var game = new TestGame(date);
            RandomUtil.Seed(luck);
            return game.LoadMap().GetAllPOIs().Select(Describe).Order().ToList();
        }
    }

    [Test]
    public void ATileFilledWhileThePlayerWalksGetsAFewPointsAFrameAndTheSameOnes()
    {
        var world = new BuiltInWorld(seed: 7);
        using var game = new TestGame();
        var town = game.LoadMap(world.TownNear(TestGame.Meadow), world).GetMapTileForCoord(world.TownNear(TestGame.Meadow))!;
        var atOnce = town.spawnedPOIs.ConvertAll(Describe);

        town.UpdatePOIs();
        while (!town.spawnedAllPois)
        {
            int before = town.spawnedPOIs.Count;
            new MTRandom().Next(); // somebody else draws between two frames
            game.Scene.Step();
            Assert.That(town.spawnedPOIs.Count - before, Is.LessThan(atOnce.Count / 10));
        }
        Assert.That(town.spawnedPOIs.ConvertAll(Describe), Is.EqualTo(atOnce));
    }

    [TestCase(
        "2026-05-14",
        false,
        true,
        "0 Trader, 1 BossBattle, 3 Chest, 14 Enemy, 16 Enemy, 18 Rescue, 25 EnemySettlement, 125 EnemyPVP",
        TestName = "The upper world's table"
    )]
    [TestCase("2026-05-14", false, false, "1 Enemy, 12 Enemy, 25 Enemy, 125 Enemy", TestName = "What is switched off becomes a creature")]
    [TestCase(
        "2026-05-14",
        true,
        true,
        "0 Enemy, 5 Chest, 10 Energy, 18 Enemy, 30 Dungeon, 31 Cave",
        TestName = "The underworld has no traders and no rescues"
    )]
    [TestCase(
        "2026-04-05",
        false,
        true,
        "16 LiveEventHealBuilding, 201 LiveEventHealBuilding",
        TestName = "An event puts up its own point"
    )]
    [TestCase("2024-05-05", false, true, "14 Rescue, 16 Enemy, 81 Enemy", TestName = "In a rescue week every even slot holds a captive")]
    public void TheSlotDecidesTheType(string date, bool darkTheme, bool features, string expected)
    {
        using var game = new TestGame(date);
        var config = game.gameController.configController;
        config.featureBossesEnabled = config.featureSettlementsEnabled = config.featurePvpEnemyEnabled = features;
        game.gameController.mapController.darkTheme = darkTheme;
        var points = HomeTile(game).spawnedPOIs;

        foreach (
            var (slot, type) in expected
                .Split(", ")
                .Select(pair => (int.Parse(pair.Split(' ')[0]), Enum.Parse<PoiType>(pair.Split(' ')[1])))
        )
            Assert.That(
                (points[slot].poiId, points[slot].poiType),
                Is.EqualTo((int.Parse($"{Diagonal + (darkTheme ? 0 : 100)}{slot}"), type))
            );
    }

    [Test]
    public void AnEventPointThatCannotBePlacedBecomesACreature()
    {
        using var game = new TestGame("2026-04-05");
        game.gameController.liveEventsController.GetCurrentLiveEvent()!.upperworldPoiType = PoiType.SettlementHouse;

        Assert.That(HomeTile(game).spawnedPOIs[16].enemyConfig, Is.Not.Null);
    }

    [Test]
    public void InATownPointsStandClearOfHousesAndOnlyWaterKindsInTheRiver()
    {
        var world = new BuiltInWorld(seed: 7);
        using var game = new TestGame();
        var map = game.LoadMap(world.TownNear(TestGame.Meadow), world);
        var afloat = map.GetAllPOIs().FindAll(poi => poi.mapTile!.IsPointAboveWater(poi.position));

        Assert.That(
            map.activeTiles.SelectMany(tile => tile.GetSelectedPoiLocations().Where(slot => tile.GetRoomAround(slot) < 0)),
            Is.Not.Empty
        );
        Assert.That(map.GetAllPOIs().Except(afloat).Where(poi => poi.mapTile!.GetRoomAround(poi.position) < 2), Is.Empty);
        Assert.That(
            afloat.Select(poi => poi.poiType).Distinct(),
            Is.Not.Empty.And.SubsetOf(new[] { PoiType.WaterResource, PoiType.Ship, PoiType.Enemy })
        );
        Assert.That(afloat.Where(poi => poi.enemyConfig is { isWaterCreature: false }), Is.Empty);
    }

    [TestCase(GameController.LoadMode.Default, false, "WatchTower Settlement")]
    [TestCase(GameController.LoadMode.Default, true, "WatchTower")]
    [TestCase(GameController.LoadMode.Settlement, false, "TownHall House House")]
    [TestCase(GameController.LoadMode.EnemySettlement, false, "TownHall House")]
    public void BuildingsStandWhereTheyBelong(GameController.LoadMode mode, bool darkTheme, string expected)
    {
        using var game = new TestGame();
        var (lat, lon) = TestGame.Meadow;
        var saved = new BuildControllerSaveData
        {
            // The second house stands on the first, and nobody knows building 77.
            buildings =
            [
                .. new[] { (4, 0), (6, 1), (9, 2), (7, 3), (7, 3), (77, 4) }.Select(b => new BuildingSaveData
                {
                    buildingId = b.Item1,
                    level = 1,
                    lat = lat + b.Item2 * 3e-4,
                    lon = lon,
                }),
            ],
        };
        game.gameController.buildController.LoadSaveGame(saved);
        game.gameController.mapController.darkTheme = darkTheme;
        GameController.loadMode = mode;
        GameController.loadLocation = TestGame.Meadow;
        GameController.loadPoi = new POI { settlementsInfoSaveData = new() { data = saved } };
        try
        {
            var map = game.LoadMap();
            map.activeTiles.ForEach(tile => tile.UpdatePOIs());
            game.Scene.StepUntil(() => map.activeTiles.TrueForAll(tile => tile.spawnedAllPois));
            Assert.That(string.Join(' ', map.GetAllSettlementBuildings().Select(building => building.Kind)), Is.EqualTo(expected));
            Assert.That(map.GetAllPOIs().Exists(poi => poi.IsCreature), Is.EqualTo(mode == GameController.LoadMode.Default));
        }
        finally
        {
            GameController.loadMode = GameController.LoadMode.Default;
            GameController.loadPoi = null;
        }
    }

    private static string Describe(POI poi) =>
        $"{poi.poiId} {poi.poiType} {poi.position} {poi.modelResPath} {poi.enemyConfig?.id} {poi.level} {poi.enemyVariant} {poi.npcConfig?.id}";

    private static MapTile HomeTile(TestGame game) => game.LoadMap().GetMapTileForCoord(TestGame.Meadow)!;
}
