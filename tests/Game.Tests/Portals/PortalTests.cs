using LoadMode = Vornhollow.Game.GameController.LoadMode;

namespace Vornhollow.Game.Tests;

public class PortalTests : GameFixture
{
    private BuildController Buildings => Hub.buildController;
    private int PortalsHeld => Hub.inventoryController.GetAmount(ItemId.GuildPortal);

    [SetUp]
    public void Begin() => game.SkipTutorials();

    [Test]
    public void TheStoryOpensTheWayDownAndTheWayUpIsAlwaysOpen()
    {
        var map = game.LoadMap();
        game.Play(.6);
        game.Click(Hub.hudVC.portalButton);
        Assert.That(Rows()[0].useButton.Active, Is.False);

        Hub.questController.lastCompletedMainQuestId = 40;
        game.Mana = 24;
        game.Click(Reopen()[0].useButton);
        game.Click(game.Top<PortalVC>().payButton);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Trading/NotEnoughMana", "1")));
        game.Mana = 30;
        game.Top<GeneralDialogVC>().Close();
        Assert.That(game.Top<PortalVC>().payButton.IsOutOfReach, Is.False, "back from the shop");

        game.Play(.2);
        game.Tap(Key.Enter);
        game.Scene.StepUntil(() => map.darkTheme);
        game.Play(1);
        Assert.That((game.Mana, game.TopScreen, Hub.hudVC.compass.northMark.Active), Is.EqualTo((5, (ViewController?)null, false)));

        Hub.questController.lastCompletedMainQuestId = 0;
        Assert.That(Reopen()[0].useButton.Active);
    }

    [Test]
    public void AWatchtowerIsBuiltOnFreeGroundNamedAndTravelledTo()
    {
        game.LoadEmptyMap();
        var planks = Buildings.WatchTowerConfig.price0ItemId;
        Hub.inventoryController.Add(planks, 7 - Hub.inventoryController.GetAmount(planks));
        Build();
        Assert.That(
            (Buildings.GetTowers().Count, Hub.inventoryController.GetAmount(planks)),
            Is.EqualTo((0, 7)),
            "the region tower stands here"
        );
        game.Top<GeneralDialogVC>().Close();
        game.GoTo(Hub.mapController.avatar.Position + Vector3.UnitX * 60);
        Build();
        Assert.That((Buildings.GetTowers().Count, Hub.inventoryController.GetAmount(planks)), Is.EqualTo((1, 4)));

        game.Click(Reopen()[1].renameButton);
        Answer("Home");
        Assert.That(Rows()[1].nameLabel.Text, Is.EqualTo("#1 Home"));

        var tower = Buildings.GetTowers()[0];
        int mana = game.Mana;
        game.Click(Rows()[1].useButton);
        game.Click(game.Top<PortalVC>().payButton);
        game.Arrive();
        Assert.That(
            (GameController.loadMode, GameController.loadLocation, game.Mana),
            Is.EqualTo((LoadMode.Portal, new Coordinates(tower.lat + 0.0001, tower.lon), mana - 25))
        );
        Assert.That(MathF.Cos(Hub.mapController.orbitCamera.Yaw), Is.LessThan(.5), "from the south the tower would hide the hero");

        void Build()
        {
            Reopen();
            game.Click(game.Shown<PortalsFooterCell>(game.TopScreen!).Single().buildButton);
            game.Click(game.Top<GeneralDialogVC>().yesButton);
        }
    }

    [TestCase(2, 0, 1, null)]
    [TestCase(3, 0, 0, 150)]
    [TestCase(3, 1, 1, null)]
    [TestCase(5, 2, 0, 450)]
    [TestCase(9, 6, 0, null)]
    public void ASlotIsSoldWhenAllAreInUseUpToNine(int towers, int bought, int unused, int? price)
    {
        Buildings.extraTowerSlots = bought;
        Buildings.activeBuildings = [.. Enumerable.Range(0, towers).Select(_ => new Building { buildingId = (int)BuildingId.WatchTower })];
        int? offer = Buildings.IsExtraTowerSlotOffered() ? Buildings.GetExtraTowerSlotPrice() : null;
        Assert.That((Buildings.GetUnusedTowerSlots(), offer), Is.EqualTo((unused, price)));
    }

