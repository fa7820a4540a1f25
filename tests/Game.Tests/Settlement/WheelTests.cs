/*
 * Tests the fortune wheel from the arithmetic of its angles up to the prize in the player's hands.
 * OpenWheel founds a settlement, raises the wheel and returns its screen; a spin then runs as the
 * scene is stepped, until the reward screen covers the wheel. Holding measures what the player
 * owns of a prize, so tests compare amounts before and after. The prize is owed from the moment
 * the spin starts, which the tests that kill the game rely on.
 */
namespace Vornhollow.Game.Tests;

public class WheelTests
{
    /// <summary>
    /// Eight slots are 45 degrees wide and centred on multiples of 45, so slot 0 ends just below
    /// 22.5. An angle of 350 is within 22.5 of a full turn and gives 0; -3645 is 315 after adding
    /// eleven turns, and 315 / 45 gives 7.
    /// </summary>
    [TestCase(22.4f, 0)]
    [TestCase(22.5f, 1)]
    [TestCase(350, 0)]
    [TestCase(-3645, 7)]
    public void TheSlotUnderThePointerFollowsFromTheAngle(float angle, int slot) =>
        Assert.That(WheelSpin.SlotAt(angle, 8), Is.EqualTo(slot));

    [Test]
    public void EverySlotComesUpAboutEquallyOften()
    {
        // A fixed seed gives the same 2000 spins in each run, so the limits below cannot fail by
        // chance.
        RandomUtil.Seed(1);
        var counts = Enumerable
            .Range(0, 2000)
            .Select(_ => new WheelSpin(45 * RandomUtil.Next(8), RandomUtil.Range(WheelSpin.ShortestWhirl, WheelSpin.LongestWhirl)))
            .CountBy(spin => WheelSpin.SlotAt(spin.EndAngle, 8))
            .Select(slot => slot.Value);
        // An even share is 2000 / 8 = 250. CountBy yields no entry for a slot that never came up,
        // so the count of 8 shows that none is missing.
        Assert.That(counts.ToList(), Has.Count.EqualTo(8).And.All.InRange(160, 360));
    }

    [Test]
    public void ASpinTakesAsLongAt30FramesAsAt144()
    {
        Assert.That(Measure(30), Is.EqualTo(Measure(144)).Within(.1).And.InRange(8, 11));

        static double Measure(int framesASecond)
        {
            using var game = new TestGame();
            var screen = OpenWheel(game);
            // Seeded right before the spin so that both frame rates draw the same whirl; otherwise
            // the two durations would differ by chance.
            RandomUtil.Seed(5);
            screen.OnSpinButtonPressed();
            int frames = 0;
            // The spin is over once another screen lies on top, so frames divided by the rate is
            // the duration in game time.
            for (; game.TopScreen == screen; frames++)
                game.Scene.Step(seconds: 1.0 / framesASecond);
            return (double)frames / framesASecond;
        }
    }

    [Test]
    public void ThePictureAtTheTopIsWhatIsGranted()
    {
        using var game = new TestGame();
        var screen = OpenWheel(game);
        // The loop goes on until each slot has won at least once; a slot that wins again is
        // checked again and its removal does nothing.
        var unseen = screen.wheel.Slots.ToHashSet();
        while (unseen.Count > 0)
        {
            // Makes the daily spin available again for this round.
            game.gameController.fortuneWheelController.lastDefaultSpinUsedTime = 0;
            // Taken for all slots, since the winner is not known before the spin.
            var before = screen.wheel.Slots.ToDictionary(slot => slot, slot => Holding(game, slot.Prize));
            screen.OnSpinButtonPressed();
            while (game.TopScreen == screen)
                game.Scene.Step(seconds: .1);
            // Finds the winner from where the pictures are drawn, with y growing downwards, and
            // not from SlotUnderPointer, so a wheel that shows one prize and grants another fails.
            var top = screen.wheel.Slots.MinBy(slot =>
                slot.itemImage.World.MapPoint(slot.itemImage.Rect.MidX, slot.itemImage.Rect.MidY).Y
            )!;
            var prize = top.Prize;
            game.Top<RewardsVC>().OnContinueButtonPressed();
            game.Play(.2);

            Assert.That(Holding(game, prize) - before[top], Is.EqualTo(prize.amount), $"{prize}");
            unseen.Remove(top);
        }
    }

    /// <summary>
    /// A negative number stands for waiting until the winning slot flashes instead of for a fixed
    /// time. 12 seconds is longer than a spin takes, so the reward screen is already up.
    /// </summary>
    [TestCase(.1, TestName = "Killed while it winds up")]
    [TestCase(-1, TestName = "Killed while the winner is cheered")]
    [TestCase(12, TestName = "Killed on the reward screen")]
    public void AKillLosesNoPrizeAndGivesNoneTwice(double seconds)
    {
        using var game = new TestGame();
        var screen = OpenWheel(game);
        var prizes = game.gameController.fortuneWheelController.GetPrizes();
        var before = prizes.ToDictionary(prize => prize, prize => Holding(game, prize));
        screen.OnSpinButtonPressed();
        // The prize is in the save data as soon as the button is pressed, long before the wheel
        // stops.
        var won = game.gameController.fortuneWheelController.GetSaveData().owedPrize!;
        if (seconds < 0)
            game.Scene.StepUntil(() => screen.wheel.SlotUnderPointer.flash.Active);
        game.Play(Math.Max(seconds, 0));

        game.Kill();
        // The second kill shows whether a prize already paid at the first restart would be paid
        // again.
        game.Kill();

        Assert.That(Holding(game, won) - before[won], Is.EqualTo(won.amount));
        Assert.That(game.gameController.fortuneWheelController.IsDailySpinAvailable(1), Is.False);
    }

