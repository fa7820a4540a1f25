using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

public class ShopTests : GameFixture
{
    private AdController Ads => Hub.adController;
    private InventoryController Bag => Hub.inventoryController;

    /// <summary>
    /// The network is a static setting and would outlive the test that switches it to Admob,
    /// leaving later tests without videos.
    /// </summary>
    [TearDown]
    public void End() => ConfigController.adNetwork = AdNetwork.IronSource;

    [Test]
    public void LargerIsCheaperAndNothingCanBeTurnedIntoMoreThanItCost()
    {
        // Sizes are compared only within one currency, in catalogue order. Rows without a currency
        // have no amount to compare.
        foreach (var sizes in ShopRow.All.Where(row => row.CurrencyId != null).GroupBy(row => row.CurrencyId))
        {
            Assert.That(sizes.Select(row => row.contents[0].objectAmount), Is.Ordered);
            // The price of one unit must fall strictly from size to size. Two sizes with an equal
            // unit price fail because of Unique, although Descending alone would accept them.
            Assert.That(
                sizes.Select(row => PriceOf(row) / row.contents[0].objectAmount),
                Is.Ordered.Descending.And.Unique,
                sizes.First().name
            );
        }
        foreach (var coins in ShopRow.All.Where(row => row.section == ShopSection.Coins))
        {
            Assert.That(coins.IsSoldForCoins, Is.False);
            // GetCoinPrice gives the coins asked for goods of that gem price. If the same gems
            // bought more coins than that, the detour through coins would leave some over.
            Assert.That(coins.contents[0].objectAmount, Is.AtMost(ShopPrices.GetCoinPrice(coins.gems)), coins.name);
        }
        // Raised before sell prices are read, so that whatever the skill adds to them is part of
        // the resale check.
        Hub.skillController.GetSkill(SkillType.Trading)!.level = new SafeInt(12);
        foreach (var pack in ShopRow.All.Where(row => row.IsPack))
        {
            // Adds up amount times sell price for everything in the pack. Selling it all may bring
            // back the pack's coin price at best.
            int resold = pack.contents.Sum(entry => entry.objectAmount * Bag.GetSellPrice(ItemCatalogue.Find((ItemId)entry.objectId)!));
            Assert.That(resold, Is.AtMost(ShopPrices.GetCoinPrice(pack.gems)), pack.name);
        }

        // Rows sold in the store have no gem price to use, so the number is taken out of their
        // price text. The result is a double, which keeps the fraction in the unit price.
        double PriceOf(ShopRow row) => row.iapSku == null ? row.gems : TestGame.NumberIn(Hub.iapController.GetIAPPrice(row.iapSku));
    }

    [Test]
    public void APackIsBoughtForGemsOrCoinsHoweverHeavyTheBagIs()
    {
        game.SetBalance(Currency.CoinsId, 3000);
        // Overfills the bag beforehand, so a pack that had to fit by weight could not be
        // delivered.
        Bag.Add(ItemId.BuildingResourceLargeStones, 5000);
        Buy(game.FindInShop("dyePack").gemButton);
        Buy(game.FindInShop("dyePack").coinButton);

        game.Restart();
        // The pack costs 70 gems the first time and 2574 coins the second, and each purchase
        // brings 10 dyes: 100 - 70 = 30 gems, 3000 - 2574 = 426 coins, 20 dyes.
        Assert.That((game.Gems, game.Coins, Bag.GetItem(ItemId.Dyes)!.amount.GetValue()), Is.EqualTo((30, 3000 - 2574, 20)));
    }

    [Test]
    public void BoughtBagSpaceMakesTheNextDearerAndLetsAFullBagTakeItsReward()
    {
        float limit = Bag.GetInventoryWeightLimit();
        var stones = ItemCatalogue.Find(ItemId.BuildingResourceLargeStones)!;
        // Aims 10 above the limit, and the cast rounds down to whole stones. With a limit of 100,
        // a bag at 20 and a weight of 4 it gives 90 / 4 = 22 stones, so 108 in total: too heavy
        // now, but within the 25 bought below.
        int tooMany = (int)((limit + 10 - Bag.GetInventoryWeight()) / stones.weight);
        game.Click(RewardsVC.Present(Hub, Bundle.Of(BundleEntry.Of(ObjectType.ITEM, (int)stones.id, tooMany)), "").continueButton);
        game.Click(game.Top<InventoryFullVC>().shopButton);
        // Tabs are numbered by the value of their section, so the selected index can be compared
        // with the enum.
        Assert.That(game.Top<ShopVC>().tabs.Selected, Is.EqualTo((int)ShopSection.Storage));

        Buy(game.FindInShop("storage0").gemButton);
        game.Click(game.Shown<InventoryFullCell>(game.Top<InventoryFullVC>())[0].takeButton);
        // The first extension adds 25 to the limit and costs 8 of the 100 gems. The next one is
        // then offered for 10.
        Assert.That((Bag.GetInventoryWeightLimit(), game.Gems), Is.EqualTo((limit + 25, 92)));
        Assert.That(Bag.GetItem(stones.id)!.amount.GetValue(), Is.EqualTo(tooMany));
        Assert.That(game.FindInShop("storage0").gemButtonText.Text, Is.EqualTo("10"));
    }