    [Test]
    public void AGuildPortalIsBoughtOpenedNamedAndUsedAndFailuresCostNothing()
    {
        FoundGuild();
        game.SetBalance(Currency.DiamondsId, 60);
        Hub.locationManager.currentLocation = new Coordinates(48.4, 15.6);
        foreach (string call in (string[])["GetGuildPortalsData", "GetRandomRegionTower", "AddGuildPortal", "RenameGuildPortal"])
            game.Backend.Mishaps.Fail(call);
        var screen = Hub.navigationController.Present<PortalsVC>();
        game.Scene.StepUntil(() => screen.guildErrorButton.Active);
        Assert.That((screen.guildPortalSpinner.Active, screen.addGuildPortalButton.Enabled), Is.EqualTo((false, false)));

        screen.OnBuyGuildPortalButtonPressed();
        game.Click(game.Top<RushDialogVC>().yesButton);
        OpenPortal();
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        Assert.That((PortalsHeld, game.Balance(Currency.DiamondsId)), Is.EqualTo((1, 10)));
        OpenPortal();
        Assert.That((PortalsHeld, Rows().Count), Is.EqualTo((0, 2)));

        game.Click(Rows()[1].renameButton);
        Answer("<b>Mill");
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        game.Click(Rows()[1].renameButton);
        Answer("<b>Mill");
        game.Scene.StepUntil(() => Rows()[1].nameLabel.Text == "<b>Mill");

        game.Click(Rows()[1].useButton);
        game.Click(game.Top<PortalVC>().payButton);
        Assert.That(
            (GameController.loadMode, GameController.loadLocation),
            Is.EqualTo((LoadMode.GuildPortal, new Coordinates(48.4, 15.6)))
        );

        game.Arrive();
        long end = GameController.loadGuildPortal!.expireTs;
        Hub.inventoryController.Add(ItemId.GuildPortal, 1);
        game.Play(.3);
        Hub.hudVC.towerReturnNode.Refresh();
        Hub.hudVC.towerReturnNode.extendGuildPortalButton.Open();
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.Scene.StepUntil(() => !game.IsSpinning);
        Assert.That((GameController.loadGuildPortal.expireTs - end, PortalsHeld), Is.EqualTo((3600, 0)));

        void OpenPortal()
        {
            game.Click(screen.addGuildPortalButton);
            game.Click(game.Top<GeneralDialogVC>().yesButton);
            game.Scene.StepUntil(() => !Hub.hudVC.simpleLoadingScreenVc.Active);
        }
    }

    [Test]
    public void APortalThatHasClosedMeanwhileTakesNoMana()
    {
        var portal = new GuildPortal { expireTs = TimeUtil.GetServerUnixTime(Hub) + 5 };
        var dialog = Hub.navigationController.Present<PortalVC>(dialog => dialog.Setup(null, portal, null, returning: false));
        int mana = game.Mana;
        game.PassSeconds(5);
        game.Click(dialog.payButton);
        Assert.That((game.Mana, GameController.loadMode, dialog.IsClosed), Is.EqualTo((mana, LoadMode.Default, true)));
    }

    [Test]
    public void WhoStandsAtAPortalHearsOfItsNewNameAndEnd()
    {
        GameController.SetLoadTarget(LoadMode.GuildPortal, guildPortal: Portal("Mill", 100));
        Receive(new GuildPortal { uuid = "elsewhere", expireTs = 9000 }, Portal("Hill", 3700));
        Receive(Portal("Mill", 100));
        Assert.That(GameController.loadGuildPortal, Is.EqualTo(Portal("Hill", 3700)), "the last answer was overtaken");

        void Receive(params GuildPortal[] portals) => Hub.azureController.HandleReloadPortalsResult(new() { activePortals = [.. portals] });

        static GuildPortal Portal(string name, long end) =>
            new()
            {
                uuid = "here",
                name = name,
                expireTs = end,
            };
    }

    [TestCase(48, 15, 1)]
    [TestCase(86, 15, 0)]
    [TestCase(48, -181, 0)]
    [TestCase(double.NaN, 15, 0)]
    public void OnlyPortalsOnTheMapAreListed(double lat, double lon, int listed)
    {
        Hub.azureController.HandleReloadPortalsResult(
            new()
            {
                activePortals =
                [
                    new()
                    {
                        lat = lat,
                        lon = lon,
                        expireTs = long.MaxValue,
                    },
                ],
            }
        );
        Assert.That(Hub.azureController.latestReceivedPortals, Has.Count.EqualTo(listed));
    }

    [Test]
    public void TheFarawayTowerIsOfferedForTwoHoursAndTheHeroArrivesBeforeItsDoor()
    {
        Reopen();
        game.Scene.StepUntil(() => Rows().Count == 2);
        Assert.That(StartPlace.Towns.Select(town => town.name), Has.Member(Rows()[1].townLabel.Text));
        game.Click(Rows()[1].useButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.FinishLoading();

        var map = game.LoadMap(GameController.loadLocation);
        var tower = map.GetMapTileForCoord(GameController.loadLocation)!.regionTower!;
        Assert.That(tower.towerInfo.id, Is.EqualTo(Hub.regionTowerController.GetOfferedTower()?.id));
        Assert.That(
            Vector3.Distance(map.avatar.Position, tower.Position),
            Is.InRange(RegionTowerMapModel.Radius + 1, Hub.skillController.cachedInteractionRange - 1)
        );

        game.PassSeconds(7200);
        var here = Reopen()[1];
        Assert.That(here.nameLabel.Text, Does.EndWith($"#{tower.towerInfo.id}"));
        game.Click(here.returnButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.FinishLoading();
        Assert.That(
            (GameController.loadMode, Hub.regionTowerController.GetOfferedTower()),
            Is.EqualTo((LoadMode.Default, (RegionTowerData?)null))
        );
    }

    private List<PortalsCell> Rows() => game.Shown<PortalsCell>(game.Top<PortalsVC>());

    private List<PortalsCell> Reopen()
    {
        Hub.navigationController.PopAllViewController();
        Hub.navigationController.Present<PortalsVC>();
        return Rows();
    }

    private void Answer(string text)
    {
        var dialog = game.Top<TextFieldDialogVC>();
        dialog.inputField.Insert(text);
        game.Click(dialog.continueButton);
    }

    private void FoundGuild() => Hub.guildController.activeGuildId = game.Await(game.Backend.CreateGroup("Wayfarers"));
}
