/*
 * Checks which screen follows a closed reward or level-up, what each prompt pays, and which
 * buttons are shown once the release has pages to lead to. The tests set state on Hub, present a
 * screen, click its buttons and then read the top of the navigation stack or the balances. Several
 * restart the game in between, so what they compare has to survive that. A ReleaseWithPages is
 * held by a using declaration: lines above it run without pages, lines below it with them, until
 * the test ends.
 */
namespace Vornhollow.Game.Tests;

public class PromptTests : GameFixture
{
    /// <summary>
    /// Looked up through Hub at each use, so no test keeps a navigation controller from before a
    /// restart.
    /// </summary>
    private NavigationController Screens => Hub.navigationController;

    /// <summary>
    /// A null followUp means that no screen is left after continue. With wins = 2 a won creature
    /// fight leads to StartPromotionVC, the same count after a lost fight leads nowhere, and so
    /// does a won fight against a settlement.
    /// </summary>
    [TestCase(1, true, BattleKind.Creature, typeof(RateAppVC))]
    [TestCase(2, true, BattleKind.Creature, typeof(StartPromotionVC))]
    [TestCase(3, true, BattleKind.Creature, null)]
    [TestCase(1, false, BattleKind.Creature, null)]
    [TestCase(2, false, BattleKind.Creature, null)]
    [TestCase(1, true, BattleKind.EnemySettlement, null)]
    [TestCase(2, true, BattleKind.EnemySettlement, null)]
    public void OnlyTheFirstTwoFightsThatAreWonHaveAFollowUp(int wins, bool isWon, BattleKind kind, Type? followUp)
    {
        using var release = new ReleaseWithPages();
        // The count is written before the reward is shown, so wins = 1 stands for a reward whose
        // fight is already counted as the first.
        Hub.statsController.SetStat(StatType.BattlesCompleted, wins);
        var reward = ShowReward(kind, isWon);
        // Sharing depends on the kind of fight alone: the button is there for a lost creature
        // fight too.
        Assert.That(reward.shareButton.Active, Is.EqualTo(kind == BattleKind.Creature));
        game.Click(reward.continueButton);
        // Compares the exact type. An empty stack gives null here, which matches a null followUp.
        Assert.That(game.TopScreen?.GetType(), Is.EqualTo(followUp));
        // The discount has to start together with its screen: after RateAppVC, or after no screen,
        // it is still closed.
        Assert.That(Hub.promotionsController.IsStartDiscountAvailable(), Is.EqualTo(followUp == typeof(StartPromotionVC)));
    }

    [Test]
    public void TheFirstLevelsMeetEachPromptOnceAndOneAtATime()
    {
        using var release = new ReleaseWithPages();
        List<string> met = [];
        // Null puts the player on the server, as the isOnServer cases of the reminder test do.
        // Without it the reminder expected at level 4 would not come.
        game.Backend.AccountsFolder = null;
        for (int completed = 1; completed <= 14; completed++)
        {
            RewardsVC.PresentLevelUp(Hub, Hub.progressController.GetLevel(completed));
            game.Click(game.Top<RewardsVC>().continueButton);
            // A second prompt lying under the first would not show in TopScreen, so the depth of
            // the stack is checked as well.
            Assert.That(Screens.GetStackCount(), Is.AtMost(1));
            // The label is the level reached, not the one completed: completed = 3 is noted as "4
            // GeneralDialogVC". Levels without a prompt add nothing.
            if (game.TopScreen is { } followUp)
                met.Add($"{completed + 1} {followUp.GetType().Name}");
            // Clears the screens before the next level, and makes the game go on from what it has
            // kept about earlier prompts.
            game.Restart();
        }
        Assert.That(
            string.Join(", ", met),
            Is.EqualTo(
                "4 GeneralDialogVC, 5 LevelUpPromotionVC, 6 ReviewAppVC, 10 LevelUpPromotionVC, 11 ShareAppVC, 15 LevelUpPromotionVC"
            )
        );
    }

