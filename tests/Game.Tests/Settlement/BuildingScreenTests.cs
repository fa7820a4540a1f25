namespace Vornhollow.Game.Tests;

public class BuildingScreenTests : GameFixture
{
    private InventoryController Bag => Hub.inventoryController;

    [SetUp]
    public void Found() => game.FoundSettlement();

    [TestCase(BuildingId.House, 3, 3, 0, 99, UpgradeState.NeedsTownHall)]
    [TestCase(BuildingId.House, 3, 4, 0, 11, UpgradeState.NeedsMaterials)]
    [TestCase(BuildingId.House, 3, 4, 0, 12, UpgradeState.Possible)]
    [TestCase(BuildingId.House, 10, 12, 0, 99, UpgradeState.AtTop)]
    [TestCase(BuildingId.SpawnPit, 4, 12, 0, 99, UpgradeState.AtTop)]
    [TestCase(BuildingId.DefendTower, 4, 12, 0, 99, UpgradeState.AtTop)]
    [TestCase(BuildingId.WatchTower, 9, 1, 0, 27, UpgradeState.Possible)]
    [TestCase(BuildingId.TownHall, 1, 1, 19, 5, UpgradeState.NeedsVillagers)]
    [TestCase(BuildingId.TownHall, 1, 1, 20, 5, UpgradeState.Possible)]
    [TestCase(BuildingId.EventJune2022Reward, 1, 12, 0, 0, UpgradeState.None)]
    public void AnUpgradeNeedsTownHallVillagersAndMaterials(
        BuildingId kind,
        int level,
        int townHall,
        int villagers,
        int held,
        UpgradeState state
    )
    {
        game.PointOf(BuildingId.TownHall).building!.level = townHall;
        game.Settlement.settlementPopulation = villagers;
        var poi = kind == BuildingId.TownHall ? game.PointOf(kind) : game.Raise(kind, level);
        var config = game.Settlement.GetBuildingConfig((int)kind)!;
        if (held > 0)
            Bag.Add(config.price0ItemId, held - Bag.GetAmount(config.price0ItemId));
        var panel = game.Visit<BuildingVC>(poi).buildingPanel;
        bool isPossible = state == UpgradeState.Possible;
        Assert.That(game.Settlement.GetUpgradeState(poi.building!), Is.EqualTo(state));
        Assert.That(panel.upgradeButton is { Active: true, Enabled: true }, Is.EqualTo(isPossible));

        panel.OnBuildingUpgradePressed();
        game.Top<GeneralDialogVC>().OnYesPressed();

        Assert.That((poi.building!.level, Bag.GetAmount(config.price0ItemId)), Is.EqualTo(isPossible ? (level + 1, 0) : (level, held)));
    }

    [TestCase(BuildingId.Storage, 1, 2, TestName = "Half of 5 is 2")]
    [TestCase(BuildingId.SpawnPit, 3, 20, TestName = "Upgrades are refunded too")]
    [TestCase(BuildingId.DefendTower, 4, 8, TestName = "A guard tower's upgrades are not")]
    [TestCase(BuildingId.EventAugust2022Reward, 1, 0, TestName = "A monument gives nothing back")]
    public void TearingDownRefundsHalfAndSaysHowMuchThatIs(BuildingId kind, int level, int refund)
    {
        var screen = game.Visit<BuildingVC>(game.Raise(kind, level));
        int before = Bag.items.Sum(item => Bag.GetAmount(item.id));

        game.Click(screen.buildingPanel.removeButton);
        var question = game.Top<GeneralDialogVC>();
        Assert.That(question.descriptionText.Text, Does.Contain(refund == 0 ? "nothing" : $">{refund} "));
        question.OnYesPressed();

        Assert.That(Bag.items.Sum(item => Bag.GetAmount(item.id)) - before, Is.EqualTo(refund));
        Assert.That(
            (game.TopScreen, Hub.mapController.GetAllPOIs().Count, game.Settlement.activeBuildings.Count),
            Is.EqualTo(((ViewController?)null, 1, 2))
        );
    }