    [Test]
    public void PinMarkAndReminderFollowASpinAtOnce()
    {
        using var game = new TestGame();
        var screen = OpenWheel(game);
        var (hub, wheel) = (game.gameController, game.PointOf(BuildingId.SpinWheel));
        // Signs gives the pin's caption, whether the settlement shows news of the wheel, and
        // whether a reminder is planned.
        Assert.That(Signs(), Is.EqualTo(("Ready!", true, false)));

        screen.OnSpinButtonPressed();

        // No time is played after the press, so all three must change within it. 64800 seconds are
        // 18 hours.
        Assert.That(Signs(), Is.EqualTo((NumUtil.FormatRemainingTime(64800), false, true)));

        (string?, bool, bool) Signs() =>
            (
                PoiSign.Of(wheel).Caption,
                game.Settlement.HasNews(SettlementNews.Wheel),
                hub.localPushNotificationsController.GetReminders()
                    .Exists(reminder => reminder.description == Texts.Get("Notifications/FortuneWheelAvailableMessage"))
            );
    }

    [Test]
    public void ATurningWheelTakesNeitherEscapeNorASecondSpin()
    {
        using var game = new TestGame();
        // Without ads the extra spin is ready with no video watched, so the attempt below could
        // really use it up.
        game.gameController.adController.noAds = true;
        var screen = OpenWheel(game);
        var fortune = game.gameController.fortuneWheelController;
        game.Click(screen.spinButton);

        game.Tap(Key.Escape);
        screen.OnRewardedVideoButtonPressed();
        game.Click(screen.buildingPanel.moveButton);
        // Neither Escape nor the move button may leave the screen, and the extra spin must still
        // be unspent.
        Assert.That((game.TopScreen, fortune.GetExtraSpin()), Is.EqualTo((screen, ExtraSpin.Ready)));

        game.WaitFor<RewardsVC>().OnContinueButtonPressed();
        // Once the wheel has stopped the same extra spin is accepted, and the next one rests for
        // 1800 seconds, half an hour.
        game.Click(screen.rvButton);
        Assert.That(
            (screen.isSpinning, fortune.GetExtraSpin(), fortune.GetVideoSpinTimeRemaining()),
            Is.EqualTo((true, ExtraSpin.Resting, 1800))
        );
    }

    [Test]
    public void AWholeVideoEarnsASpinThatWaitsAndTheSecondBringsTheOffer()
    {
        using var game = new TestGame();
        var screen = OpenWheel(game);
        // The video button is not there at once, so the scene is stepped until it appears.
        game.Scene.StepUntil(() => screen.rvButton.Active);
        game.Click(screen.rvButton);
        // A video broken off early leads to a dialog and earns nothing, so the extra spin still
        // asks for a video.
        game.WatchVideo(toItsEnd: false);
        game.WaitFor<GeneralDialogVC>().OnYesPressed();
        Assert.That(game.gameController.fortuneWheelController.GetExtraSpin(), Is.EqualTo(ExtraSpin.AfterVideo));

        // Counts one ad as watched, so that the whole video below is the second and brings the
        // offer.
        game.gameController.promotionsController.DidWatchRegularAd();
        game.Click(screen.rvButton);
        game.WatchVideo();
        game.WaitFor<PremiumPromotionVC>();
        // Killed while the offer is open: the earned spin must have been saved by then.
        game.Kill();

        Assert.That(game.gameController.fortuneWheelController.GetExtraSpin(), Is.EqualTo(ExtraSpin.Ready));
    }

    private static FortuneWheelVC OpenWheel(TestGame game)
    {
        game.FoundSettlement();
        // Leaves room for item prizes, as a full bag would spoil the amounts that Holding
        // compares.
        game.gameController.inventoryController.rewardedInventoryCapacity = 1000;
        return game.Visit<FortuneWheelVC>(game.Raise(BuildingId.SpinWheel));
    }

    /// <summary>
    /// Any type other than items and companion points is taken as a currency, with the prize's id
    /// as the currency's.
    /// </summary>
    private static int Holding(TestGame game, WheelPrize prize) =>
        prize.type switch
        {
            FortuneWheelObjectType.ITEM => game.gameController.inventoryController.GetAmount((ItemId)prize.id),
            FortuneWheelObjectType.COMPANION_POINTS => game.gameController.enemyCollectController.GetCollectedAmountInLevel(
                (EnemyId)prize.id
            ),
            _ => game.Balance(prize.id),
        };
}
