using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class ExplorationPointTests
{
    private static readonly BuiltInWorld world = new(seed: 7);

    [Test]
    public void APlaceIsClaimedOnceForAllDaysAndBothWorlds()
    {
        using var game = new TestGame();
        var places = PlacesOf(LoadTown(game));
        foreach (var place in places.Take(3))
        {
            game.GoTo(place.position);
            game.gameController.mapController.OnPOISelected(place);
            var screen = game.Top<ExplorationPointVC>();
            game.Click(screen.claimButton);
            screen.OnClaimButtonPressed();
            Assert.That(
                (screen.claimButton.Active, screen.alreadyClaimedNode.Active, PoiSign.Of(place).IsChecked),
                Is.EqualTo((false, true, true))
            );
            Assert.That(screen.TryGoBack());
        }
        var exploration = game.gameController.explorationController;
        Assert.That((exploration.points.GetValue(), exploration.CanLevelUp()), Is.EqualTo((3, true)));

        game.PassDays(1);
        game.Restart();
        var map = LoadTown(game);
        map.SwitchWorld();
        Assert.That(PlacesOf(map).Select(Describe), Is.EquivalentTo(places.Select(Describe)));
        Assert.That(
            PlacesOf(map).Where(place => PoiSign.Of(place).IsChecked).Select(Describe),
            Is.EquivalentTo(places.Take(3).Select(Describe))
        );
    }

    [Test]
    public void TheDaysPointsAreTheSameWithoutThem()
    {
        using var game = new TestGame();
        var map = LoadTown(game);
        var others = map.GetAllPOIs().Except(PlacesOf(map)).Select(poi => (poi.poiId, poi.poiType)).ToList();
        Assert.That(PlacesOf(map), Is.Not.Empty);

        game.gameController.configController.featureExplorationPoints = false;
        map.activeTiles.ForEach(tile => tile.UpdatePOIs());
        game.Scene.StepUntil(() => map.activeTiles.TrueForAll(tile => tile.spawnedAllPois));
        Assert.That(map.GetAllPOIs().Select(poi => (poi.poiId, poi.poiType)), Is.EqualTo(others));
    }

    private static MapController LoadTown(TestGame game) => game.LoadMap(world.TownNear(TestGame.Meadow), world);

    private static List<POI> PlacesOf(MapController map) => map.GetAllPOIs().FindAll(poi => poi.poiType == PoiType.Exploration);

    private static string Describe(POI poi) => $"{poi.poiId} {poi.explorationConfig!.type} {poi.explorationConfig.name}";
}