    [TestCase(Currency.CoinsId, ShopSection.Coins)]
    [TestCase(Currency.DiamondsId, ShopSection.Gems)]
    [TestCase(Currency.EnergyId, ShopSection.Health)]
    [TestCase(Currency.ManaId, ShopSection.Mana)]
    public void WhoHasTooLittleIsLedToItsSection(int currencyId, ShopSection section)
    {
        // Indexed by currency id below, so the order of the dialogs must follow the ids. Swapping
        // two of them would test the wrong shortage.
        Action<GameController, int>[] dialogs =
        [
            GeneralDialogVC.ShowNotEnoughSoftCurrencyDialog,
            GeneralDialogVC.ShowNotEnoughHardCurrencyDialog,
            GeneralDialogVC.ShowNotEnoughEnergyCurrencyDialog,
            GeneralDialogVC.ShowNotEnoughManaCurrencyDialog,
        ];
        dialogs[currencyId](Hub, 5);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        var shop = game.Top<ShopVC>();
        // The tab alone is not enough: the first cell in view must also sell the missing currency.
        Assert.That((game.Shown<ShopCell>(shop)[0].Row.CurrencyId, shop.tabs.Selected), Is.EqualTo((currencyId, (int)section)));
    }

    [Test]
    public void OnlyOffersThatLeadOutOfTheGameSayThatTheyDo()
    {
        Assert.That(NotesAndOffers(), Is.EqualTo(new[] { "referrals" }));
        using var release = new ReleaseWithPages();
        // The note stands between the offer that stays in the game and the two that need pages, so
        // the order in the list matters.
        Assert.That(NotesAndOffers(), Is.EqualTo(new[] { "referrals", "note", "follow", "promote" }));

        // Opens the shop afresh on each call, so it reflects whether there are pages at that
        // moment. Widgets that are neither a note nor a gem offer become null and are dropped by
        // OfType.
        IEnumerable<string> NotesAndOffers() =>
            game.Shown<Widget>(ShopVC.Open(Hub, ShopSection.GemOffers))
                .Select(widget =>
                    widget switch
                    {
                        ShopNote => "note",
                        ShopCell { Row.section: ShopSection.GemOffers } offer => offer.Row.name,
                        _ => null,
                    }
                )
                .OfType<string>();
    }

    [Test]
    public void EveryTabBringsItsSectionToTheTopAndStaysLit()
    {
        var shop = ShopVC.Open(Hub);
        // From the last section to the first, so the list also has to travel back up. Each tab is
        // found by the value of its section, which ties the order of the tabs to that of the enum.
        foreach (var section in Enum.GetValues<ShopSection>().Reverse())
        {
            game.Click(shop.tabs.Children[(int)section]);
            Assert.That((game.Shown<ShopCell>(shop)[0].Row.section, shop.tabs.Selected), Is.EqualTo((section, (int)section)));
        }
        // The dye pack need not be the very first cell, but it has to be among the first two in
        // view.
        Assert.That(game.Shown<ShopCell>(ShopVC.OpenDyePack(Hub)).Take(2).Select(cell => cell.Row.name), Does.Contain("dyePack"));
        Assert.That(game.Shown<ShopCell>(ShopVC.OpenTracking(Hub)).Count(cell => cell.Row.IsTrackingTimePack), Is.EqualTo(2));
    }

