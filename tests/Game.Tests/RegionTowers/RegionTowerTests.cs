using Vornhollow.Figures;
using Vornhollow.WorldMap;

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

    [Test]
    public void TheNumberStandsRightOverTheTower()
    {
        var camera = new OrbitCamera { Screen = new Vector2(450, 975) };
        camera.Follow(Vector3.Zero);
        for (int level = 1; level <= RegionTowers.HighestLevel + 1; level++)
        {
            var picture = new MapPicture(camera);
            var tower = new RegionTowerMapModel(default);
            tower.TowerDataUpdated(Home, new RegionTowerData { id = Home, level = level });
            tower.Show(picture);
            var model = picture.Things[0].Thing;
            float top = model.Sculpt(ThingRenderer.FromAfar).Max.Y * model.MapSize;
            Assert.That(picture.Signs.Single().Middle.Y - top, Is.InRange(2, 8), $"level {level}");
        }
    }

    [TestCase(Home, -1, 0)]
    [TestCase(Home, 0, int.MaxValue)]
    [TestCase("nowhere", 1, 0)]
    public void ATowerTakesNoNonsense(string id, int score, int stones)
    {
        using var game = new TestGame();
        Assert.That(Give(game, id, score, stones), Is.Null);
    }

    [Test]
    public void ARestartNeitherSwallowsNorDoublesStonesOnTheirWay([Values] bool hasArrived)
    {
        using var game = new TestGame();
        var hub = game.gameController;
        hub.inventoryController.Add(RegionTowerController.GiftItem, 12);
        Give(game, Home, 0, 3);
        if (!hasArrived)
            game.Backend.Mishaps.Fail("AddRegionTowerProgress");
        game.Backend.Delay = (300, 300);
        hub.After(0, () => hub.Watch(hub.regionTowerController.GiveStones(Home, 5)));
        game.Scene.Step(frames: 2);
        game.Backend.Delay = default;
        game.Restart();
        game.LoadMap();
        var towers = game.gameController.regionTowerController;
        game.Scene.StepUntil(() => towers.GetCachedRegionTower(Home) != null);
        Assert.That(
            (
                towers.GetCachedRegionTower(Home)!.resources,
                game.gameController.inventoryController.GetAmount(RegionTowerController.GiftItem)
            ),
            Is.EqualTo(hasArrived ? (8, 7) : (3, 12))
        );
    }

    [Test]
    public void StonesRaiseTheTowerOnTheMapAndComeBackWhenTheyDoNotArrive()
    {
        using var game = new TestGame();
        var (bag, map) = (game.gameController.inventoryController, game.LoadMap());
        var tower = map.GetMapTileForCoord(TestGame.Meadow)!.regionTower!;
        Give(game, Home, 25, 0);
        bag.Add(RegionTowerController.GiftItem, 12);

        game.Backend.Mishaps.Fail("AddRegionTowerProgress");
        var screen = Open(game, tower);
        GiveTen();
        screen.Close();
        game.Scene.StepUntil(() => bag.GetAmount(RegionTowerController.GiftItem) == 12);

        screen = Open(game, tower);
        GiveTen();
        game.Scene.StepUntil(() => screen.giftButton.Enabled);
        map.ComposePicture();
        Assert.That((bag.GetAmount(RegionTowerController.GiftItem), tower.towerInfo.level), Is.EqualTo((2, 2)));

        void GiveTen()
        {
            game.Click(screen.giftButton);
            var dialog = game.Top<SliderDialogVC>();
            dialog.slider.Value = 10;
            game.gameController.After(
                0,
                () =>
                {
                    dialog.OnContinuePressed();
                    Assert.That((screen.giftButton.Enabled, screen.claimButton.Enabled), Is.EqualTo((false, false)));
                }
            );
            game.Scene.StepUntil(() => dialog.IsClosed);
        }
    }

    [Test]
    public void TheRewardIsPaidOnceADayToAPlayerInReach()
    {
        using var game = new TestGame();
        game.gameController.progressController.level = new SafeInt(10);
        var tower = game.LoadMap().GetMapTileForCoord(TestGame.Meadow)!.regionTower!;
        var far = Open(game, new RegionTowerMapModel(tower.Position + Vector3.UnitX * 300) { towerInfo = tower.towerInfo });
        Assert.That((far.moveCloserNote.Active, far.claimButton.Active, far.giftButton.Active), Is.EqualTo((true, false, false)));
        far.Close();

        game.Backend.Mishaps.Fail("GetRegionTowerInfo");
        var screen = Open(game, tower);
        game.Click(screen.notice.retryButton);
        game.Scene.StepUntil(() => screen.infoNode.Active);
        int coins = game.Coins;
        screen.OnClaimDailyRewardButtonPressed();
        int gain = game.Coins - coins;
        screen.OnClaimDailyRewardButtonPressed();
        game.Restart();
        Assert.That(game.Coins - coins, Is.EqualTo(gain).And.AnyOf(12, 18, 24, 30, 36, 42));

        var towers = game.gameController.regionTowerController;
        game.PassSeconds(TimeUtil.SecondsPerDay - TimeUtil.GetTimeSince(towers.claims[0].lastClaimTs, game.gameController) - 1);
        Assert.That(towers.IsTowerAlreadyClaimed(Home));
        game.PassSeconds(1);
        towers.MarkTowerClaimed("1-1");
        Assert.That((towers.IsTowerAlreadyClaimed(Home), towers.claims.Count), Is.EqualTo((false, 1)));
    }

    [TestCase(1, 0)]
    [TestCase(10, 2)]
    [TestCase(32, 3)]
    [TestCase(100, 4)]
    public void ATallerTowerGivesMoreItems(int level, int most)
    {
        using var game = new TestGame();
        var rewards = Enumerable
            .Range(1, 60)
            .Select(i => game.gameController.regionTowerController.TryClaim(new() { id = $"{(char)i}", level = level }));
        Assert.That(rewards.Select(reward => reward!.bundleEntries.Count - 1).Distinct(), Is.EquivalentTo(Enumerable.Range(0, most + 1)));
    }

    private static RegionTowerVC Open(TestGame game, RegionTowerMapModel tower)
    {
        var screen = game.gameController.navigationController.Present<RegionTowerVC>(screen => screen.Setup(tower.towerInfo, tower));
        game.Scene.StepUntil(() => !screen.notice.IsLoading);
        return screen;
    }

    private static (int Level, int Score, int Stones)? Give(TestGame game, string id, int score, int stones) =>
        game.Await(game.gameController.regionTowerController.SubmitTowerProgress(id, score, stones)) is { } tower
            ? (tower.level, tower.score, tower.resources)
            : null;
}