    /// <summary>
    /// The reminder needs both conditions: no linked address and an account on the server. Each of
    /// the other two cases takes one of them away.
    /// </summary>
    [TestCase(false, true, true)]
    [TestCase(true, true, false)]
    [TestCase(false, false, false, TestName = "Nobody is asked for an address that would not keep his hero safe")]
    public void OnlyAPlayerWithoutAnAddressIsRemindedAndLedToTheSettings(bool isLinked, bool isOnServer, bool isReminded)
    {
        Hub.emailLinked = isLinked;
        if (isOnServer)
            game.Backend.AccountsFolder = null;
        // Completing level 3 is the step at which the test above meets the GeneralDialogVC.
        RewardsVC.PresentLevelUp(Hub, Hub.progressController.GetLevel(3));
        game.Click(game.Top<RewardsVC>().continueButton);
        (game.TopScreen as GeneralDialogVC)?.OnYesPressed();
        // If no dialog came, the conditional call before this did nothing and the stack must be
        // empty. If one came, its yes must have opened the settings.
        Assert.That(game.TopScreen, isReminded ? Is.InstanceOf<SettingsVC>() : Is.Null);
    }

    [Test]
    public void NothingFollowsARewardThatIsTooHeavyAndThePremiumOfferDoesNotStart()
    {
        Hub.promotionsController.regularAdsShown = 5;
        // 5000 large stones are more than the bag can carry, so continue has to end at
        // InventoryFullVC instead of closing the reward for good.
        var stones = Bundle.Of(BundleEntry.Of(ObjectType.ITEM, (int)ItemId.BuildingResourceLargeStones, 5000));
        var reward = RewardsVC.Present(Hub, stones, "");
        // The reward is counted towards the offer on purpose. The false expected below then shows
        // that the full bag holds the offer back, not that nothing was counted.
        reward.CountTowardsPremiumOffer();
        game.Click(reward.continueButton);
        Assert.That(
            (game.TopScreen is InventoryFullVC, Screens.GetStackCount(), Hub.promotionsController.IsPremiumDiscountAvailable()),
            Is.EqualTo((true, 1, false))
        );
    }

    [Test]
    public void VideoAndSharingEachPayOnceAndTheTilesAgreeWithTheWallet()
    {
        // Far from the next level, which would bring coins of its own.
        Hub.progressController.LoadSaveGame(new() { level = 40 });
        int atStart = game.Coins;
        var reward = ShowReward(BattleKind.Dungeon, isWon: true);
        // The coins are paid as soon as the reward is shown, so the difference can be read before
        // any button is clicked.
        double won = game.Coins - atStart;
        game.Click(reward.doubleRewardButton);
        game.WatchVideo();
        // The video adds half of the first sum, and sharing later adds a quarter of the new total.
        // With 100 coins won that is 100 + 50 = 150, then 150 / 4 = 37.5, rounded to 38, which
        // makes 188. Math.Round takes exact halves to the even number, so the game has to round
        // the same way.
        won += Math.Round(won / 2);

        game.Click(reward.shareButton);
        var share = game.Top<ShareScreenshotVC>();
        share.awardBattleBonus!();
        // The second call stands for a bonus reported twice and must change neither the tile nor
        // the wallet.
        share.awardBattleBonus();
        share.Close();
        won += Math.Round(won / 4);
        Assert.That(
            (reward.Tiles[0].amountText.Text, reward.shareBonusTag.Active, reward.doubleRewardButton.Active),
            Is.EqualTo(($"+{won}", false, false))
        );
        // The wallet is read only after a restart, so both bonuses must have been saved and not
        // merely displayed.
        game.Restart();
        Assert.That(game.Coins - atStart, Is.EqualTo(won));
    }