    [Test]
    public void TheVideoGiftGoesRoundEveryTwentyMinutesAndBringsThePremiumOffer()
    {
        Ads.shopRewardIndex = 3;
        game.Click(game.FindInShop("watchAd").giftButton);
        game.WatchVideo();
        game.Click(game.Top<RewardsVC>().continueButton);
        // The gift at index 3 brings 2 gems and one unit of bag space, which is booked as rewarded
        // and leaves the bought capacity at 0.
        Assert.That((game.Gems, Bag.rewardedInventoryCapacity, Bag.boughtInventoryCapacity), Is.EqualTo((102, 1, 0)));

        game.Restart();
        // Twenty minutes are 1200 seconds. At 1199 the gift is still locked, and moving the time
        // back by one more second opens it.
        Ads.lastShopRewardedVideoAdShown = TimeUtil.GetServerUnixTime(Hub) - 1199;
        Assert.That(Ads.CanClaimShopReward(), Is.False);
        Ads.lastShopRewardedVideoAdShown--;
        Assert.That(Ads.CanClaimShopReward(), Is.True);
        game.Click(game.FindInShop("watchAd").giftButton);
        game.WatchVideo();
        // Two gifts have taken the index from 3 to 5. The offer is not open yet, because it starts
        // only when the reward is closed.
        Assert.That((Ads.shopRewardIndex, Hub.promotionsController.IsPremiumDiscountAvailable()), Is.EqualTo((5, false)));
        game.Click(game.Top<RewardsVC>().continueButton);
        Assert.That(
            (game.TopScreen is PremiumPromotionVC, Hub.promotionsController.IsPremiumDiscountAvailable()),
            Is.EqualTo((true, true))
        );
    }

    [TestCase(null, TestName = "A video that is broken off pays nothing and never locks the shop")]
    [TestCase(VideoMishap.DisplayFails)]
    [TestCase(VideoMishap.RewardNeverComes)]
    public void AVideoWithoutRewardCostsNothingAndNeverLocksTheShop(VideoMishap? mishap)
    {
        // Without a mishap the video is broken off by the player. With one it is watched to its
        // end, so the failure is the only reason for the missing reward.
        if (mishap != null)
            game.Videos.Mishaps.Add(mishap.Value);
        // The music is on beforehand, so the check below can tell that a failed video brings it
        // back.
        Hub.sfxController.SetBgLoop(true);
        game.Click(game.FindInShop("watchAd").giftButton);
        game.WatchVideo(toItsEnd: mishap != null);

        game.Click(game.Top<GeneralDialogVC>().yesButton);
        // Nothing was paid, so nothing is used up either: the index stays at 0 and the gift can be
        // claimed at once.
        Assert.That((game.Gems, Ads.shopRewardIndex, Ads.CanClaimShopReward()), Is.EqualTo((100, 0, true)));
        Assert.That(Hub.sfxController.bgLoopEnabled, Is.True);
        game.Click(game.Top<ShopVC>().closeButton);
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void AMessageDuringTheVideoCostsNoGift()
    {
        game.Click(game.FindInShop("watchAd").giftButton);
        // The message must arrive while the video covers the game, so the test waits for the cover
        // first.
        game.Scene.StepUntil(() => game.Host.Cover != null);
        GeneralDialogVC.Tell(Hub, "News", "from elsewhere");
        game.WatchVideo();
        // The reward has to appear on top of the message, and the progress flag must be cleared,
        // or the gift would count as still running.
        Assert.That((game.Gems, game.TopScreen is RewardsVC, Ads.ShopRewardInProgress), Is.EqualTo((102, true, false)));
    }

    [Test]
    public void AnAbsenceDuringTheVideoCostsNoGift()
    {
        game.Click(game.FindInShop("watchAd").giftButton);
        game.Scene.StepUntil(() => game.Host.Cover != null);
        // Time passes with the video open. The claim must still be valid when the player comes
        // back.
        game.StayAway(TimeSpan.FromMinutes(5));
        game.WatchVideo();
        Assert.That((game.Gems, game.TopScreen is RewardsVC), Is.EqualTo((102, true)));
    }

    [Test]
    public void WithoutAVideoTheGiftIsHiddenUnlessAdsAreRemoved()
    {
        // The showing below fails and no other video can be loaded after it, so none is at hand
        // when the shop opens.
        game.Videos.Mishaps.UnionWith([VideoMishap.DisplayFails, VideoMishap.LoadFails]);
        Ads.ShowRewardBasedVideo();
        Assert.That(
            game.Shown<ShopCell>(ShopVC.Open(Hub)).Select(cell => cell.Row.name),
            Does.Contain("removeAds").And.Not.Contain("watchAd")
        );

        // Removing ads makes the gift independent of videos: it is paid without a cover, and the
        // waiting time starts as usual.
        Ads.noAds = true;
        game.Click(game.FindInShop("watchAd").giftButton);
        Assert.That((game.Gems, game.Host.Cover, Ads.CanClaimShopReward()), Is.EqualTo((102, (Cover?)null, false)));
    }

    [Test]
    public void WithoutANetworkThereAreNoVideosAndNobodyWaitsForOne()
    {
        ConfigController.adNetwork = AdNetwork.Admob;
        Ads.ShowRewardBasedVideo();
        // The request is reported as completed although nothing was loaded or shown, so code
        // waiting for the end of a video can go on.
        Assert.That((Ads.rewardedVideoLoaded, Ads.rewardedVideoCompleted, game.Host.Cover), Is.EqualTo((false, true, (Cover?)null)));
    }

    [Test]
    public void ConsentThatFailsIsNoConsentAndStopsNobody()
    {
        // Consent is there first, so the false after the restart comes from the failed request.
        // Loading has to finish all the same.
        Assert.That(Ads.hasAdConsent, Is.True);
        game.Videos.Mishaps.Add(VideoMishap.ConsentFails);
        game.Restart();
        Assert.That((Ads.hasAdConsent, Hub.IsLoading), Is.EqualTo((false, false)));
    }

    [Test]
    public void VideosShowThePlayersOwnCreaturesOnlyWhileHeAllowsIt([Values] bool allowsIt)
    {
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, allowsIt);
        // One creature is collected and another marked as a favourite. The favourite is expected
        // first among the guests.
        Hub.enemyCollectController.Add(EnemyId.Yeti, 3);
        Hub.enemyCollectController.ToggleFavorite(EnemyId.PinkFrog);
        var settings = Hub.navigationController.Present<SettingsVC>();
        game.Play(.5);
        // Switching off notes limits the use of data only. The guests must still depend on the ads
        // setting alone.
        settings.notesToggle.IsOn = false;
        Assert.That(Hub.settingsController.LimitDataTracking(), Is.True);

        game.Restart();
        game.Scene.StepUntil(() => game.Videos.IsReady);
        Ads.ShowRewardBasedVideo();
        Assert.That(
            ((CreatureVideo)game.Host.Cover!).Guests,
            Is.EqualTo(allowsIt ? new[] { EnemyId.PinkFrog, EnemyId.Yeti } : Array.Empty<EnemyId>())
        );
    }

