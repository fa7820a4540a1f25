/*
 * Checks purchases for money from the click on a price to the grant, through late approvals,
 * restarts, interrupted programs and a store that misbehaves, and the choice and contents of the
 * offers. Buy clicks a price and answers the store's sheet, and grants are mostly read as gems
 * above the starting balance. The practice store keeps open orders in a file. StartProgramAnew
 * swaps in a store that knows only this file, so a test can show what survives the end of the
 * program.
 */
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

public class StoreTests : GameFixture
{
    /// <summary>
    /// The starting balance and the contents of the smallest gem pack, gems0.
    /// </summary>
    private const int StartGems = 100,
        Pack = 120;

    private PromotionsController Promotions => Hub.promotionsController;
    private string OrderFile => Path.Combine(game.Host.DataFolder, PracticeStore.FileName);

    [SetUp]
    public void Start()
    {
        game.SkipTutorials();
        Hub.characterController.wasCharacterSetup = true;
    }

    /// <summary>
    /// The three numbers are the share granted at each point in time. AskForApproval pays within
    /// the minute, PayDeliverLate only at the next start, and a refused request at no time.
    /// </summary>
    [TestCase(PracticeOutcome.Buy, 1, 1, 1)]
    [TestCase(PracticeOutcome.Cancel, 0, 0, 0)]
    [TestCase(PracticeOutcome.Decline, 0, 0, 0)]
    [TestCase(PracticeOutcome.AskForApproval, 0, 1, 1)]
    [TestCase(PracticeOutcome.AskAndBeRefused, 0, 0, 0)]
    [TestCase(PracticeOutcome.PayDeliverLate, 0, 0, 1)]
    public void EveryOutcomeEndsTheWaitAndGrantsAtItsTime(PracticeOutcome outcome, int atOnce, int aMinuteLater, int afterNextStart)
    {
        Buy(game.FindInShop("gems0").storeButton, outcome);
        // The first purchase leaves a reward or a message on the stack, which is cleared before
        // the shop is opened again.
        Hub.navigationController.PopAllViewController();
        Buy(DailyOffer().buyButton, outcome);
        // Relies on the order of the enum: the deferred outcomes must stand from AskForApproval
        // onwards. A refusal counts among them, since the offer stays reserved until the answer is
        // known.
        bool isDeferred = outcome >= PracticeOutcome.AskForApproval;
        Assert.That((Granted(), Promotions.HasPendingDailyOffer), Is.EqualTo((atOnce, isDeferred)));

        game.PassSeconds(60);
        Assert.That(Granted(), Is.EqualTo(aMinuteLater));
        // The second start shows that an order granted at the first one is finished and does not
        // pay again.
        for (int start = 0; start < 2; start++)
        {
            StartProgramAnew();
            Assert.That((Granted(), Hub.iapController.isPayingUser), Is.EqualTo((afterNextStart, afterNextStart == 1)));
        }
        // An offer that was granted is used up for the day, while a refused or cancelled one can
        // be bought again.
        Assert.That(DailyOffer().buyButton.Enabled, Is.EqualTo(afterNextStart == 0));

        // Both purchases together bring 120 + 100 = 220 gems, which gives 1. If only the pack
        // arrived the result would be about 0.55, so a half grant matches no expected value.
        double Granted() => (game.Gems - StartGems) / (Pack + 100.0);
    }

    /// <summary>
    /// Both outcomes share the same description. Only the title tells a cancelled purchase from a
    /// declined one.
    /// </summary>
    [TestCase(PracticeOutcome.Cancel, "Trading/NothingBought")]
    [TestCase(PracticeOutcome.Decline, "General/Oops")]
    public void WhoCancelsHearsThatNothingWasBought(PracticeOutcome outcome, string titleTerm)
    {
        Buy(game.FindInShop("gems0").storeButton, outcome);
        var message = game.Top<GeneralDialogVC>();
        Assert.That(
            (message.headerText.Text, message.descriptionText.Text),
            Is.EqualTo((Texts.Get(titleTerm), Texts.Get("Trading/ShopPaymentFailed")))
        );
    }