    /// <summary>
    /// The words are matched character by character, including the curly apostrophe.
    /// </summary>
    [TestCase(true, "I’ve defeated")]
    [TestCase(false, "was too much for me!")]
    public void WhatIsSharedTellsHowTheFightEnded(bool isWon, string words)
    {
        game.Click(ShowReward(BattleKind.Creature, isWon).shareButton);
        game.Click(game.Top<ShareScreenshotVC>().yesButton);
        // Single also fails if the yes shared nothing or shared more than once.
        Assert.That(game.Apps.Shared.Single().Text, Does.Contain(words));
    }

    [Test]
    public void ALevelReachedBySharingIsShownAfterContinue()
    {
        var reward = ShowReward(BattleKind.Creature, isWon: true);
        var progress = Hub.progressController;
        // Leaves the player one point short of the next level. With 100 required and 30 held it
        // adds 69, giving 99. It is worked out after the reward is shown, so experience from the
        // fight itself is already included.
        progress.AddExperience(progress.GetCurrentLevel().experienceRequired - progress.experience.GetValue() - 1);
        // Any experience in the bonus now crosses the border while the first reward is still open,
        // so the level-up has to wait for continue.
        reward.AwardShareScreenshotBonus();
        game.Click(reward.continueButton);
        Assert.That(game.Top<RewardsVC>().levelText.Text, Is.EqualTo("2"));
    }

