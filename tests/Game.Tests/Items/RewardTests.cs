using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

public class RewardTests : GameFixture
{
    private const ItemId Potion = ItemId.LargeXpPotion,
        Stones = ItemId.BuildingResourceLargeStones,
        Sword = (ItemId)1404;

    private int Coins => Hub.walletController.GetBalance(Currency.CoinsId);

    [Test]
    public void MoneyComesAtOnceAndItemsWhenThePlayerGoesOn()
    {
        int before = Coins;
        var screen = Present(
            BundleEntry.OfCurrency(Currency.CoinsId, 50),
            Of(Potion, 3),
            BundleEntry.Of(ObjectType.ITEM, (int)Sword, 1, rarity: 3)
        );
        Assert.That((Coins - before, Held(Potion)), Is.EqualTo((50, 0)));

        game.Click(screen.continueButton);
        var sword = Hub.inventoryController.GetItem(Sword)!;
        Assert.That((Held(Potion), sword.rarity, sword.perks.Count), Is.EqualTo((3, ItemRarity.Epic, 1)));
    }

    [TestCase("restart")]
    [TestCase("closed by others")]
    [TestCase("continued")]
    public void HoweverTheScreenEndsItsItemsAreInTheBagOnce(string ending)
    {
        var screen = Present(Of(Potion, 3));
        if (ending == "continued")
            screen.OnContinueButtonPressed();
        if (ending == "closed by others")
            Hub.navigationController.PopAllViewController();
        for (int i = 0; i < 2; i++)
        {
            game.Restart();
            game.Play(.1);
            Assert.That(Held(Potion), Is.EqualTo(3));
        }
    }

    [Test]
    public void WhatWasGrantedAlreadyIsOnlyShown()
    {
        int before = Coins;
        RewardsVC
            .Present(Hub, Bundle.Of(BundleEntry.OfCurrency(Currency.CoinsId, 50), Of(Potion, 3)), "", alreadyGranted: true)
            .OnContinueButtonPressed();
        game.Restart();
        game.Play(.1);
        Assert.That((Coins, Held(Potion)), Is.EqualTo((before, 0)));
    }

    [Test]
    public void EntriesThatNameNothingCostOnlyThemselves()
    {
        var screen = Present(
            Of((ItemId)99_999, 1),
            BundleEntry.OfCurrency(77, 1),
            BundleEntry.Of(ObjectType.COMPANION, 999, 1),
            BundleEntry.Of((ObjectType)42, 0, 1),
            Of(Potion, 1)
        );
        screen.OnContinueButtonPressed();
        Assert.That((screen.Tiles.Count, Held(Potion)), Is.EqualTo((1, 1)));
    }

    [TestCase(false, 100_000)]
    [TestCase(true, 0)]
    public void WhatDoesNotFitIsLostOnlyWhenThePlayerSaysSo(bool isSure, int stonesAfterRestart)
    {
        Present(Of(Potion, 1), Of(Stones, 100_000)).OnContinueButtonPressed();
        game.Play(.2);
        var full = game.Top<InventoryFullVC>();
        var rows = full.list.Children[0].Children.OfType<InventoryFullCell>().ToList();
        Assert.That(rows.Select(row => row.takeButton.Enabled), Is.EquivalentTo([true, false]));
        game.Click(rows.Single(row => row.takeButton.Enabled).takeButton);

        Hub.navigationController.OnGreyBackgroundPressed();
        var question = game.Top<GeneralDialogVC>();
        game.Click(isSure ? question.yesButton : question.noButton);
        Assert.That(full.IsClosed, Is.EqualTo(isSure));
        game.Restart();
        game.Play(.1);
        Assert.That((Held(Potion), Held(Stones)), Is.EqualTo((1, stonesAfterRestart)));
    }

    [Test]
    public void TakingOneOfManyLinesLeavesTheListWhereItStands()
    {
        var potions = Enumerable.Range((int)ItemId.SmallPotion, 9).Select(id => Of((ItemId)id, 1));
        Present([.. potions, Of(Stones, 100_000)]).OnContinueButtonPressed();
        game.Play(.2);
        var full = game.Top<InventoryFullVC>();
        full.list.JumpTo(full.list.Range);
        game.Click(game.Shown<InventoryFullCell>(full).Last(row => row.takeButton.Enabled).takeButton);
        Assert.That(full.list.Offset, Is.Positive);
    }

    [Test]
    public void ANewLevelIsShownAfterTheRewardThatBroughtIt()
    {
        Present(BundleEntry.OfExperience(40), BundleEntry.OfExperience(1)).OnContinueButtonPressed();
        Assert.That(game.Top<RewardsVC>().levelText.Text, Is.EqualTo("2"));
    }

    [Test]
    public void OfTwoNewLevelsTheOneReachedIsShown()
    {
        Present(BundleEntry.OfExperience(100), BundleEntry.OfExperience(100_000)).OnContinueButtonPressed();
        Assert.That(game.Top<RewardsVC>().levelText.Text, Is.EqualTo($"{Hub.progressController.level}"));
    }