    [TestCase(false, TestName = "Ended between payment and grant: granted once")]
    [TestCase(true, TestName = "Ended between grant and confirmation: granted once")]
    public void AnInterruptedPurchaseIsGrantedOnce(bool wasGranted)
    {
        // Answers the sheet directly instead of through Buy, because no frame may run between the
        // payment and the reading of the file.
        game.Click(game.FindInShop("gems0").storeButton);
        ((PracticeStoreSheet)game.Host.Cover!).Answer(PracticeOutcome.Buy);
        string paid = File.ReadAllText(OrderFile);
        // One frame grants the order and confirms it in the file. Writing the earlier text back
        // restores the state of a program that ended after the grant but before the confirmation.
        if (wasGranted)
        {
            game.Scene.Step();
            Assert.That(File.ReadAllText(OrderFile), Is.Not.EqualTo(paid));
            File.WriteAllText(OrderFile, paid);
        }

        StartProgramAnew();
        // An empty list means that the order was confirmed in the end, so it cannot come back at a
        // later start.
        Assert.That((game.Gems, File.ReadAllText(OrderFile)), Is.EqualTo((StartGems + Pack, "[]")));
        // The reward is shown only if the grant happens in this run. An order granted before is
        // merely confirmed, without a screen.
        Assert.That(game.TopScreen is RewardsVC, Is.Not.EqualTo(wasGranted));
    }

    /// <summary>
    /// The last value is what may be added in total: an order delivered twice still brings 120
    /// gems, not 240.
    /// </summary>
    [TestCase(StoreMishap.OrderTwice, PracticeOutcome.Buy, Pack)]
    [TestCase(StoreMishap.UnknownProduct, PracticeOutcome.Buy, 0)]
    [TestCase(StoreMishap.FailureWithoutProduct, PracticeOutcome.Decline, 0)]
    [TestCase(StoreMishap.Disconnected, PracticeOutcome.Cancel, 0)]
    public void AStoreThatMisbehavesNeitherPaysTwiceNorLocksTheGame(StoreMishap mishap, PracticeOutcome outcome, int gems)
    {
        var cell = game.FindInShop("gems0");
        game.Click(cell.storeButton);
        // Calls the handler again while the first purchase is waiting, which a click might not
        // reach.
        game.Top<ShopVC>().OnBuyWithIAPPressed(cell);
        // Added only after the sheet is open, so that the mishap strikes the answer and not the
        // request.
        game.AppStore.Mishaps.Add(mishap);
        game.AnswerStore(outcome);
        Assert.That((game.Gems - StartGems, game.IsSpinning, game.Host.Cover), Is.EqualTo((gems, false, (Cover?)null)));
        Assert.That(game.TopScreen, gems > 0 ? Is.InstanceOf<RewardsVC>() : Is.InstanceOf<GeneralDialogVC>());
    }

    [Test]
    public void WhatCannotBeSoldFailsAtOnceAndAMadeUpOrderGrantsNothing()
    {
        var cell = game.FindInShop("gems0");
        // Marked as unavailable before the click, so the request itself fails: a message appears
        // at once, without a spinner or a sheet.
        game.AppStore.Unavailable.Add(cell.Row.iapSku!);
        game.Click(cell.storeButton);
        Assert.That((game.TopScreen is GeneralDialogVC, game.IsSpinning, game.Host.Cover), Is.EqualTo((true, false, (Cover?)null)));

        // Hands the controller an order that the store did not issue. A known product in it must
        // not be enough for a grant.
        Hub.iapController.OnPurchasePending(new StoreOrder("made up", cell.Row.iapSku, null));
        Assert.That(game.Gems, Is.EqualTo(StartGems));
    }