    [Test]
    public void AYesPaysOnceWhateverHappensOutsideAndTheRatingIsNotAskedForAgain()
    {
        // Functions rather than screens, so that each prompt is presented only when its turn comes
        // and the one before it has been closed.
        foreach (
            var present in (Func<FavourVC>[])
                [() => Screens.Present<RateAppVC>(), () => Screens.Present<ReviewAppVC>(), () => Screens.Present<ShareAppVC>()]
        )
        {
            var prompt = present();
            game.Click(prompt.yesButton);
            // A second yes while the first may still be under way. The spinner has to end before
            // the screens are popped.
            prompt.OnYesButtonPressed();
            game.Scene.StepUntil(() => !game.IsSpinning);
            Screens.PopAllViewController();
        }
        game.Restart();
        // 100 gems at the start and one payment from each of the three prompts make 140. A prompt
        // paying twice would exceed that.
        Assert.That(game.Gems, Is.EqualTo(100 + 5 + 10 + 25));
        Assert.That(game.Apps.Shared, Has.Count.EqualTo(1));

        Hub.statsController.SetStat(StatType.BattlesCompleted, 1);
        game.Click(ShowReward(BattleKind.Creature, isWon: true).continueButton);
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void EachNetworkPaysOnce()
    {
        using var release = new ReleaseWithPages();
        // The first round ends with 135 gems and 7 opened pages, the second with 135 gems and 14.
        // The links keep working, but the 35 gems come once, even across a restart.
        for (int round = 0; round < 2; round++)
        {
            game.Click(game.FindInShop("follow").storeButton);
            game.Top<SocialFollowVC>().rows.ForEach(row => game.Click(row.button));
            game.Restart();
            Assert.That((game.Gems, game.Apps.Opened.Count), Is.EqualTo((135, 7 * (round + 1))));
        }
    }

    [Test]
    public void NoButtonLeadsToAPageThatThereIsNot()
    {
        Assert.That(ShownButtons(), Is.Empty);
        using var release = new ReleaseWithPages();
        // The game is started again with the pages in place before the buttons are read a second
        // time.
        game.Restart();
        Assert.That(ShownButtons(), Is.EqualTo(new[] { "chat", "rate", "help", "terms", "follow", "promote", "icon" }));

        // Returns the names in the order of the array below, not in their order on the screen, so
        // the expected list follows the array.
        List<string> ShownButtons()
        {
            game.Play(.3);
            var settings = Screens.Present<SettingsVC>();
            var shop = Screens.Present<ShopVC>();
            // First throws for a name that no row has, so a renamed row fails the test instead of
            // passing as hidden.
            bool IsInShop(string name) => shop.IsOffered(ShopRow.All.First(row => row.name == name));
            (string Name, bool IsShown)[] buttons =
            [
                ("chat", settings.communityButton.Active),
                ("rate", settings.rateButton.Active),
                ("help", settings.contactButton.Active),
                ("terms", settings.termsButton.Active),
                ("follow", IsInShop("follow")),
                ("promote", IsInShop("promote")),
                ("icon", Hub.hudVC.gamePromotionButton.Active || Hub.hudVC.crossPromoButtonNode.Active),
            ];
            // The array already holds plain values at this point, so closing the screens cannot
            // change what is returned.
            Screens.PopAllViewController();
            return [.. buttons.Where(button => button.IsShown).Select(button => button.Name)];
        }
    }

    [TestCase(true)]
    [TestCase(false)]
    public void TheOtherGamesStayAwayOnlyIfThePlayerSaysSo(bool saysSo)
    {
        var screen = Screens.Present<CrossPromoVC>();
        // The toggle starts switched off, so one click switches it on, and the other case closes
        // the screen without touching it.
        if (saysSo)
            game.Click(screen.dontShowToggle);
        screen.OnCloseButtonPressed();
        game.Restart();
        Assert.That(Hub.promotionsController.hideCrossPromo0, Is.EqualTo(saysSo));
    }

    [Test]
    public void TheCommunityInviteComesOnceNeverTogetherWithTheDailyRewardAndOnlyIfThereIsACommunity()
    {
        Hub.characterController.wasCharacterSetup = true;
        // Makes a daily reward ready to claim. It has to come up first and alone, and only after
        // it is claimed can the stack stay empty.
        Hub.dailyRewardsController.UpdateDailyReward();
        Assert.That(PopupAfterLoading(), Is.InstanceOf<DailyRewardsVC>());
        Hub.dailyRewardsController.TryClaim();
        Assert.That(PopupAfterLoading(), Is.Null);

        using var release = new ReleaseWithPages();
        Assert.That(PopupAfterLoading(), Is.InstanceOf<DiscordInviteVC>());
        // The invite was shown one start earlier, so this start must remember it and stay quiet.
        Assert.That(PopupAfterLoading(), Is.Null);

        ViewController? PopupAfterLoading()
        {
            game.Restart();
            // Marks the changelog as read, so that it does not take the place of the popup under
            // test.
            Hub.changelogController.MarkCurrentAppVersionAsSeen();
            // The map is allowed only for the call that chooses the popup. The flag is set back
            // because the next round begins with a restart that relies on it.
            game.Host.StartsWithoutMap = false;
            Hub.OnLoadingScreenClosed();
            game.Host.StartsWithoutMap = true;
            Assert.That(Screens.GetStackCount(), Is.AtMost(1));
            return game.TopScreen;
        }
    }

    /// <summary>
    /// The colon belongs to the id: "AB12" gives "VH-DESKTOP:AB12", and without an id both are left
    /// out.
    /// </summary>
    [TestCase("", "Promo (VH-DESKTOP)")]
    [TestCase("AB12", "Promo (VH-DESKTOP:AB12)")]
    public void TheHeraldsMailNamesThePlayerIfHeHasAnId(string uid, string subject) =>
        Assert.That(PromoteGameVC.GetMailSubject(uid), Is.EqualTo(subject));

    /// <summary>
    /// The setup runs as part of presenting, and enemy config 0 is used throughout, so tests differ
    /// only in the kind of fight and its outcome.
    /// </summary>
    private RewardsVC ShowReward(BattleKind kind, bool isWon) =>
        Screens.Present<RewardsVC>(reward =>
            reward.SetupEnemyReward(new BattleOutcome(kind, null, Hub.enemyController.GetEnemyConfig(0), isWon))
        );
}
