using System.Numerics;
using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class PlacingTests
{
    private const ItemId Planks = ItemId.BuildingResourceWoodenPlanks;

    [TestCase(25, false)]
    [TestCase(25.01f, true)]
    [TestCase(199.9f, true)]
    [TestCase(200, false)]
    [TestCase(5000, false)]
    public void ASpotLiesBetweenTheNeighboursAndTheEdge(float east, bool isValid)
    {
        using var game = new TestGame();
        game.FoundSettlement();
        var placement = BeginHouse(game);
        Assert.That(placement.CanConfirm, Is.False);

        placement.MoveTo(new Vector3(east, 0, 0));

        Assert.That((placement.CanConfirm, placement.IsRefused), Is.EqualTo((isValid, !isValid)));
    }

    [Test]
    public void NoFlowerGrowsThroughAYard()
    {
        using var game = new TestGame();
        game.FoundSettlement();
        var map = game.gameController.mapController;
        var flower = map.spawnedSmallDecorations.Values.First(one => one.Place.Length() > 40);

        game.Raise(BuildingId.House, east: flower.Place.X, north: flower.Place.Z);
        map.UpdateSpawnedGrass();

        Assert.That(map.spawnedSmallDecorations.Values, Is.Not.Empty.And.No.Member(flower));
    }

    [Test]
    public void ALongPressSetsTheSpotOfTheCampfireThatEveryHeroCanPayFor()
    {
        using var game = new TestGame();
        game.FoundSettlement();
        var hub = game.gameController;
        game.Click(hub.hudVC.settlementBuildButton);
        var list = game.Top<BuildVC>();
        list.OnBuildButtonPressed(game.Shown<BuildCell>(list).First(cell => cell.buyButton.Enabled));
        var spot = new Vector3(-30, 0, 90);

        Press(game, hub.mapController.orbitCamera.ToScreen(spot)!.Value, seconds: 1);
        hub.hudVC.moveHudNode.OnMoveSliderValueUpdated(77.9f);
        game.Tap(Key.Enter);

        var built = game.PointOf(BuildingId.FoodCraftStation);
        Assert.That(Vector3.Distance(built.position, spot), Is.LessThan(.1));
        Assert.That(
            (built.building!.rot, hub.inventoryController.GetAmount(Planks), hub.statsController.GetStatAmountInt(StatType.BuildingsBuild)),
            Is.EqualTo((77, 0, 3))
        );
        Assert.That(
            hub.craftController.foodCraftTemplates[0].GetCraftableAmount(hub.inventoryController),
            Is.EqualTo(3),
            "his first meals"
        );
    }

    [TestCase(.1f, .5f, TestName = "A building put under the left column is shown beside it")]
    [TestCase(.95f, .8f, TestName = "A building put into the right corner is shown beside column and bar")]
    [TestCase(.5f, .6f, TestName = "Where no button lies the view stays")]
    public void WhatWasJustBuiltStandsFree(float across, float down)
    {
        using var game = new TestGame();
        game.FoundSettlement();
        game.Play(.4);
        var camera = game.gameController.mapController.orbitCamera;
        var pixel = camera.Screen * new Vector2(across, down);
        var placement = BeginHouse(game);
        placement.MoveTo(camera.GroundAt(pixel)!.Value);
        game.gameController.hudVC.moveHudNode.OnMoveConfirmButtonPressed();
        game.Play(2);

        var shown = camera.ToScreen(placement.Position)!.Value;
        Assert.That(shown.X / camera.Screen.X, Is.InRange(.25, .75));
        Assert.That(shown.Y / camera.Screen.Y, Is.InRange(.3, .82));
        Assert.That(Vector2.Distance(shown, pixel) < 1, Is.EqualTo(across == .5f));
    }

    [Test]
    public void NothingIsBuiltOrPaidAfterEscapeOrWhenTheMaterialsAreGone()
    {
        using var game = new TestGame();
        game.FoundSettlement();
        BeginHouse(game).MoveTo(new Vector3(50, 0, 0));
        game.Tap(Key.Escape);
        Assert.That((game.Settlement.placement, game.TopScreen), Is.EqualTo(((Placement?)null, (ViewController?)null)));

        BeginHouse(game).MoveTo(new Vector3(50, 0, 0));
        game.gameController.inventoryController.SubtractStackable(Planks, 7);
        game.gameController.hudVC.moveHudNode.OnMoveConfirmButtonPressed();

        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Hud/BuildErrorSwitchFailed")));
        Assert.That((game.Settlement.activeBuildings.Count, game.gameController.inventoryController.GetAmount(Planks)), Is.EqualTo((2, 3)));
    }

    [Test]
    public void AWatchTowerMovesForGemsAndBelongsToItsNewTile()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var tower = game.Raise(BuildingId.WatchTower);
        game.SetBalance(Currency.DiamondsId, 36);
        game.Click(game.Visit<WatchTowerVC>(tower).buildingPanel.moveButton);
        var placement = game.Settlement.placement!;

        placement.MoveTo(tower.position + new Vector3(601, 0, 0));
        Assert.That((placement.Cost, placement.TryConfirm()), Is.EqualTo((37, false)));
        placement.MoveTo(tower.position + new Vector3(599, 0, 0));
        game.gameController.hudVC.moveHudNode.OnMoveConfirmButtonPressed();

        var moved = game.PointOf(BuildingId.WatchTower);
        Assert.That(
            moved.mapTile,
            Is.Not.SameAs(tower.mapTile).And.SameAs(map.GetMapTileForCoord(new(tower.building!.lat, tower.building.lon)))
        );
        Assert.That(game.Balance(Currency.DiamondsId), Is.Zero);
        game.Play(.6);
        Assert.That(
            new[] { game.Settlement.IsLocationValidToBuild(moved.position), game.Settlement.IsLocationValidToBuild(tower.position) },
            Is.EqualTo(new[] { false, true })
        );
    }

    [Test]
    public void WhoFoundsItWhereSomethingStandsFindsItBesideThatEveryDay(
        [Values("house", "creature", "region tower", "region tower in a lake")] string obstacle
    )
    {
        using var game = new TestGame();
        var world = new BuiltInWorld(seed: 7);
        Coordinates start = obstacle == "region tower in a lake" ? Coordinates.OfTile(17623, 11301) : world.TownNear(TestGame.Meadow);
        var map = game.LoadMap(start, world);
        // Beside these the nearest free spot is another one every day.
        var home = obstacle switch
        {
            "house" => (from x in Enumerable.Range(-30, 60) from z in Enumerable.Range(-30, 60) select new Vector3(x, 0, z) * 4)
                .Where(spot => map.goMap.TileAt(spot)!.RoomAt(spot).W > 3)
                .ElementAt(30),
            "creature" => map.GetAllPOIs()
                .Where(poi => poi.IsCreature && poi.mapTile!.GetRoomAround(poi.position) > MapTile.LargeRoom)
                .ElementAt(15)
                .position,
            _ => map.GetMapTileForCoord(start)!.regionTower!.Position,
        };
        game.GoTo(home);
        game.gameController.buildController.BuildSettlement("-");

        Vector3? first = null;
        for (int day = 0; day < 5; day++)
        {
            map.activeTiles.ForEach(tile => tile.UpdatePOIs());
            game.Play(2);
            var settlement = game.PointOf(BuildingId.Settlement);
            first ??= settlement.position;
            Assert.That(settlement.position, Is.EqualTo(first), "it is no wanderer");
            Assert.That(settlement.mapTile!.GetRoomAround(settlement.position), Is.GreaterThan(MapTile.SmallRoom));
            Assert.That(Vector3.Distance(settlement.position, home), Is.LessThan(60));
            Assert.That(
                Vector3.Distance(settlement.position, settlement.mapTile.regionTower!.Position),
                Is.GreaterThan(RegionTowerMapModel.Radius)
            );
            Assert.That(
                map.GetAllPOIs().Where(poi => poi != settlement).Min(poi => Vector3.Distance(poi.position, settlement.position)),
                Is.GreaterThan(10)
            );
            game.PassDays(1);
        }

        game.Restart();
        game.LoadMap(start, world);
        Assert.That(Vector3.Distance(game.PointOf(BuildingId.Settlement).position, first!.Value), Is.LessThan(.01), "after a restart");
    }

    [Test]
    public void InATownTheSettlementStandsOnAClearingWhoseViewStaysWithinRange()
    {
        using var game = new TestGame();
        var world = new BuiltInWorld(seed: 7);
        var town = world.TownNear(TestGame.Meadow);
        game.LoadMap(town, world);
        var (housesBefore, roadsBefore) = (Count(LandSurface.Buildings, 0, 200), Count(LandSurface.Roads, 0, 200));

        game.FoundSettlement(town, world);

        var map = game.gameController.mapController;
        Assert.That(housesBefore, Is.Positive);
        Assert.That((Count(LandSurface.Buildings, 0, 200), Count(LandSurface.Roads, 0, 200)), Is.EqualTo((0, roadsBefore)));
        Assert.That(Count(LandSurface.Buildings, 260, 320), Is.Positive);
        Assert.That(map.goMap.tiles.SelectMany(tile => tile.FindTrees()).Min(tree => tree.Length()), Is.GreaterThan(200));

        game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.D, default, IsRepeat: false));
        game.Play(4);
        Assert.That(Vector3.Distance(map.orbitCamera.Focus, new Vector3(200, 0, 0)), Is.LessThan(.1));

        int Count(LandSurface surface, int nearest, int to) =>
            (
                from x in Enumerable.Range(-to / 4, to / 2)
                from z in Enumerable.Range(-to / 4, to / 2)
                let spot = new Vector3(x, 0, z) * 4
                where spot.Length() >= nearest && spot.Length() < to
                select game.gameController.mapController.goMap.TileAt(spot)!.SurfaceAt(spot, surface)
            ).Count(found => found == surface);
    }

    [TestCase(" delete ", true)]
    [TestCase("de", false)]
    public void OnlyTheRightWordDeletesTheSettlement(string typed, bool isDeleted)
    {
        using var game = new TestGame();
        game.FoundSettlement();
        game.PointOf(BuildingId.TownHall).building!.level = 2;
        game.Raise(BuildingId.WatchTower, east: -50);
        game.Settlement.PutOnGuard(game.Raise(BuildingId.DefendTower, level: 2).building!, enemyId: 0);
        game.gameController.mapController.activeTiles.ForEach(tile => tile.RemovePOIs());

        game.Click(game.gameController.hudVC.settlementDeleteButton);
        game.Top<GeneralDialogVC>().OnYesPressed();
        game.Top<TextFieldDialogVC>().inputField.Text = typed;
        game.Top<TextFieldDialogVC>().OnContinuePressed();
        game.FinishLoading();

        var (settlement, bag) = (game.Settlement, game.gameController.inventoryController);
        Assert.That(
            (settlement.HasSettlement, settlement.hasSettlementGuards, settlement.activeBuildings.Count, MapController.IsInSettlement),
            Is.EqualTo(isDeleted ? (false, false, 1, false) : (true, true, 4, true))
        );
        Assert.That(
            (bag.GetAmount(ItemId.BuildingResourceBricks), bag.GetAmount(ItemId.BuildingResourceLargeStones)),
            Is.EqualTo(isDeleted ? (15, 2) : (0, 0))
        );
    }

    private static Placement BeginHouse(TestGame game)
    {
        game.gameController.inventoryController.Add(Planks, 4);
        game.gameController.hudVC.SwitchToBuildMode(game.Settlement.GetBuildingConfig((int)BuildingId.House)!);
        return game.Settlement.placement!;
    }

    private static void Press(TestGame game, Vector2 pixel, double seconds)
    {
        game.Play(.4);
        game.Loop.Handle(new PointerPressed(game.Scene.Clock.RealTime, pixel, PointerButton.Left));
        game.Play(seconds);
        game.Loop.Handle(new PointerReleased(game.Scene.Clock.RealTime, pixel, PointerButton.Left));
        game.Play(.1);
    }
}