    [Test]
    public void AnOfferSaysWhenItsMoneyIsNotReal()
    {
        Promotions.OpenStartOffer();
        var starter = Hub.navigationController.Present<StartPromotionVC>();
        Assert.That(
            (starter.aboutMoneyText.Active, starter.aboutMoneyText.Text),
            Is.EqualTo((true, "Play money is free and never runs out."))
        );
    }

    [Test]
    public void ALatePaymentGrantsWhatWasShownAndWaitsForTheMap()
    {
        // The same product serves the starter offer and the cheaper level-up offer.
        Promotions.OpenStartOffer();
        Promotions.OpenLevelUpOffer(5);
        // Just over an hour played without any payment selects the cheaper offer. In the table of
        // offers further down, 3000 seconds at the same level still give the usual one.
        Hub.statsController.GetStatData(StatType.TotalPlayTime)!.floatAmount = 3601;
        Buy(Hub.navigationController.Present<LevelUpPromotionVC>().buyButton, PracticeOutcome.AskForApproval);
        Hub.navigationController.PopAllViewController();
        var starter = Hub.navigationController.Present<StartPromotionVC>();

        game.PassSeconds(60);
        // The gems are booked when the approval arrives, but the reward screen does not cover the
        // offer that is open.
        Assert.That((game.Gems - StartGems, game.TopScreen), Is.EqualTo((500, (ViewController)starter)));
        // Since the product is the same, only the offer remembered with the order can tell which
        // of the two to close.
        Assert.That((Promotions.IsStartDiscountAvailable(), Promotions.IsLevelUpDiscountAvailable()), Is.EqualTo((true, false)));
        starter.Close();
        Assert.That(game.WaitFor<RewardsVC>().Tiles[1].amountText.Text, Is.EqualTo("+500"));
    }

    [Test]
    public void ASheetThatOutlastsTheSceneStillSellsWhatWasShown()
    {
        Promotions.OpenPremiumOffer();
        game.Click(Hub.navigationController.Present<PremiumPromotionVC>().buyButton);
        // The sheet belongs to the host, so it is still open after the scene is rebuilt, and its
        // answer reaches a game that did not start the purchase.
        game.Restart();
        game.Click(((PracticeStoreSheet)game.Host.Cover!).buyButton);
        game.WaitFor<RewardsVC>();
        Assert.That(game.Gems - StartGems, Is.EqualTo(1000));
    }

    [Test]
    public void AGemPackOfASaleStaysLargerWhenItIsPaidAfterTheSale()
    {
        game.PassDays(10);
        // Ordered on a day of the sale and approved only later. The size is fixed by the order, so
        // the 938 gems still arrive twenty days on.
        Buy(game.FindInShop("gems2").storeButton, PracticeOutcome.AskForApproval);
        game.PassDays(20);
        Assert.That(game.Gems - StartGems, Is.EqualTo(938));
    }

    [Test]
    public void ADailyOfferDeferredOverMidnightGivesTheVeryPieceThatWasShown()
    {
        // Noted before the purchase, because the offer changes with the day.
        var shown = Promotions.GetDailyOfferItem(Promotions.GetDailyOffer())!;
        Buy(DailyOffer().buyButton, PracticeOutcome.PayDeliverLate);
        game.PassDays(1);
        // A new day must not replace an offer whose payment is still open, so the button says that
        // it is pending.
        Assert.That(DailyOffer().buyButtonText.Text, Is.EqualTo(Texts.Get("Trading/DailyOfferPending")));

        StartProgramAnew();
        var piece = Hub.inventoryController.items.Single(item => item.rarity == ItemRarity.Epic);
        // The perk is compared along with the id: a piece rolled anew at delivery could have the
        // right id and still differ in its perk.
        Assert.That(
            (piece.id, piece.perks.Single().type, piece.perks[0].delta),
            Is.EqualTo((shown.id, shown.perks[0].type, shown.perks[0].delta))
        );
        // The 25 units of bag space come with the offer. The button is free again because the
        // delivery ended the wait and a new day has begun.
        Assert.That((Hub.inventoryController.rewardedInventoryCapacity, DailyOffer().buyButton.Enabled), Is.EqualTo((25, true)));
    }

