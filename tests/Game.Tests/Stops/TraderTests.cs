namespace Vornhollow.Game.Tests;

public class TraderTests
{
    [Test]
    public void WhatIsBoughtIsMissingFromTheShelfForADay()
    {
        using var game = new TestGame();
        game.SetBalance(Currency.CoinsId, 100_000);
        var trader = game.Visit<TraderVC>(PutTrader(game));
        var (before, lot) = (Shelf(game), trader.traderItems.First(lot => lot.amount == 3));
        int held = game.gameController.inventoryController.GetAmount(lot.item.id),
            price = game.gameController.inventoryController.GetBuyPrice(lot.item);

        trader.OnSelectPressed(new GeneralItemCell { item = lot.item });
        game.Top<SliderDialogVC>().slider.Value = 2;
        game.Click(game.Top<SliderDialogVC>().continueButton);
        game.Restart();

        Assert.That(
            (game.Balance(Currency.CoinsId), game.gameController.inventoryController.GetAmount(lot.item.id)),
            Is.EqualTo((100_000 - 2 * price, held + 2))
        );
        Assert.That(Shelf(game), Is.EqualTo(before.Select(row => row.Id == lot.item.id ? (row.Id, 1) : row)));
        game.PassDays(1);
        Assert.That(Shelf(game).Select(row => row.Id), Is.Not.EqualTo(before.Select(row => row.Id)));
    }

    [TestCase(1_000_000, 1000, true)]
    [TestCase(1, 1000, false, TestName = "Too poor for the whole shelf")]
    [TestCase(1_000_000, -70, false, TestName = "No room for the whole shelf")]
    public void TheWholeShelfIsBoughtOrNothing(int coins, int extraRoom, bool isBought)
    {
        using var game = new TestGame();
        var bag = game.gameController.inventoryController;
        game.SetBalance(Currency.CoinsId, coins);
        bag.rewardedInventoryCapacity = extraRoom;
        var trader = game.Visit<TraderVC>(PutTrader(game, TraderType.Weapons));
        int offered = Trade.GetCount(trader.traderItems),
            held = bag.items.Count;

        TradeAll(game, trader);
        Assert.That(
            (bag.items.Count - held, trader.noItemsNode.Active, game.Balance(Currency.CoinsId) < coins),
            Is.EqualTo((isBought ? offered : 0, isBought, isBought))
        );
    }

    [Test]
    public void BackFromTheShopTheTraderShowsTheNewCoinsAndKeepsTheMarks()
    {
        using var game = new TestGame();
        game.SetBalance(Currency.CoinsId, 1);
        game.gameController.inventoryController.rewardedInventoryCapacity = 1000;
        var trader = game.Visit<TraderVC>(PutTrader(game, TraderType.Weapons));

        TradeAll(game, trader);
        var shop = game.Top<ShopVC>();
        game.SetBalance(Currency.CoinsId, 500);
        shop.Close();
        game.Scene.StepUntil(() => game.TopScreen == trader);
        Assert.That(trader.coinsText.Text, Is.EqualTo("500"));
        Assert.That(trader.traderItems.Select(lot => lot.selected), Is.Not.Empty.And.All.True);
        var cells = game.Shown<GeneralItemCell>(trader);
        Assert.That(
            cells.Select(cell => cell.selectButton.IsOutOfReach),
            Is.EqualTo(cells.Select(cell => game.gameController.inventoryController.GetBuyPrice(cell.item) > 500))
        );
    }

    [Test]
    public void SellingAllTakesWholeStacksAndSparesFavourites()
    {
        using var game = new TestGame();
        var bag = game.gameController.inventoryController;
        bag.items.RemoveAll(item => InventoryController.IsItemInCategory(item, ItemCategory.Items));
        var potions = bag.Add(ItemId.MediumPotion, 12)!;
        bag.Add(ItemId.CurePotion, 1)!.fav = true;
        int coins = game.Balance(Currency.CoinsId);
        var trader = game.Visit<TraderVC>(PutTrader(game));

        trader.tabs.Select(1);
        trader.sellTabs.Select(2);
        TradeAll(game, trader);
        Assert.That(
            (bag.GetAmount(ItemId.MediumPotion), bag.GetAmount(ItemId.CurePotion), game.Balance(Currency.CoinsId) - coins),
            Is.EqualTo((0, 1, 12 * bag.GetSellPrice(potions)))
        );

        game.Click(trader.favButton);
        Assert.That(trader.traderItems.Single().item.id, Is.EqualTo(ItemId.CurePotion));
    }

