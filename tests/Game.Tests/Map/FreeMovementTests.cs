using System.Numerics;

namespace Vornhollow.Game.Tests;

public class FreeMovementTests
{
    [TestCase(false, TestName = "From the phone")]
    [TestCase(true, TestName = "From a watch tower")]
    public void TheHeroWalksWithoutThePhoneStandsWhenPausedAndReturnsWhenStopped(bool isAtTower)
    {
        using var game = new TestGame();
        game.SkipTutorials();
        game.LoadEmptyMap();
        if (isAtTower)
            TravelToPortal(game, GameController.LoadMode.Portal, null);
        var (hub, phoneAtStart) = (game.gameController, game.Host.Phone.LastFix);
        int seconds = game.Balance(Currency.MovementId);

        Answer(game, yes: true);
        game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.W, default, IsRepeat: false));
        game.Play(10);
        Answer(game, yes: false);
        game.Play(1);
        var paused = hub.mapController.avatar.Position;
        game.Play(2);

        Assert.That(paused.Length(), Is.InRange(13, 15));
        Assert.That((hub.mapController.avatar.Position, game.Host.Phone.LastFix), Is.EqualTo((paused, phoneAtStart)));
        Assert.That(seconds - game.Balance(Currency.MovementId), Is.InRange(10, 11));

        game.Loop.Handle(new KeyReleased(game.Scene.Clock.RealTime, Key.W));
        Assert.That(
            Answer(game, yes: false),
            Is.EqualTo(Texts.Get(isAtTower ? "Map/MovementStopDialogStopTower" : "Map/MovementStopDialogStop")),
            "the way back names its goal"
        );
        game.Play(1);
        Assert.That(Vector3.Distance(hub.mapController.avatar.Position, Vector3.Zero), Is.LessThan(.01));
        Assert.That(hub.statsController.GetStatAmountInt(StatType.DistanceWalked), Is.Zero);
    }

    [Test]
    public void WhoeverTriesToWalkAtATowerIsOfferedFreeMovementOnce()
    {
        using var game = new TestGame();
        game.SkipTutorials();
        game.LoadEmptyMap();
        TravelToPortal(game, GameController.LoadMode.RegionTower, null);

        game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.W, default, IsRepeat: false));
        game.Play(.5);
        Assert.That(game.TopScreen, Is.Null);
        game.Play(1);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.StartWith(Texts.Get("Map/MovementStartDialog")));
        game.Top<GeneralDialogVC>().Close();
        game.Play(3);
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void WhoeverWalksOnAfterAWindowHasPausedHimIsAskedOnce()
    {
        using var game = new TestGame();
        game.SkipTutorials();
        game.LoadEmptyMap();
        Answer(game, yes: true);
        game.Play(1);
        var window = game.gameController.navigationController.Present<StatisticsVC>();
        game.Play(1);
        window.Close();

        game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.W, default, IsRepeat: false));
        game.Play(2);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Map/MovementPausedDialog")));
        game.Top<GeneralDialogVC>().Close();
        game.Play(3);
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void WhoeverHasReadThatHisTimeIsOverIsNotToldAgainWhenHeTriesToWalk()
    {
        using var game = new TestGame();
        game.SkipTutorials();
        game.LoadEmptyMap();
        RunOutOfTime(game).Close();

        game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.W, default, IsRepeat: false));
        game.Play(4);
        Assert.That(game.TopScreen, Is.Null);

        game.SetBalance(Currency.MovementId, 100);
        game.Play(2);
        Assert.That(
            game.Top<GeneralDialogVC>().descriptionText.Text,
            Is.EqualTo(Texts.Get("Map/MovementPausedDialog")),
            "after buying more"
        );
    }

    [Test]
    public void AGuildPortalCountsDownInThreeColoursAndSendsThePlayerHome()
    {
        using var game = new TestGame();
        game.SkipTutorials();
        game.LoadEmptyMap();
        var portal = new GuildPortal { ownerName = "Ada", expireTs = long.MaxValue };
        TravelToPortal(game, GameController.LoadMode.GuildPortal, portal);
        var node = game.gameController.hudVC.towerReturnNode;

        foreach (var (seconds, colour) in new[] { (1200, ColorUtil.LightGreen), (1199, ColorUtil.Orange), (599, ColorUtil.Red) })
        {
            portal.expireTs = TimeUtil.GetServerUnixTime(game.gameController) + seconds;
            node.Refresh();
            Assert.That(
                node.towerReturnNodeLabel.Text,
                Does.Contain($"Ada ({NumUtil.FormatRemainingTime(seconds)})").And.Contain(ColorUtil.HexFromColor(colour))
            );
        }

        portal.name = "\u05D0\u05D1";
        node.Refresh();
        Assert.That(
            UnicodeTextLayout.Render(node.towerReturnNodeLabel.Text, richText: true),
            Does.Contain("\u05D1\u05D0 ("),
            "the time stands behind the name, whichever way that runs"
        );

        // The player is in no guild, so the server refuses.
        game.gameController.inventoryController.Add(ItemId.GuildPortal, 1);
        game.Play(.3);
        game.Click(node.extendGuildPortalButton);
        game.Top<GeneralDialogVC>().OnYesPressed();
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        Assert.That(game.gameController.inventoryController.GetAmount(ItemId.GuildPortal), Is.EqualTo(1));

        game.PassSeconds(600);
        Assert.That(GameController.loadMode, Is.EqualTo(GameController.LoadMode.Default));
    }

    [Test]
    public void AClosedPortalWaitsUntilThePlayerHasHisHandsFree([Values] Business business)
    {
        using var game = new TestGame();
        game.LoadEmptyMap();
        TravelToPortal(game, GameController.LoadMode.GuildPortal, new GuildPortal { expireTs = long.MaxValue });
        game.SkipTutorials();
        var hub = game.gameController;
        Action finish = business switch
        {
            Business.Screen => hub.navigationController.Present<StatisticsVC>().Close,
            Business.Hint => Show(TutorialId.Welcome),
            Business.Placing => Place(),
            Business.Waiting => Wait(),
            _ => Watch(),
        };

        GameController.loadGuildPortal!.expireTs = 1;
        game.Play(1);
        Assert.That(GameController.loadMode, Is.EqualTo(GameController.LoadMode.GuildPortal));
        finish();
        game.Scene.StepUntil(() => GameController.loadMode == GameController.LoadMode.Default);

        Action Show(TutorialId hint)
        {
            hub.tutorialController.ShowDialog(hint);
            return hub.tutorialController.HideDialog;
        }
        Action Place()
        {
            var tower = game.PutPoint(PoiType.WatchTower);
            tower.building = new Building { buildingId = (int)BuildingId.WatchTower };
            hub.buildController.activeBuildings.Add(tower.building);
            hub.hudVC.SwitchToMoveMode(tower, moveIsFree: true, onlyRotate: false);
            return hub.hudVC.moveHudNode.OnMoveCancelButtonPressed;
        }
        Action Wait()
        {
            hub.hudVC.simpleLoadingScreenVc.Show(game);
            return () => hub.hudVC.simpleLoadingScreenVc.Hide(game);
        }
        Action Watch()
        {
            hub.adController.OpenTestSuite();
            return game.Host.Cover!.OnCloseButtonPressed;
        }
    }

    public enum Business
    {
        Screen,
        Hint,
        Placing,
        Waiting,
        Video,
    }

    [Test]
    public void WhoeverRunsOutOfTimeOnTheWayIsToldAndCanBuyMoreOrGoBack()
    {
        using var game = new TestGame();
        game.SkipTutorials();
        game.LoadEmptyMap();
        game.Click(RunOutOfTime(game).yesButton);
        game.Top<ShopVC>().Close();

        game.SetBalance(Currency.MovementId, 0);
        Answer(game, yes: false);
        Assert.That(game.gameController.locationManager.FreeMovement, Is.EqualTo(Currency.UsingMode.NotUsing));
    }

    private static void TravelToPortal(TestGame game, GameController.LoadMode mode, GuildPortal? portal)
    {
        game.gameController.RestartGame(mode, Coordinates.OfTile(17620, 11299), guildPortal: portal);
        game.Arrive();
    }

    /// <summary>He sets out with two seconds, until he is told that they are over.</summary>
    private static GeneralDialogVC RunOutOfTime(TestGame game)
    {
        game.SetBalance(Currency.MovementId, 2);
        Answer(game, yes: true);
        game.Scene.StepUntil(() => game.TopScreen != null);
        var dialog = game.Top<GeneralDialogVC>();
        Assert.That(dialog.descriptionText.Text, Is.EqualTo(Texts.Get("Map/MovementNoneDialog")));
        return dialog;
    }

    /// <returns>The words on the button.</returns>
    private static string Answer(TestGame game, bool yes)
    {
        game.Play(.3);
        game.Click(game.gameController.hudVC.freeMovementNode.button);
        var dialog = game.Top<GeneralDialogVC>();
        game.Click(yes ? dialog.yesButton : dialog.noButton);
        return (yes ? dialog.yesButtonText : dialog.noButtonText).Text;
    }
}