    [Test]
    public void AYieldRipensByTheRunningClockAndSurvivesAKillOnce()
    {
        var poi = game.Raise(BuildingId.LumberField);
        var screen = game.Visit<ResourceGenerateVC>(poi);
        poi.building!.lastClaim = TimeUtil.GetServerUnixTime(Hub) - 57600;
        Assert.That(
            (game.Settlement.TryCollect(poi), game.Settlement.HasNews(SettlementNews.Resources)),
            Is.EqualTo(((Bundle?)null, false))
        );
        game.Scene.StepUntil(() => screen.claimButton.Active);
        Assert.That((game.Settlement.HasNews(SettlementNews.Resources), PoiSign.Of(poi).Caption), Is.EqualTo((true, "Ready!")));
        float empty = Weight();

        game.Click(screen.claimButton);
        game.Top<RewardsVC>();
        float laden = Weight();
        game.Kill();

        Assert.That(Weight(), Is.EqualTo(laden).And.GreaterThan(empty));
        Assert.That(game.Settlement.HasNews(SettlementNews.Resources), Is.False);

        float Weight() => Bag.items.Sum(item => Bag.GetAmount(item.id));
    }

    [Test]
    public void TheWellKeepsItsWaterForWhoeverLacksSomething()
    {
        var well = game.Raise(BuildingId.HealingWell, level: 10);
        game.PassSeconds(1801);
        int mana = Hub.walletController.GetCurrency(Currency.ManaId)!.maxBalance;
        var screen = game.Visit<ResourceGenerateVC>(well);

        game.Click(screen.claimButton);
        game.Top<GeneralDialogVC>().OnYesPressed();
        Assert.That(game.Settlement.HasNews(SettlementNews.Health));

        game.SetBalance(Currency.ManaId, 1);
        game.Click(screen.claimButton);
        Assert.That((game.Balance(Currency.ManaId), game.Settlement.HasNews(SettlementNews.Health)), Is.EqualTo((mana, false)));
    }

    [Test]
    public void ThePitSellsItsRestByTimeAndQualityAndBeginsItAnewWithTheFight()
    {
        var pit = game.Raise(BuildingId.SpawnPit, level: 2);
        pit.building!.targetId = 9999;
        var screen = game.Visit<SpawnPitVC>(pit);
        Assert.That(screen.fightNowButton.Active, Is.False, "an unknown creature counts as none");

        screen.OnEnemySelected((int)Hub.enemyController.GetEnemyConfigs(EnemyQuality.Rare)[0].id);
        game.PassSeconds(14400);
        game.SetBalance(Currency.DiamondsId, 10);
        game.Click(screen.fightNowButton);
        game.Top<RushDialogVC>().OnYesPressed();
        Assert.That((game.Balance(Currency.DiamondsId), game.Settlement.IsReady(pit.building)), Is.EqualTo((2, true)));

        game.Top<EnemyEncounterStartVC>().OnQuickItemPicked();
        Assert.That(game.Settlement.GetTimeRemaining(pit.building), Is.EqualTo(28800));
    }

    [Test]
    public void AGuardEarnsPointsOnceADay()
    {
        var collection = Hub.enemyCollectController;
        var guard = Hub.enemyController.enemyConfigs[0].id;
        var screen = game.Visit<DefendTowerVC>(game.Raise(BuildingId.DefendTower, level: 3));
        screen.OnEnemySelected((int)guard);
        Assert.That((game.Settlement.hasSettlementGuards, screen.claimButton.Active), Is.EqualTo((true, false)));

        game.PassDays(1);
        game.Click(screen.claimButton);
        game.Top<RewardsVC>().OnContinueButtonPressed();
        screen.OnClaimButtonPressed();

        Assert.That((collection.GetCollectedAmountInLevel(guard), screen.slotButton.Active), Is.EqualTo((2, true)));
    }
}