    [Test]
    public void ATileExplainsThePieceThatWasWonAndNotTheOneInTheBag()
    {
        Hub.inventoryController.Add(Sword, 1);
        var screen = Present(BundleEntry.Of(ObjectType.ITEM, (int)Sword, 1, rarity: 3));
        game.Play(.6);
        game.Click(screen.Tiles[0].button);
        Assert.That(game.Top<ItemDetailsVC>().item.rarity, Is.EqualTo(ItemRarity.Epic));
    }

    [Test]
    public void WhatFillsTheBagExactlyFits()
    {
        var bag = Hub.inventoryController;
        bag.LoadSaveGame(new() { items = [] });
        foreach (var stack in bag.items)
            stack.amount = new SafeInt(0);
        var stones = bag.GetItem(Stones)!;
        stones.weight = .1f;
        int most = (int)bag.GetInventoryWeightLimit() * 10;
        for (int held = 0; held < most; held++)
        {
            stones.amount = new SafeInt(held);
            Assert.That(
                (bag.HasRoomFor(.1f * (most - held)), bag.HasRoomFor(.1f * (most - held + 1))),
                Is.EqualTo((true, false)),
                $"{held} held"
            );
        }
    }

    // 5 to 14 coins, times the kind, times 1.05 for the one level of luck that every hero starts with, rounded up.
    [TestCase(BattleKind.Creature, 3, 8, .5f)]
    [TestCase(BattleKind.Rescue, 2, 4, .5f)]
    [TestCase(BattleKind.Cave, 6, 15, 1)]
    [TestCase(BattleKind.Dungeon, 21, 59, 3)]
    [TestCase(BattleKind.Boss, 42, 118, 8)]
    [TestCase(BattleKind.GuildCamp, 27, 74, 5)]
    [TestCase(BattleKind.EnemySettlement, 3, 8, .5f)]
    public void TheKindOfFightSetsCoinsAndExperience(BattleKind kind, int fewestCoins, int mostCoins, float experienceFactor)
    {
        var outcome = new BattleOutcome(kind, null, CommonCreature, success: true);
        float plain = Hub.progressController.GetLevelUpData(1).missionBaseXP * experienceFactor;
        int experience = (int)MathF.Ceiling(plain + (int)(plain / 10)); // a tenth for the one level of intelligence
        var rewards = Enumerable
            .Range(0, 150)
            .Select(_ =>
            {
                Hub.progressController.LoadSaveGame(null);
                return Grant(outcome);
            })
            .ToList();

        Assert.That(
            (rewards.Min(reward => reward.coinsGained), rewards.Max(reward => reward.coinsGained)),
            Is.EqualTo((fewestCoins, mostCoins))
        );
        Assert.That(rewards.Select(reward => reward.xpGained), Is.All.EqualTo(experience));
    }

    [Test]
    public void VictoryDefeatAndAGiftEachHaveTheirOwnHeaderAndACreatureStandsInItsLand()
    {
        var creature = Hub.enemyController.enemyConfigs.First(config =>
            config is { theme: MapTheme.UpperworldSnow, isWaterCreature: false }
        );
        RewardsVC[] screens = [Fight(won: true), Fight(won: false), Present(Of(Potion, 1))];
        Assert.That(screens.Select(screen => screen.plaque.Look), Is.Unique);
        Assert.That(
            screens.Select(screen => (screen.winHeader.Active, screen.loseHeader.Active)),
            Is.EqualTo(new[] { (true, false), (false, true), (false, false) })
        );
        Assert.That(screens[0].Tiles.Single(tile => tile.land.Active).land.Look, Is.SameAs(Theme.Look("snowPasture")));

        RewardsVC Fight(bool won) =>
            Hub.navigationController.Present<RewardsVC>(screen =>
                screen.SetupEnemyReward(new BattleOutcome(BattleKind.Creature, null, creature, won))
            );
    }