    [TestCase(3, true)]
    [TestCase(4, false, TestName = "Enough is left for the quest")]
    public void WhatAQuestNeedsIsMarkedAndNotSoldByAccident(int held, bool isNeeded)
    {
        using var game = new TestGame();
        var (bag, quests) = (game.gameController.inventoryController, game.gameController.questController);
        bag.items.RemoveAll(item => item.id == ItemId.Tier1OneHandedSword);
        for (int i = 0; i < held; i++)
            bag.Add(ItemId.Tier1OneHandedSword, 1);
        quests.Accept(quests.CreateOffer(quests.GetMainQuestConfig(20)!), new POI());
        var trader = game.Visit<TraderVC>(PutTrader(game));
        trader.tabs.Select(1);
        var rows = game.Shown<GeneralItemCell>(trader);
        Assert.That(
            rows.Where(row => row.frame.questMark.Active),
            Is.Not.Empty.And.EqualTo(rows.Where(row => row.item.id == ItemId.Tier1OneHandedSword))
        );

        trader.OnSelectPressed(rows.First(row => row.frame.questMark.Active));
        string needs = Texts.Highlight("Quests/QuestStillNeeds", "Plain Sword × 3");
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text.Contains(needs), Is.EqualTo(isNeeded));
        game.Play(1);
        game.Tap(Key.Enter);
        Assert.That(bag.items.Count(item => item.id == ItemId.Tier1OneHandedSword), Is.EqualTo(isNeeded ? held : held - 1));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void TheHeroKeepsAWeapon(bool holdsOne)
    {
        using var game = new TestGame();
        var bag = game.gameController.inventoryController;
        var weapons = bag.GetWeaponItems();
        foreach (var weapon in weapons)
            weapon.equiped = holdsOne && weapon == weapons[0];
        var trader = game.Visit<TraderVC>(PutTrader(game));

        trader.tabs.Select(1);
        TradeAll(game, trader);
        Assert.That(bag.GetWeaponItems(), Is.EqualTo(holdsOne ? weapons[..1] : weapons));
    }

    [TestCase(2, true)]
    [TestCase(1, false)]
    public void ThePickerHandsOverWithoutSellingButNeverTheLastWeapon(int weaponsHeld, bool isPicked)
    {
        using var game = new TestGame();
        var bag = game.gameController.inventoryController;
        bag.items.Clear();
        for (int i = 0; i < weaponsHeld; i++)
            bag.Add(ItemId.Tier1Bow, 1);
        Item? picked = null;
        var picker = ResourcesUtil.LoadGUI<TraderVC>(game.gameController);
        picker.SetupSellQuickPick(item => picked = item);
        game.gameController.navigationController.PresentViewController(picker);

        picker.OnSelectPressed(new GeneralItemCell { item = bag.items[0] });
        Assert.That((picked != null, picker.IsClosed, bag.items.Count), Is.EqualTo((isPicked, isPicked, weaponsHeld)));
    }

    [Test]
    public void WhoOffersSomethingToHisGuildIsNotToldHowATraderWorks()
    {
        using var game = new TestGame();
        var hints = game.gameController.tutorialController;
        hints.LoadSaveGame(null);
        game.gameController.navigationController.Present<TraderVC>(picker => picker.SetupSellQuickPick(_ => { }));
        game.Play(1);
        Assert.That(hints.GetState(TutorialId.TraderVc), Is.EqualTo(TutorialDialogState.NotCompleted));

        game.Top<TraderVC>().Close();
        game.Visit<TraderVC>(PutTrader(game));
        game.Play(1);
        Assert.That(hints.GetState(TutorialId.TraderVc), Is.EqualTo(TutorialDialogState.Completed));
    }

    [Test]
    public void TheSettlementsShopGrowsWithItsLevelAndRefundsHalf()
    {
        using var game = new TestGame();
        var (build, bag) = (game.gameController.buildController, game.gameController.inventoryController);
        var config = build.buildingConfigs.First(config => config.poiType == PoiType.SettlementGeneralShop);
        var poi = game.PutPoint(PoiType.SettlementGeneralShop);
        build.activeBuildings =
        [
            new() { buildingId = (int)BuildingId.TownHall, level = 3 },
            poi.building = new()
            {
                buildingId = config.buildingId,
                level = 2,
                uniqueId = 1,
            },
        ];
        bag.Add(config.price0ItemId, 2 * config.price0ItemAmount - bag.GetAmount(config.price0ItemId));
        var shop = game.Visit<TraderVC>(poi);

        game.Click(shop.buildingPanel.upgradeButton);
        game.Top<GeneralDialogVC>().OnYesPressed();
        Assert.That(
            (poi.building.level, bag.GetAmount(config.price0ItemId), shop.buildingPanel.upgradeButton.Active),
            Is.EqualTo((3, 0, false))
        );
        Assert.That(shop.traderItems, Has.Count.InRange(21, 30));

        shop.buildingPanel.OnBuildingRemovePressed();
        game.Top<GeneralDialogVC>().OnYesPressed();
        Assert.That(
            (build.activeBuildings.Count, bag.GetAmount(config.price0ItemId), shop.IsClosed),
            Is.EqualTo((1, 2 * config.price0ItemAmount, true))
        );
    }

    private static POI PutTrader(TestGame game, TraderType type = TraderType.General)
    {
        var poi = game.PutPoint(PoiType.Trader);
        poi.traderType = type;
        return poi;
    }

    private static List<(ItemId Id, int Amount)> Shelf(TestGame game) =>
        Trade.GetStock(PutTrader(game)).ConvertAll(lot => (lot.item.id, lot.amount));

    /// <summary>Marks everything, presses the button and agrees to whatever comes up.</summary>
    private static void TradeAll(TestGame game, TraderVC trader)
    {
        game.Click(trader.multiSelectButton);
        trader.OnMultiSelectAllButtonPressed();
        game.Click(trader.actionButton);
        (game.TopScreen as GeneralDialogVC)?.OnYesPressed();
    }
}
