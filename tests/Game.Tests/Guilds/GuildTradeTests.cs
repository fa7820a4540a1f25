namespace Vornhollow.Game.Tests;

public class GuildTradeTests : GuildScreenTest
{
    private const ItemId Potion = ItemId.LargeXpPotion,
        Sword = ItemId.Tier1OneHandedSword;

    private List<TradeItem> Shelf => pal.CallGuild("GetGuildTradeData").guildTrade!.items!;

    [Test]
    public void ARarePieceChangesHandsWithItsPerkAndColours()
    {
        JoinThePal();
        pal.Offer(
            new
            {
                ItemId = Sword,
                Rarity = 1,
                PerkType = 2,
                PerkDelta = 3f,
                Color0 = 7,
            }
        );
        Open(GuildsTabs.Trader);
        var row = Rows<GeneralItemCell>().Single();
        int price = Bag.GetBuyPrice(row.item);
        Press(row.selectButton);
        Agree();

        var piece = Bag.items.Single(item => item.rarity == ItemRarity.Rare);
        Assert.That(
            (piece.id, piece.color0, piece.perks.Single().type, piece.perks[0].delta),
            Is.EqualTo((Sword, 7, ItemPerkType.ExtraIceDamage, 3f))
        );
        Assert.That((game.Coins, Shelf.Count, Home.notice.Active), Is.EqualTo((Coins - price, 0, true)));

        Assert.That(game.Await(Guild.Sell(piece, 1)), Is.Null);
        Assert.That(Shelf.Single() is { rarity: 1, perkType: 2, perkDelta: 3, color0: 7 });
        Assert.That((game.Coins, Bag.items.Contains(piece)), Is.EqualTo((Coins - price + Bag.GetSellPrice(piece), false)));
    }

    [Test]
    public void PartOfAStackIsSoldAtOnceAndTakenBackForTheSameCoins()
    {
        JoinThePal();
        var stack = Bag.Add(Potion, 12)!;
        Press(Open(GuildsTabs.Trader).sellButton);
        var picker = game.Top<TraderVC>();
        picker.sellTabs.Select(2);
        Press(Rows<GeneralItemCell>(picker).Single(row => row.item == stack).selectButton);
        game.Top<SliderDialogVC>().slider.Value = 5;
        Press(game.Top<SliderDialogVC>().continueButton);
        Agree();
        Assert.That(
            (game.Coins, Bag.GetAmount(Potion), Home.traderItemsRemaining),
            Is.EqualTo((Coins + 5 * Bag.GetSellPrice(stack), 7, 1))
        );

        Assert.That(Rows<GeneralItemCell>().Single().priceLabel.Text, Is.EqualTo(NumUtil.Format(5 * Bag.GetSellPrice(stack))));
        Press(Rows<GeneralItemCell>().Single().selectButton);
        Agree();
        Assert.That((game.Coins, Bag.GetAmount(Potion), Home.traderItemsRemaining), Is.EqualTo((Coins, 12, 2)));
    }

