namespace Vornhollow.Game.Tests;

public class EventScreenTests
{
    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private LiveEventsController Events => Hub.liveEventsController;
    private LiveEvent Running => Events.GetCurrentLiveEvent()!;
    private TieredEventConfig Ladder => Running.tieredEventConfig!;

    [TearDown]
    public void End() => game.Dispose();

    [TestCase("2026-12-30", typeof(LiveEventsShopVC))]
    [TestCase("2026-12-20", typeof(PresentLiveEventVC))]
    [TestCase("2026-11-06", typeof(TieredLiveEventVC))]
    [TestCase("2022-06-25", typeof(TieredLiveEventVC), TestName = "An old shop event with a ladder opens the ladder")]
    public void TheButtonOpensTheEventsScreenWhichClosesWithTheEvent(string date, Type screen)
    {
        Begin(date);
        Assert.That(Open<RunningEventVC>(), Is.TypeOf(screen));
        game.PassDays(9);
        game.Play(.1);
        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void ATieredEventWithoutALadderIsASale()
    {
        Begin("2026-11-06");
        Running.tieredEventConfig = null;
        Running.standardLadder = null;
        var errors = new RowErrors();
        Running.Check(errors);
        Assert.That(errors, Is.Empty);

        var sale = Open<LiveEventVC>();
        Assert.That(sale.descriptionLabel.Text, Does.Contain("<color=#F08C44>+25%</color>"));
        game.Click(sale.actionButton);
        Assert.That(game.TopScreen, Is.TypeOf<ShopVC>());
    }

    [Test]
    public void APackIsBoughtOnceAClickAndThreeTimesAtMost()
    {
        Begin("2026-12-30");
        Running.collectedAmount = 430;
        int gems = game.Gems;
        var shop = Open<LiveEventsShopVC>();
        for (int i = 0; i < 3; i++)
        {
            game.Click(shop.packCells[0].buyButton);
            shop.packCells[0].buyButton.Click!();
            game.Top<RewardsVC>().OnContinueButtonPressed();
        }
        Assert.That(shop.packCells.Select(cell => cell.buyButton.Interactable), Is.All.False);
        Assert.That(Events.TryBuyPack(Events.packs[0]), Is.False);
        game.Restart();
        Assert.That((Running.collectedAmount, Running.numPack0Bought, game.Gems - gems), Is.EqualTo((130, 3, 15)));
    }

    [Test]
    public void APackPaysWhateverItShowsOnce()
    {
        Begin("2026-12-30");
        Running.collectedAmount = 100;
        Events.packs[0].contents = Bundle.Of(
            BundleEntry.OfCurrency(Currency.CoinsId, 1),
            BundleEntry.Of(ObjectType.NO_ADS, 0, 1),
            BundleEntry.Of(ObjectType.STORAGE, 0, 2),
            BundleEntry.Of(ObjectType.STRANGERS, 0, 3),
            BundleEntry.Of(ObjectType.SKILLPOINTS, 0, 4)
        );
        int[] before = Belongings();
        game.Click(Open<LiveEventsShopVC>().packCells[0].buyButton);
        game.Top<RewardsVC>().OnContinueButtonPressed();
        game.Restart();
        Assert.That(Belongings().Zip(before, (now, then) => now - then), Is.EqualTo(new[] { 1, 1, 2, 3, 4 }));

        int[] Belongings() =>
            [
                game.Coins,
                Hub.adController.noAds ? 1 : 0,
                Hub.inventoryController.GetAdditionalInventoryCapacity(),
                Hub.buildController.settlementPopulation,
                Hub.skillController.skillPointsRemaining.GetValue(),
            ];
    }

    [Test]
    public void AnEventThatEndsLeavesTheRewardAboveItsShopAlone()
    {
        Begin("2026-12-30");
        Running.collectedAmount = 200;
        game.Click(Open<LiveEventsShopVC>().packCells[2].buyButton);
        game.PassDays(9);
        game.Play(.2);
        game.Top<RewardsVC>().OnContinueButtonPressed();
        Assert.That(
            (game.TopScreen, Hub.inventoryController.GetItem(ItemId.BuildingResourceBricks) != null),
            Is.EqualTo(((ViewController?)null, true))
        );
    }

    [Test]
    public void AClaimedTierAndItsRewardsAreInOneSave()
    {
        Begin("2026-11-06");
        Ladder.currentTier = 1;
        Ladder.currentTierProgress = 1000;
        var (gems, room) = (game.Gems, Hub.inventoryController.rewardedInventoryCapacity);
        var screen = Open<TieredLiveEventVC>();
        game.Click(screen.claimButton);
        screen.OnClaimButtonPressed();
        game.Kill();
        Assert.That(
            (Ladder.currentTier, Ladder.currentTierProgress, game.Gems - gems, Hub.inventoryController.rewardedInventoryCapacity - room),
            Is.EqualTo((2, 900, 4, 10))
        );
    }

    [TestCase(1, 0)]
    [TestCase(3, 2)]
    [TestCase(5, 2)]
    [TestCase(30, 15)]
    public void ATierIsFinishedForHalfAGemAPoint(int missing, int price)
    {
        Begin("2026-11-06");
        Ladder.currentTierProgress = 40 - missing;
        game.SetBalance(Currency.DiamondsId, price);
        var screen = Open<TieredLiveEventVC>();
        game.Click(screen.rushButton);
        game.Click(game.Top<RushDialogVC>().yesButton);
        Assert.That(
            (Ladder.currentTierProgress, game.Gems, screen.claimButton.Active, screen.rushButton.Active),
            Is.EqualTo((40, 0, true, false))
        );
    }

    [Test]
    public void NoGemsAreTakenForATierThatIsGone([Values] bool eventEnds)
    {
        Begin("2026-11-06");
        game.SetBalance(Currency.DiamondsId, 50);
        var ladder = Ladder;
        game.Click(Open<TieredLiveEventVC>().rushButton);
        if (eventEnds)
            game.PassDays(7);
        else
            ladder.currentTier++;
        game.Click(game.Top<RushDialogVC>().yesButton);
        Assert.That((game.Gems, ladder.currentTierProgress), Is.EqualTo((50, 0)));
    }

    [TestCase("2025-09-20", 0, "event points", 0)]
    [TestCase("2024-05-05", 0, "strangers", 0)]
    [TestCase("2026-06-20", 3, "snow creatures", 0)]
    [TestCase("2026-06-20", 5, "finished every tier", 1)]
    public void TheTaskSaysWhatTheTierCounts(string date, int tier, string words, float fill)
    {
        Begin(date);
        Ladder.currentTier = tier;
        var screen = Open<TieredLiveEventVC>();
        Assert.That(screen.statusLabel.Text, Does.Contain(words));
        Assert.That(screen.progressBar.Fill, Is.EqualTo(fill));
    }

    [Test]
    public void AGiftIsGrantedOnceAndBeforeItsLidIsOff([Values] bool isKilled)
    {
        Begin("2026-12-20");
        Running.currentPresentProgress = 130;
        int training = game.Balance(Currency.TrainingPointsId);
        var screen = Open<PresentLiveEventVC>();
        game.Click(screen.claimButton);
        screen.OnClaimButtonPressed();
        if (isKilled)
            game.Kill();
        else
            Assert.That(game.WaitFor<RewardsVC>().Tiles.Count(), Is.EqualTo(7));
        Assert.That(
            (Running.currentPresentRound, Running.currentPresentProgress, game.Balance(Currency.TrainingPointsId) - training),
            Is.EqualTo((1, 105, 10))
        );
    }

    [Test]
    public void GiftsFollowTheirStageAndAgreeBetweenPlayers()
    {
        Begin("2026-10-16");
        var mine = OpenTen();
        RandomUtil.Seed(77);
        Assert.That(OpenTen().Select(gift => gift[1].objectId), Is.EqualTo(mine.Select(gift => gift[1].objectId)));
        Assert.That(Stages(gift => gift[1] is { objectType: ObjectType.CURRENCY, objectId: Currency.TrackingTimeId }), Is.EqualTo([2]));
        Assert.That(Stages(gift => gift[2].objectId == Currency.CompanionEssenceId), Is.EqualTo([4, 9]));
        Assert.That(Events.TryClaimPresent(), Is.Null);

        IEnumerable<int> Stages(Func<List<BundleEntry>, bool> holds) => Enumerable.Range(0, 10).Where(stage => holds(mine[stage]));

        List<List<BundleEntry>> OpenTen()
        {
            Running.currentPresentRound = 0;
            Running.currentPresentProgress = 110;
            return [.. Enumerable.Range(0, 10).Select(_ => Events.TryClaimPresent()!.bundleEntries)];
        }
    }

    [TestCase("2026-12-28 23:59:50", true)]
    [TestCase("2027-01-04 23:59:50", false)]
    public void ACountdownAtZeroAsksTheServer(string date, bool runsAfterwards)
    {
        Begin(date);
        Assert.That(Events.GetCurrentLiveEvent() != null, Is.Not.EqualTo(runsAfterwards));
        double zero = Events.GetNextChangeTime()!.Value;
        game.Scene.StepUntil(() => Events.GetCurrentLiveEvent() != null == runsAfterwards);
        Assert.That(game.Scene.Clock.Server.Now - zero, Is.InRange(0, 60));
    }

    [Test]
    public void AHuntsCountdownAtZeroAsksTheServer()
    {
        Begin("2026-05-14");
        long end = Hub.challengesController.activeChallengeExpireTS = TimeUtil.GetServerUnixTime(Hub) + 5;
        game.Scene.StepUntil(() => Hub.playfabController.lastReceivedServerTimestamp >= end);
    }

    [Test]
    public void ThePlayerAlwaysHasATextToReadAndNoDebts()
    {
        Begin("2026-12-30");
        var described = Events.scheduledLiveEvents.Where(entry =>
            entry is { liveEventLogicType: LiveEventLogicType.ShopEvent, tieredEventConfig: null }
            || entry.hasUpperworldPoi
            || entry.hasUnderworlddPoi
        );
        Assert.That(described.Select(entry => Events.GetLiveEventDescription(entry.themeType).Length), Is.All.GreaterThan(20));

        Events.LoadSaveGame(
            new()
            {
                liveEvents =
                [
                    new()
                    {
                        id = 59,
                        collectedAmount = -5,
                        numPack3Bought = -9,
                        currentPresentRound = -1,
                    },
                ],
            }
        );
        Assert.That((Running.collectedAmount, Running.numPack3Bought, Running.currentPresentRound), Is.EqualTo((0, 0, 0)));
    }

    private void Begin(string date)
    {
        game = new TestGame(date);
        game.SkipTutorials();
        game.Play(.3);
    }

    private T Open<T>()
        where T : ViewController
    {
        Hub.hudVC.liveEventButton.Open();
        return game.Top<T>();
    }
}
