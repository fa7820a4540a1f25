/*
 * Plays visits to a neighbour's settlement and raids on it through the screens a player would use.
 * PutNeighbour places the enemy settlement that every test here needs, choosing a cached one with
 * or without tower guards. A test then goes through the details screen or calls Visit on the
 * settlements controller. Starting a visit replaces the scene, so game.gameController has to be
 * read again after Arrive.
 */
namespace Vornhollow.Game.Tests;

public class RaidTests
{
    [Test]
    public void AVisitShowsOnlyTheTownHallWhoseRaidPaysOnceAndLetsGoOfTheOldScene()
    {
        using var game = new TestGame();
        game.LoadEmptyMap();
        game.Settlement.BuildSettlement("-");
        var neighbour = PutNeighbour(game, hasGuards: false);
        // Kept so that the scene after the visit can be compared with it by identity.
        var oldScene = game.gameController;

        game.Click(game.Visit<EnemySettlementDetailsVC>(neighbour).visitButton);
        game.Arrive();

        var (hub, visited) = (game.gameController, GameController.loadPoi!);
        Assert.That((visited.gameController, visited.mapTile), Is.EqualTo((hub, (MapTile?)null)));
        Assert.That(hub, Is.Not.SameAs(oldScene));
        Assert.That(hub.settlementsController.cachedSettlements, Has.Some.SameAs(visited.settlementsInfoSaveData));
        // Selecting any point but the town hall must open no screen, which the null TopScreen
        // after the loop confirms.
        foreach (var poi in hub.mapController.GetAllPOIs().Where(poi => poi.poiType != PoiType.SettlementTownHall))
        {
            hub.mapController.OnPOISelected(poi);
            game.Settlement.TearDown(poi.building!);
        }
        Assert.That((game.TopScreen, game.Settlement.activeBuildings.Count), Is.EqualTo(((ViewController?)null, 2)));

        var details = game.Visit<EnemySettlementDetailsVC>(game.PointOf(BuildingId.TownHall));
        Assert.That(details.visitButton.Active, Is.False);
        // Read before the raid, since the reward is checked as a gain and not as a fixed sum.
        int coins = game.Coins;
        game.Click(details.raidButton);
        Assert.That(game.Shown<RewardCell>(game.Top<RewardsVC>()).Count(cell => cell.itemFrame.Active), Is.GreaterThanOrEqualTo(1));
        Assert.That(game.Coins, Is.GreaterThan(coins));
        Assert.That(
            game.Shown<RewardCell>(game.TopScreen!).Select(cell => cell.nameText.Text),
            Has.Member(Texts.Get("Hud/RegionTowerPower"))
        );

        // Clears the reward screens so that the second raid starts from the HUD. It must end in
        // the refusal dialog, and the statistic staying at 1 shows that it was not counted.
        hub.navigationController.PopAllViewController();
        game.Click(hub.hudVC.enemySettlementRaidButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Settlement/SettlementRecentlyRaided")));
        Assert.That(hub.statsController.GetStatAmountInt(StatType.SettlementsRaided), Is.EqualTo(1));
    }

    [Test]
    public void GuardsAreOnlyFoughtWithAWeapon()
    {
        using var game = new TestGame();
        game.LoadEmptyMap();
        var (neighbour, bag) = (PutNeighbour(game, hasGuards: true), game.gameController.inventoryController);
        // With an empty bag there is no weapon, so the raid button leads to the warning instead of
        // a fight.
        bag.items.Clear();

        game.Click(game.Visit<EnemySettlementDetailsVC>(neighbour).raidButton);
        Assert.That(game.Top<GeneralDialogVC>().headerText.Text, Is.EqualTo(Texts.Get("Map/BattleStartNoWeaponTitle")));
        game.Top<GeneralDialogVC>().OnYesPressed();
        Assert.That(game.Top<QuickItemPickVC>().mode, Is.EqualTo(QuickItemPickMode.Weapon));
    }

    [Test]
    public void ABuildingsScreenClosesItselfInANeighboursSettlement()
    {
        using var game = new TestGame();
        game.LoadEmptyMap();
        game.gameController.settlementsController.Visit(PutNeighbour(game, hasGuards: true));
        game.Arrive();

        // Presents the screen directly, without a tap on the map, so the screen itself has to
        // notice where it is and close.
        game.gameController.navigationController.Present<TownHallVC>(screen => screen.Setup(game.PointOf(BuildingId.TownHall)));
        game.Play(.1);

        Assert.That(game.TopScreen, Is.Null);
    }

    private static POI PutNeighbour(TestGame game, bool hasGuards)
    {
        var neighbours = game.gameController.settlementsController;
        // Has to come before the search below, because First throws if no cached settlement fits.
        neighbours.Refresh();
        var poi = game.PutPoint(PoiType.EnemySettlement);
        poi.level = 1;
        // The comparison binds tighter than the equality, so this reads (Count > 0) == hasGuards.
        poi.settlementsInfoSaveData = neighbours.cachedSettlements.First(one =>
            one.data!.buildings!.Count > 3 && neighbours.GetEnemyConfigsInTowers(one).Count > 0 == hasGuards
        );
        return poi;
    }
}
