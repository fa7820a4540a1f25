namespace Vornhollow.Game.Tests;

public class StableTests : GameFixture
{
    private HorseController Horses => Hub.horseController;
    private List<StableCell> Rows => game.Shown<StableCell>(game.Top<StableVC>());

    [SetUp]
    public void Start() => game.SkipTutorials();

    [TestCase(false)]
    [TestCase(true)]
    public void AStableOnTheMapAlwaysOffersTheSameTwoMountsOfItsWorld(bool isUnderworld)
    {
        Hub.mapController.darkTheme = isUnderworld;
        var offers = Enumerable.Range(0, 60).Select(poiId => Horses.GetStableMounts(poiId, ofAllWorlds: false)).ToList();
        Assert.That(offers, Has.All.Count.EqualTo(2).And.All.Unique);
        Assert.That(Enumerable.Range(0, 60).Select(poiId => Horses.GetStableMounts(poiId, ofAllWorlds: false)), Is.EqualTo(offers));
        Assert.That(
            offers.SelectMany(offer => offer).Distinct(),
            Is.EquivalentTo(Horses.horseConfigs.Where(mount => mount.usesUpperworldModel != isUnderworld))
        );
    }

    [Test]
    public void TheRiddenMountComesFirstAndADrawThatHitsAnOwnedOneOffersNothing()
    {
        foreach (int id in (int[])[5, 0, 13])
            Horses.Adopt(Horses.GetHorseConfig(id)!);
        var lists = Enumerable.Range(0, 200).Select(poiId => Horses.GetStableMounts(poiId, ofAllWorlds: true)).ToList();
        Assert.That(lists.Select(list => list.Take(3).Select(mount => mount.id)), Has.All.EqualTo(new[] { 13, 0, 5 }));
        Assert.That(lists.Select(list => list.Count).Distinct(), Is.EquivalentTo([3, 4, 5]));
    }

    [TestCase(0, true, TestName = "A bought mount is ridden, reaches and carries more, and is kept")]
    [TestCase(1, false, TestName = "One gem too few buys no mount")]
    public void Buying(int missing, bool isBought)
    {
        game.LoadEmptyMap();
        var stable = game.PutPoint(PoiType.Stable);
        var mount = Horses.GetStableMounts(stable.poiId, ofAllWorlds: false)[1];
        Hub.walletController.GetCurrency(Currency.DiamondsId)!.balance = new SafeInt(mount.price - missing);
        var (reach, bag) = (Hub.mapController.GetReach(), Hub.inventoryController.GetInventoryWeightLimit());

        Hub.mapController.OnPOISelected(stable);
        game.Click(Rows[1].buyButton);
        game.Click(game.Top<RushDialogVC>().yesButton);
        game.Play(1);
        Assert.That(
            (Hub.mapController.GetReach() - reach, Hub.inventoryController.GetInventoryWeightLimit() - bag),
            Is.EqualTo(isBought ? (mount.sightBonus, mount.carryBonus) : (0f, 0f))
        );
        game.Restart();
        Assert.That(Horses.mountedHorseId, Is.EqualTo(isBought ? mount.id : HorseController.NoMount));
    }

    [Test]
    public void TheSettlementsStableIsTornDownForHalfItsPlanks()
    {
        var stable = game.PointOf(PoiType.SettlementStable);
        Hub.buildController.activeBuildings.Add(
            stable.building = new Building
            {
                buildingId = (int)BuildingId.Stable,
                level = 1,
                uniqueId = 7,
            }
        );
        int planks = Hub.inventoryController.GetAmount(ItemId.BuildingResourceWoodenPlanks);
        Hub.navigationController.Present<StableVC>(screen => screen.Setup(fromSettlement: true, stable));
        game.Click(game.Top<StableVC>().buildingPanel.removeButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(
            (game.TopScreen, Hub.buildController.activeBuildings.Contains(stable.building)),
            Is.EqualTo(((ViewController?)null, false))
        );
        Assert.That(Hub.inventoryController.GetAmount(ItemId.BuildingResourceWoodenPlanks), Is.EqualTo(planks + 6));
    }

    [TestCase(Currency.UsingMode.NotUsing, 1, TestName = "A mount quickens a walk, and all its metres count")]
    [TestCase(Currency.UsingMode.Using, 0, TestName = "A mount quickens free movement, which is no walk")]
    public void Riding(Currency.UsingMode freeMovement, int countedShare)
    {
        const int seconds = 4;
        const float speed = MapControls.RunSpeed * 1.5f;
        var map = game.LoadEmptyMap();
        Horses.Adopt(Horses.GetHorseConfig(15)!);
        Hub.walletController.Add(Currency.MovementId, 60);
        Hub.locationManager.SetFreeMovement(freeMovement);
        foreach (var key in (Key[])[Key.W, Key.Shift])
            game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, key, default, IsRepeat: false));
        game.Scene.StepUntil(() => map.controls.Speed > 0);
        game.Play(seconds);
        Assert.That(map.controls.Speed, Is.EqualTo(speed).Within(.001));
        float ridden = speed * seconds;
        Assert.That(Hub.statsController.GetStatAmountInt(StatType.DistanceWalked), Is.EqualTo(countedShare * ridden).Within(ridden / 8));
    }

    [Test]
    public void WhoeverClicksTwiceRidesTheMountHeHasChosen()
    {
        foreach (int id in (int[])[5, 0])
            Horses.Adopt(Horses.GetHorseConfig(id)!);
        Hub.navigationController.Present<StableVC>(screen => screen.Setup(fromSettlement: false, game.PointOf(PoiType.Stable)));
        game.DoubleClick(Rows[1].mountButton);
        Assert.That(Horses.mountedHorseId, Is.EqualTo(5), "and not the one that has moved into its place");
    }

    [Test]
    public void GettingOffWithAnOverfullBagLosesNothing()
    {
        var bag = Hub.inventoryController;
        Horses.Adopt(Horses.GetHorseConfig(14)!);
        while (bag.HasRoomFor(20))
            bag.Add(ItemId.BuildingResourceWoodenPlanks, 1);
        float weight = bag.GetInventoryWeight();

        Hub.navigationController.Present<StableVC>(screen => screen.Setup(fromSettlement: false, game.PointOf(PoiType.Stable)));
        game.Click(Rows[0].unmountButton);
        game.Restart();
        Assert.That(
            Hub.inventoryController.GetInventoryWeight(),
            Is.EqualTo(weight).And.GreaterThan(Hub.inventoryController.GetInventoryWeightLimit())
        );
    }
}
