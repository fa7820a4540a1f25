/*
 * Checks the cache of neighbouring settlements: how long a raided one stays claimed, what survives
 * a damaged stored cache, and how a settlement's buildings become a town hall and a list of
 * guards. The tests call the settlements controller directly and move the game's clock by hand,
 * without opening screens.
 */
namespace Vornhollow.Game.Tests;

public class SettlementsTests
{
    [Test]
    public void ARaidedNeighbourStaysThroughRefillsForTwelveHours()
    {
        using var game = new TestGame();
        var neighbours = game.gameController.settlementsController;
        neighbours.Refresh();
        var poi = new POI();
        poi.SetupEnemySettlement(game.gameController, null, 4711, PoiType.EnemySettlement, null);
        var raided = poi.settlementsInfoSaveData!;
        Assert.That(neighbours.cachedSettlements.DistinctBy(settlement => settlement.ownerUid).Count(), Is.EqualTo(20));

        // The claim lasts 43200 seconds. After 43190 a refresh must still keep the raided
        // settlement, at index 0, and its point does not count as a settlement.
        neighbours.RegisterClaim(raided);
        game.PassSeconds(43190);
        neighbours.Refresh();
        Assert.That((neighbours.cachedSettlements[0], poi.IsSettlementPOI()), Is.EqualTo((raided, false)));
        // A round trip through the save data must not drop the claim.
        neighbours.LoadSaveGame(neighbours.GetSaveData());
        Assert.That(neighbours.IsClaimed(raided), Is.True);

        // Brings the total to exactly 43200 seconds, at which the claim is already over.
        game.PassSeconds(10);
        Assert.That((neighbours.IsClaimed(raided), poi.IsSettlementPOI()), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// The first three texts leave nothing, and lastRefresh falls back to 0. In the fourth the null
    /// entry is dropped but the object stays despite its null building, so one settlement is kept
    /// and lastRefresh remains 5.
    /// </summary>
    [TestCase("{ broken", 0)]
    [TestCase("[null]", 0)]
    [TestCase("""[{ "lastWin": 99999999999999999999999 }]""", 0)]
    [TestCase("""[null, { "$type": "System.IO.FileInfo", "canSpawn": true, "data": { "buildings": [null] } }]""", 1)]
    public void ADamagedCacheCostsOnlyItself(string json, int kept)
    {
        using var game = new TestGame();
        var neighbours = game.gameController.settlementsController;
        // The cache lies in the store, apart from the save data, so it has to be set before
        // LoadSaveGame.
        game.Host.Store.Set("cachedSettlements", json);
        neighbours.LoadSaveGame(new() { lastRefresh = 5 });

        Assert.That((neighbours.cachedSettlements.Count, neighbours.lastRefresh), Is.EqualTo((kept, kept == 0 ? 0 : 5)));
        Assert.That(neighbours.GetEnemyConfigsInTowers(neighbours.GetSettlementForPoi(1)), Is.Empty);
    }

    [Test]
    public void ASettlementGetsItsTownHallAndAtMostThreeGuardsFight()
    {
        using var game = new TestGame();
        // One tower per number: -1 adds no guard, 0 and 3 are found by id, 5000 falls back to the
        // last creature configured, and 4 is left out because three guards are already chosen.
        int[] guards = [-1, 0, 5000, 3, 4];
        var settlement = new SettlementsInfoSaveData
        {
            data = new()
            {
                buildings =
                [
                    .. guards.Select(
                        (guard, i) =>
                            new BuildingSaveData
                            {
                                buildingId = (int)BuildingId.DefendTower,
                                targetId = guard,
                                lat = i * 10,
                            }
                    ),
                ],
            },
        };
        // The towers lie at lat 0, 10, 20, 30 and 40, so a first entry at lat 10 is not the tower
        // that led the list before.
        SettlementsController.EnsureFoundationalBuildings(settlement);

        var (first, last) = (settlement.data.buildings[0], settlement.data.buildings[^1]);
        Assert.That((first.buildingId, first.uniqueId, first.level, first.lat, last.buildingId), Is.EqualTo((9, 9999, 1, 10.0, 6)));
        Assert.That(
            game.gameController.settlementsController.GetEnemyConfigsInTowers(settlement).Select(creature => (int)creature.id),
            Is.EqualTo(new[] { 0, (int)game.gameController.enemyController.enemyConfigs[^1].id, 3 })
        );
    }
}