    [Test]
    public void ConsentToMatchingVideosIsTakenBackAtOnceAndGivenOnlyWithHisAge()
    {
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: true);
        Hub.enemyCollectController.Add(EnemyId.Yeti, 3);
        game.Restart();
        // The video is ready before consent is withdrawn, so the empty guest list shows that the
        // withdrawal reaches a video already loaded.
        game.Scene.StepUntil(() => game.Videos.IsReady);
        var settings = Hub.navigationController.Present<SettingsVC>();
        game.Play(.5);
        settings.videosToggle.IsOn = false;
        Ads.ShowRewardBasedVideo();
        Assert.That(((CreatureVideo)game.Host.Cover!).Guests, Is.Empty);
        Assert.That((Hub.settingsController.LimitAdsTracking(), Hub.settingsController.LimitDataTracking()), Is.EqualTo((true, false)));

        game.Scene.StepUntil(() => game.Host.Cover == null);
        // Switching on opens a question first. A no must put the toggle back and leave tracking
        // limited; only the yes further down changes the setting.
        settings.videosToggle.IsOn = true;
        game.Click(game.WaitFor<GeneralDialogVC>().noButton);
        Assert.That((settings.videosToggle.IsOn, Hub.settingsController.LimitAdsTracking()), Is.EqualTo((false, true)));
        settings.videosToggle.IsOn = true;
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        Assert.That((settings.videosToggle.IsOn, Hub.settingsController.LimitAdsTracking()), Is.EqualTo((true, false)));
    }

    /// <summary>
    /// Takes a purchase for gems or coins through all its screens: the price, the confirmation and
    /// the reward. It returns with the reward closed, and fails on the way if the player cannot
    /// pay, because then no reward is there to close.
    /// </summary>
    private void Buy(Button price)
    {
        game.Click(price);
        game.Click(game.Top<RushDialogVC>().yesButton);
        game.Click(game.Top<RewardsVC>().continueButton);
    }
}
