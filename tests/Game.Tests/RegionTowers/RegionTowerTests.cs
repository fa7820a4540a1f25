namespace Vornhollow.Game.Tests;

public class RegionTowerTests
{
    private const string Home = "17612-11299";

    [Test]
    public void ATowerGrowsWhenItHasPowerAndStonesAndTheMapLearnsOfItAfterARestart()
    {
        using var game = new TestGame();
        Assert.That(Give(game, Home, 30, 0), Is.EqualTo((1, 30, 0)));
        Assert.That(Give(game, Home, 0, 12), Is.EqualTo((2, 5, 2)));

        game.Restart();
        var map = game.LoadMap();
        var towers = game.gameController.regionTowerController;
        game.Scene.StepUntil(() => towers.GetCachedRegionTower(Home) != null);
        Assert.That(towers.GetCachedRegionTower(Home)?.level, Is.EqualTo(2));
        Assert.That(
            map.activeTiles.Select(tile => towers.GetCachedRegionTower(tile.regionTower!.towerInfo.id)?.level),
            Has.Exactly(8).EqualTo(1)
        );
    }

    [TestCase(Home, -1, 0)]
    [TestCase(Home, 0, int.MaxValue)]
    [TestCase("nowhere", 1, 0)]
    public void ATowerTakesNoNonsense(string id, int score, int stones)
    {
        using var game = new TestGame();
        Assert.That(Give(game, id, score, stones), Is.Null);
    }

    private static (int Level, int Score, int Stones)? Give(TestGame game, string id, int score, int stones)
    {
        Task<RegionTowerData?> asked = null!;
        game.gameController.After(0, () => asked = game.gameController.regionTowerController.SubmitTowerProgress(id, score, stones));
        game.Scene.StepUntil(() => asked is { IsCompleted: true });
        return asked.Result is { } tower ? (tower.level, tower.score, tower.resources) : null;
    }
}