    [Test]
    public void WhatAFirstVictoryBringsBesidesItsWealthIsExplainedWhenPressed()
    {
        var point = new POI { gameController = Hub, RegionTowerId = "1-2" };
        var victory = new BattleOutcome(BattleKind.Creature, point, CommonCreature, success: true);
        var screen = Hub.navigationController.Present<RewardsVC>(reward => reward.SetupEnemyReward(victory));
        game.Play(2);
        game.Click(screen.Tiles.Single(tile => tile.ShowsCreature).button);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Does.Contain(CommonCreature.name));
        game.Top<GeneralDialogVC>().Close();
        game.Click(screen.Tiles.Single(tile => tile.nameText.Text == Texts.Get("Hud/RegionTowerPower")).button);
        Assert.That(game.TopScreen, Is.TypeOf<InfoVC>());
    }

    [Test]
    public void ALostFightBringsOnlyAFewCoins()
    {
        var reward = Grant(new BattleOutcome(BattleKind.Creature, null, CommonCreature, success: false));
        Assert.That(reward.coinsGained, Is.InRange(2, 4));
        Assert.That(
            (reward.xpGained, reward.companionGained, reward.gemsGained, reward.manaGained),
            Is.EqualTo((0, 0, 0, 0)),
            "mana is full"
        );
    }

    [TestCase(false)]
    [TestCase(true, TestName = "It stays there in a window that leaves no room above")]
    public void ContinueStaysUnderThePointerWhenAVideoIsReadyLater(bool isFull)
    {
        ConfigController.adNetwork = AdNetwork.Admob;
        var screen = Hub.navigationController.Present<RewardsVC>(reward =>
            reward.SetupEnemyReward(new BattleOutcome(BattleKind.Creature, null, CommonCreature, success: true))
        );
        if (isFull)
            screen.descriptionText.Text = string.Join('\n', Enumerable.Repeat("A long story", 11));
        game.Play(.5);
        float before = screen.continueButton.World.TransY;
        ConfigController.adNetwork = AdNetwork.IronSource;
        game.Play(.1);
        Assert.That(screen.doubleRewardButton.Active);
        Assert.That(screen.continueButton.World.TransY, Is.EqualTo(before).Within(.5));
    }

    [Test]
    public void AWindowThatAppearsWithinOneSlowFrameStandsInTheMiddle()
    {
        var screen = RewardsVC.Present(Hub, Bundle.Of([BundleEntry.OfCurrency(Currency.CoinsId, 1)]), "");
        game.Scene.Step(seconds: .2);
        game.Play(.1);
        var middle = screen.World.MapPoint(screen.Rect.MidX, screen.Rect.MidY);
        Assert.That(middle.Y, Is.EqualTo(Hub.host.ScreenSize.Height / 2f).Within(1));
    }

    [TestCase(BattleKind.Rescue, 1)]
    [TestCase(BattleKind.SpawnPit, 2)]
    [TestCase(BattleKind.Cave, 2)]
    [TestCase(BattleKind.Dungeon, 3)]
    public void EvenALostFightScoresForTheTowerOfItsRegion(BattleKind kind, int score)
    {
        var point = new POI { gameController = Hub, RegionTowerId = "1-2" };
        Assert.That(Grant(new BattleOutcome(kind, point, CommonCreature, success: false)).regionTowerScoreGained, Is.EqualTo(score));
    }

    [Test]
    public void AWildMultiplierOfTheConfigurationTakesNoMoney()
    {
        Hub.configController.bossFightRewardCoinsMultiplier = -50;
        Assert.That(Grant(new BattleOutcome(BattleKind.Boss, null, CommonCreature, success: true)).coinsGained, Is.Zero);
    }

    [TestCase(9, 1, 0)]
    [TestCase(10, 0, 0)]
    [TestCase(99, 0, 1)]
    public void RoundNumbersOfGreatVictoriesBringAPoint(int victoriesBefore, int abilityPoints, int skillPoints)
    {
        Hub.abilityController.nextAbilityBonusPoint = new SafeInt(victoriesBefore);
        var reward = Grant(new BattleOutcome(BattleKind.Boss, null, CommonCreature, success: true));
        Assert.That((reward.abilityPointsGained, reward.skillPointsGained), Is.EqualTo((abilityPoints, skillPoints)));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void AVideoPaysHalfAgainOnlyIfItWasWatchedAndNeverLocksTheScreen(bool isWatched)
    {
        int atStart = Coins;
        var screen = ResourcesUtil.LoadGUI<RewardsVC>(Hub);
        screen.SetupEnemyReward(new BattleOutcome(BattleKind.Creature, null, CommonCreature, success: true));
        Hub.navigationController.PresentViewController(screen);
        int won = Coins - atStart;

        game.Click(screen.doubleRewardButton);
        game.WatchVideo(toItsEnd: isWatched);
        Assert.That(Coins - atStart, Is.EqualTo(won + (isWatched ? Math.Round(won * .5) : 0)));
        Assert.That(game.TopScreen, isWatched ? Is.SameAs(screen) : Is.InstanceOf<GeneralDialogVC>());
    }

    [TestCase(0, 0)]
    [TestCase(1, 37)]
    [TestCase(340, 12_500)]
    [TestCase(int.MaxValue, int.MaxValue)]
    public void GemsHaveAPriceInCoins(int gems, int coins) => Assert.That(ShopPrices.GetCoinPrice(gems), Is.EqualTo(coins));

    [TestCase(0, 25, 8)]
    [TestCase(100, 25, 14)]
    [TestCase(100_000_000, 25, 6_000_008)]
    [TestCase(100_000_000, 100_000_000, int.MaxValue)]
    public void BagSpaceGetsDearer(int bought, int more, int gems) =>
        Assert.That(ShopPrices.GetStoragePrice(bought, more), Is.EqualTo(gems));

    private EnemyConfig CommonCreature => Hub.enemyController.enemyConfigs.First(creature => creature.enemyQuality == EnemyQuality.Common);

    private static BundleEntry Of(ItemId id, int amount) => BundleEntry.Of(ObjectType.ITEM, (int)id, amount);

    private RewardsVC Present(params BundleEntry[] entries) => RewardsVC.Present(Hub, Bundle.Of(entries), "");

    private int Held(ItemId id) => Hub.inventoryController.GetAmount(id);

    private BattleReward Grant(BattleOutcome outcome)
    {
        var reward = new BattleReward(Hub, outcome);
        reward.Grant();
        return reward;
    }
}