    [Test]
    public void ADamagedOrderFileCostsOnlyItselfAndReleasesTheDailyOfferOnceTheStoreAnswers()
    {
        Buy(DailyOffer().buyButton, PracticeOutcome.AskForApproval);
        // Cut off in the middle of a name, so the file cannot be read as JSON and the order in it
        // is lost.
        File.WriteAllText(OrderFile, "[{\"Transac");
        StartProgramAnew(StoreMishap.FetchFails);
        // A failed fetch says nothing about the order, so the offer stays reserved until the store
        // has really answered.
        Assert.That(Promotions.HasPendingDailyOffer, Is.True);
        Assert.That((DailyOffer().buyButton.Enabled, game.Gems), Is.EqualTo((true, StartGems)));
    }

    [Test]
    public void ANewGameKeepsRemoveAdsWithoutTheGemsAndGetsTheUsualContentsOfOpenOrders()
    {
        Promotions.OpenPremiumOffer();
        Buy(Hub.navigationController.Present<PremiumPromotionVC>().buyButton, PracticeOutcome.Buy);
        Assert.That((Hub.adController.noAds, game.Gems - StartGems), Is.EqualTo((true, 1000)));
        // Two orders are left undelivered on purpose, so that they reach the new game and not the
        // old one.
        Buy(game.FindInShop("gems0").storeButton, PracticeOutcome.PayDeliverLate);
        Hub.navigationController.PopAllViewController();
        Buy(DailyOffer().buyButton, PracticeOutcome.PayDeliverLate);

        Hub.ResetGame(wasAccountDeleted: false);
        game.FinishLoading();
        StartProgramAnew();
        // The lasting product returns, but not its 1000 gems. The two open orders are delivered
        // with 120 and 100 gems, which makes 220.
        Assert.That((Hub.adController.noAds, game.Gems - StartGems), Is.EqualTo((true, Pack + 100)));
    }

    [Test]
    public void ThePremiumTrackIsUnlockedWithoutItsScreenAndIsNotSoldTwiceMeanwhile()
    {
        var screen = Hub.navigationController.Present<MonthlyChallengeRewardsVC>();
        Buy(screen.premiumOffer.buyPremiumButton, PracticeOutcome.AskForApproval);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        // The approval is still open, so a second click must not bring up another sheet.
        game.Click(screen.premiumOffer.buyPremiumButton);
        Assert.That(game.Host.Cover, Is.Null);

        // Closes the screen that started the purchase. The approval then has to unlock the track
        // without it.
        game.Restart();
        game.PassSeconds(60);
        Assert.That(Hub.monthlyChallengesController.premiumUnlocked, Is.True);
    }