    [Test]
    public void NoLanguageSpeaksOfDeletingOnesOwnOffer()
    {
        var row = ScreenLoader.Load<GeneralItemCell>();
        var offer = new Item(ItemCatalogue.Find(Sword)!) { sellerId = Hub.playfabController.uid };
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            row.Setup(offer, null, QuickItemPickMode.GuildsVcTraderTab);
            Assert.That(row.selectButtonText.Text, Is.Not.Empty.And.Not.EqualTo(Texts.Get("General/Delete")), language.Name);
        }
    }

    [Test]
    public void ADealIsSettledAndSavedAlsoWhenItsScreenHasGone()
    {
        JoinThePal();
        pal.Offer(new { ItemId = Potion });
        Open(GuildsTabs.Trader);
        Press(Rows<GeneralItemCell>().Single().selectButton);
        game.Top<GeneralDialogVC>().OnYesPressed();
        Hub.navigationController.PopAllViewController();
        game.Scene.StepUntil(() =>
            game.StoredSave?.Data.inventoryController?.items?.Any(item => item.id == (int)Potion && item.amount == 1) == true
        );
        Assert.That((game.Coins < Coins, Hub.hudVC.simpleLoadingScreenVc.Active), Is.EqualTo((true, false)));
    }

    [Test]
    public void AWareIsNotOnTheShelfAndInTheBagWhenTheGameEndsBeforeTheAnswer()
    {
        JoinThePal();
        var stack = Bag.Add(Potion, 2)!;
        Hub.Save(async: false);
        int proceeds = Bag.GetSellPrice(stack);
        _ = Guild.Sell(stack, 1);
        game.StartWithStored(game.Host.Store.GetText(SaveGameUtil.Key)!);
        game.FinishLoading();
        Assert.That((Shelf.Count, Bag.GetAmount(Potion), game.Coins), Is.EqualTo((1, 1, Coins + proceeds)));
    }

    [TestCase("too poor", GuildController.TooFewCoins)]
    [TestCase("too late", GuildController.SoldOut)]
    [TestCase("cut off", GuildController.NotConnected)]
    public void APurchaseThatFailsMovesNothing(string mishap, string term)
    {
        JoinThePal();
        pal.Offer(new { ItemId = Potion });
        if (mishap == "too poor")
            game.SetBalance(Currency.CoinsId, 1);
        Open(GuildsTabs.Trader);
        if (mishap == "too late")
            pal.CallGuild("RemoveTradeItem", new { Uuid = Shelf[0].uuid, Amount = 1 });
        else if (mishap == "cut off")
            Fail("RemoveTradeItem");
        int coins = game.Coins;

        var buyButton = Rows<GeneralItemCell>().Single().selectButton;
        Assert.That(buyButton.IsOutOfReach, Is.EqualTo(mishap == "too poor"), "grey before it is pressed");
        Press(buyButton);
        Agree();
        ExpectToBeTold(term);
        Assert.That((game.Coins, Bag.GetAmount(Potion)), Is.EqualTo((coins, 0)));
    }

    [Test]
    public void AnOfferThatDoesNotArriveIsNotPaidAndFullStallsOfferAnotherForGems()
    {
        JoinThePal();
        var stack = Bag.Add(Potion, 2)!;
        Fail("AddGuildTradeItem");
        Assert.That(
            (game.Await(Guild.Sell(stack, 2)), game.Coins, Bag.GetAmount(Potion)),
            Is.EqualTo((GuildController.NotConnected, Coins, 2))
        );

        game.Await(Guild.Sell(stack, 1));
        game.Await(Guild.Sell(stack, 1));
        Assert.That(Open(GuildsTabs.Trader).sellButton.Active, Is.False);
        Press(Home.extraSlotButton);
        Agree();
        Assert.That((Purse.Gems, Home.sellButton.Active, Guild.GetNextSellSlotPrice()), Is.EqualTo((Gems - 100, true, 200)));
    }

    [Test]
    public void OffersThatNoBagCouldHoldAreNotListedAndHugeOnesAreNotCheap()
    {
        var sound = new TradeItem
        {
            id = (int)Sword,
            amount = 1,
            perkType = -1,
        };
        Azure.latestReceivedTradeItems =
        [
            sound with
            {
                id = -7,
            },
            sound with
            {
                amount = 0,
            },
            sound with
            {
                amount = 2,
            },
            sound with
            {
                rarity = 5,
            },
            sound with
            {
                perkType = 99,
            },
            sound with
            {
                perkType = 0,
                perkDelta = float.NaN,
            },
            sound with
            {
                color2 = 999,
            },
            sound with
            {
                decal = 999,
            },
            sound with
            {
                id = (int)Potion,
                amount = int.MaxValue,
            },
        ];
        var offer = Guild.GetOffers().Single();
        Assert.That(game.Await(Guild.Buy(offer, int.MaxValue)), Is.EqualTo(GuildController.TooFewCoins));
    }
}
