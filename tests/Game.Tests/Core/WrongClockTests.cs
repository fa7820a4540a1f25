namespace Vornhollow.Game.Tests;

/// <summary>An empty battery says 2020 and a typing error 2031. Neither costs anything once the clock is right again.</summary>
public class WrongClockTests
{
    private const string Today = "2026-05-14 19:00",
        SameEvening = "2026-05-14 21:00",
        NextDay = "2026-05-15 19:00",
        DayAfter = "2026-05-16 19:00";

    private static readonly string[] wrongDates = ["2020-01-01", "2026-04-14", "2026-05-01", "2026-05-18", "2026-06-14", "2031-05-14"];

    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private MonthlyChallengesController Month => Hub.monthlyChallengesController;
    private DailyRewardsController Streak => Hub.dailyRewardsController;
    private QuestController Quests => Hub.questController;

    [SetUp]
    public void Begin() => game = new TestGame(Today);

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void TheMonthGoesOnWhereItWasLeft([ValueSource(nameof(wrongDates))] string wrongDate)
    {
        ComeBack(Today);
        Month.totalPointsCollected = 900;
        Month.activeRewards[0].claimed = true;
        Month.UnlockPremium();
        string board = Describe();

        ComeBack(wrongDate);
        if (string.CompareOrdinal(wrongDate, Today) < 0)
            Assert.That(Month.premiumUnlocked, "he is asked to pay again");
        ComeBack(NextDay);

        Assert.That(Describe(), Is.EqualTo(board));

        string Describe() =>
            $"{Month.currentMonth} {Month.totalPointsCollected} {Month.premiumUnlocked} {Month.GetImportantClaimableRewardsCount()} "
            + string.Join(' ', Month.activeChallenges.Select(challenge => $"{challenge.type} {challenge.targetType}"));
    }

    [Test]
    public void TheStreakGoesOn([ValueSource(nameof(wrongDates))] string wrongDate, [Values(SameEvening, NextDay, DayAfter)] string back)
    {
        LoadStreak(isClaimed: true);
        ComeBack(wrongDate);
        Streak.TryClaim();
        ComeBack(back);
        Assert.That((Streak.currentDayIdx, Streak.CanClaim), Is.EqualTo(back == SameEvening ? (4, false) : (5, true)));
    }

    [Test]
    public void TheStreakGoesOnTheDayBeforeTheWrongOne()
    {
        LoadStreak(isClaimed: true);
        ComeBack("2026-05-16");
        Streak.TryClaim();
        ComeBack(NextDay);
        Assert.That((Streak.currentDayIdx, Streak.CanClaim), Is.EqualTo((5, true)));
    }

    [TestCase("2020-01-01", "2026-05-20", "2026-05-21", "2026-05-22", "2020-01-01", "2026-05-23", TestName = "An empty battery")]
    [TestCase("2026-05-16", "2026-05-17", "2026-05-18", "2026-05-15", "2026-05-19", TestName = "A slip to a streak that has ended")]
    [TestCase("2026-05-16", "2026-05-15", "2026-05-16", "2026-05-15", "2026-05-17", TestName = "Two slips within three days")]
    public void TheStreakGoesOnWhereAnotherOneIsKnownForTheWrongDate(params string[] dates)
    {
        ComeBack(Today);
        foreach (string date in dates)
        {
            Streak.TryClaim();
            ComeBack(date);
        }
        Assert.That((Streak.currentDayIdx, Streak.CanClaim), Is.EqualTo((3, true)));
    }

    [Test]
    public void TurningTheClockPaysNoRewardTwiceAndOpensNoFurtherMonth()
    {
        LoadStreak(isClaimed: false);
        ComeBack("2020-01-01");
        Assert.That(Streak.TryClaim(), Is.Not.Null);
        ComeBack(SameEvening);
        Assert.That(Streak.CanClaim, Is.False);

        ComeBack("2031-05-14");
        Month.UnlockPremium();
        ComeBack(NextDay);
        Assert.That(Month.premiumUnlocked, "what was paid for under a wrong clock is lost");
        ComeBack("2031-05-14");
        ComeBack("2026-07-01");
        Assert.That((Month.currentMonth, Month.premiumUnlocked), Is.EqualTo(("202607", false)));
    }