    /// <summary>
    /// Payers get the usual or the larger offers by level, while a player who has not paid gets the
    /// discount once he has played long enough. At level 15 with 3601 seconds that is
    /// basicspecialoffer, and for a payer of the same level it is bigspecialoffer.
    /// </summary>
    [TestCase(5, false, 3000, "default", "levelupoffer", 500)]
    [TestCase(15, false, 3601, "default_discount", "basicspecialoffer", 500)]
    [TestCase(5, true, 3601, "default", "levelupoffer", 500)]
    [TestCase(15, true, 0, "default_plus", "bigspecialoffer", 1000)]
    [TestCase(30, true, 0, "item_storage", "bigspecialoffer", 1000)]
    public void TheLevelUpOfferFitsThePlayerAndIsCheaperThanItsCrossedOutPrice(
        int level,
        bool hasPaid,
        int played,
        string tag,
        string product,
        int gems
    )
    {
        Hub.iapController.isPayingUser = hasPaid;
        Hub.statsController.GetStatData(StatType.TotalPlayTime)!.floatAmount = played;
        Promotions.OpenLevelUpOffer(level);
        var offer = Hub.navigationController.Present<LevelUpPromotionVC>();
        Assert.That((offer.tag, offer.reward.sku), Is.EqualTo((tag, IAPController.SkuPrefix + product)));
        Assert.That(TestGame.NumberIn(offer.oldPriceText.Text), Is.GreaterThan(TestGame.NumberIn(offer.buyButtonText.Text)));

        Buy(offer.buyButton, PracticeOutcome.Buy);
        Assert.That((game.Gems - StartGems, offer.IsClosed, Promotions.IsLevelUpDiscountAvailable()), Is.EqualTo((gems, true, false)));
        // Integer division turns the gems into the number of epic pieces: 500 / 1000 is 0 and 1000
        // / 1000 is 1, so only the big offers contain one.
        Assert.That(Hub.inventoryController.items.Count(item => item.rarity == ItemRarity.Epic), Is.EqualTo(gems / 1000));
    }

    [Test]
    public void AnOfferedPieceStaysUntilThePlayerOwnsItAsAnEpicOne()
    {
        Promotions.OpenLevelUpOffer(10);
        var (daily, levelUp) = (Promotions.GetDailyOffer()!.itemId, Promotions.GetLevelUpPromotionItemId(refreshOwnedItem: true));
        game.Restart();
        // Nothing offered is owned yet, so the refresh reports no change and both pieces must be
        // the same after the restart.
        Assert.That(Promotions.RefreshDailyOfferEquipment(), Is.False);
        Assert.That(
            (Promotions.GetDailyOffer()!.itemId, Promotions.GetLevelUpPromotionItemId(refreshOwnedItem: true)),
            Is.EqualTo((daily, levelUp))
        );

        // Adding the piece is not enough; it is its epic rarity that makes the offer move on to
        // another one.
        foreach (var id in new[] { (ItemId)daily, levelUp })
            Hub.inventoryController.Add(id, 1)!.rarity = ItemRarity.Epic;
        Assert.That(Promotions.RefreshDailyOfferEquipment(), Is.True);
        Assert.That(Promotions.GetLevelUpPromotionItemId(refreshOwnedItem: true), Is.Not.EqualTo(levelUp));
    }

    /// <summary>
    /// Opens the shop anew on each call and leaves it open. Single fails unless exactly one daily
    /// offer is in view.
    /// </summary>
    private DailyOfferCell DailyOffer() => game.Shown<DailyOfferCell>(ShopVC.Open(Hub)).Single();

    /// <summary>
    /// Checks that the game waits while the sheet is open and stops waiting with any answer. Each
    /// outcome except Buy must end in a message, the deferred ones included. The message or reward
    /// stays open, so the caller has to clear it before going on.
    /// </summary>
    private void Buy(Button price, PracticeOutcome outcome)
    {
        game.Click(price);
        Assert.That(game.IsSpinning, Is.True);
        game.AnswerStore(outcome);
        Assert.That((game.IsSpinning, game.TopScreen is GeneralDialogVC), Is.EqualTo((false, outcome != PracticeOutcome.Buy)));
    }

    /// <summary>With a store that knows only what stands in its file.</summary>
    private void StartProgramAnew(params StoreMishap[] mishaps)
    {
        // A new object, so nothing held in the old store's memory can help. It connects without
        // delay, and the three frames after the restart give it time to deliver before the test
        // looks.
        var store = new PracticeStore(game.Host.DataFolder, game.Host.Canvas, isDeveloper: false, game.Backend.Clock)
        {
            SecondsToConnect = 0,
        };
        // Set before the restart, so that a mishap such as FetchFails already applies to the first
        // contact with the store.
        store.Mishaps.UnionWith(mishaps);
        game.Host.AppStore = store;
        game.Restart();
        game.Scene.Step(frames: 3);
    }
}