    [Test]
    public void AllQuestsComeBackHoweverManyThereWere()
    {
        const int Many = 25;
        for (int i = 0; i < Many; i++)
            Quests.AddNewQuest(new() { targetAmount = 10, expireTime = TimeUtil.GetServerUnixTime(Hub) + 7 * TimeUtil.SecondsPerDay });
        foreach (string date in (string[])["2031-05-14", NextDay])
        {
            ComeBack(date);
            Quests.CheckAndRemoveExpiredQuests();
        }
        Assert.That(Quests.activeQuests, Has.Count.EqualTo(Many));
    }

    [Test]
    public void AQuestComesBackWithItsProgress()
    {
        var quest = new Quest
        {
            questConfigId = Quests.GetQuestConfigId(QuestItemType.KillEnemy),
            targetAmount = 10,
            currentAmount = new SafeInt(7),
            expireTime = TimeUtil.GetServerUnixTime(Hub) + 7 * TimeUtil.SecondsPerDay,
        };
        Quests.AddNewQuest(quest);

        ComeBack("2031-05-14");
        Quests.CheckAndRemoveExpiredQuests();
        Assert.That(Quests.activeQuests, Is.Empty);
        ComeBack(NextDay);
        Quests.CheckAndRemoveExpiredQuests();
        Assert.That(
            Quests.activeQuests.ConvertAll(known => (known.currentAmount.GetValue(), known.expireTime)),
            Is.EqualTo([(7, quest.expireTime)])
        );
    }

    [Test]
    public void AQuestForThingsComesBackAndCountsWhatTheBagHoldsByThen()
    {
        var quest = new Quest
        {
            questConfigId = Quests.GetQuestConfigId(QuestItemType.FindItem),
            targetId = (int)ItemId.Gears,
            targetAmount = 3,
            expireTime = TimeUtil.GetServerUnixTime(Hub) + 7 * TimeUtil.SecondsPerDay,
        };
        Quests.AddNewQuest(quest);

        ComeBack("2031-05-14");
        Quests.CheckAndRemoveExpiredQuests();
        Hub.inventoryController.Add(ItemId.Gears, 3);
        ComeBack(NextDay);
        Quests.CheckAndRemoveExpiredQuests();
        Assert.That(Quests.activeQuests.Single().IsClaimable, "all three are there");
    }

    [TestCase("2031-05-14", Today)]
    [TestCase(Today, "2020-01-01")]
    public void APotionWorksForItsUsualTime(string drunk, string later)
    {
        const int Torch = 900;
        ComeBack(drunk);
        for (int i = 0; i < 2; i++)
            Hub.progressController.ActivateSpecialActiveBonusItem(new Item(Hub.inventoryController.GetItemTemplate(ItemId.Torches)!));
        ComeBack(later);
        long end = Hub.progressController.activeBonusItems.Single().deactivationTime;
        Assert.That(end - TimeUtil.GetServerUnixTime(Hub), Is.EqualTo(2 * Torch).Within(5));
    }

    [Test]
    public void WhatWasPaidForUnderAClockThatWasBehindIsNotLost()
    {
        ComeBack(Today);
        ComeBack("2020-01-01");
        Month.UnlockPremium();
        ComeBack(NextDay);
        Assert.That((Month.currentMonth, Month.premiumUnlocked), Is.EqualTo(("202605", true)));

        ComeBack("2026-07-01");
        Month.UnlockPremium();
        foreach (string date in (string[])["2026-08-01", "2026-07-02", "2026-08-01"])
            ComeBack(date);
        Assert.That(Month.premiumUnlocked, Is.False, "July's track has opened August's");
    }

    private void LoadStreak(bool isClaimed) =>
        Streak.LoadSaveGame(
            new()
            {
                currentDay = "20260514",
                currentDayIdx = 4,
                currentDayClaimed = isClaimed,
            }
        );

    /// <summary>As the loading screen does before it looks for the place on the map.</summary>
    private void ComeBack(string date)
    {
        game = game.ComeBack(date);
        game.Scene.Step(frames: 2);
        Streak.UpdateDailyReward();
    }
}
