using System.Diagnostics;
using System.Globalization;

namespace Vornhollow.Bench;

/// <summary>
/// A year of evenings in one data folder, with days without play, wrong dates, and every week a visit to a friend's world. Before he plays,
/// the hero looks whether all is there that he left. <see cref="Wear"/> tells what has become of the game.
/// </summary>
sealed class YearBench : IMeasurement
{
    private const int Days = 365,
        DaysBetweenReadings = 30,
        HolidaysBegin = 200,
        HolidaysEnd = 214,
        DeedsAnEvening = 8;

    private const string Points = "points of the month",
        Track = "paid reward track",
        Streak = "streak of days",
        Reward = "reward of a finished quest",
        Board = "finished board of the guild",
        Certainty = "certainty of who he is (\"Two stories\")";

    private static readonly DateTime firstEvening = new(2026, 1, 5, 19, 0, 0);

    /// <summary>An empty battery, and slips of the pen in both directions, by the day that it is in truth.</summary>
    private static readonly Dictionary<int, string> wrongDates = new()
    {
        [17] = "2020-01-01",
        [53] = "2031-02-27",
        [90] = "2026-03-05",
        [131] = "2026-06-16",
        [163] = "2026-06-21",
        [225] = "1999-12-31",
        [274] = "2062-10-06",
        [320] = "2026-10-21",
    };

    private readonly Wear wear = new(Points, Track, Streak, Reward, Board, Certainty);

    /// <summary>As he left them on the last evening with a right date.</summary>
    private Belongings left = new(null, 0, false, 0, 0);
    private int waitingBoards,
        lastDay = -1;
    private Coordinates? place;

    public void Measure(Window window, Report report)
    {
        string friendsWorld = Directory.CreateTempSubdirectory("vornhollow").FullName;
        var game = new TestGame(DateOf(day: 0));
        int evenings = 0,
            nextReading = 1;
        try
        {
            for (int day = 1; day < Days; day++)
            {
                if (day % 11 == 10 || day is >= HolidaysBegin and < HolidaysEnd)
                    continue;
                evenings++;
                bool isVisit = day % 7 == 5;
                long began = Stopwatch.GetTimestamp();
                game = game.ComeBack(DateOf(day), isVisit ? friendsWorld : null);
                wear.Note("milliseconds to start without the map", Stopwatch.GetElapsedTime(began).TotalMilliseconds);

                AwaitCloud(game, day);
                LookForLosses(game, day, isVisit);
                Play(game, day, isVisit);
                AwaitCloud(game, day);
                if (day < nextReading || isVisit)
                    continue;
                wear.Read(game);
                nextReading = day + DaysBetweenReadings;
            }
        }
        finally
        {
            game.Dispose();
            Directory.Delete(friendsWorld, recursive: true);
        }
        report.Note($"{evenings} evenings, with a wrong date on day {string.Join(", ", wrongDates.Keys)}");
        wear.Tell(report);
    }

    private static string DateOf(int day) =>
        wrongDates.GetValueOrDefault(day) ?? firstEvening.AddDays(day).ToString("s", CultureInfo.InvariantCulture);

    /// <summary>The cloud gets a copy. Its question which hero is the right one must not come in the middle of a fight.</summary>
    private void AwaitCloud(TestGame game, int day)
    {
        var cloud = game.gameController.playfabController;
        cloud.WriteSaveGameAtOnce();
        game.Play(1);
        game.Scene.StepUntil(() => !cloud.isSaving);
        if (game.TopScreen is not MergeConflictVC question)
            return;
        wear.Lose(Certainty, $"day {day}");
        game.Click(question.localCell.useButton);
        game.Play(1);
    }

    private void LookForLosses(TestGame game, int day, bool isVisit)
    {
        var hub = game.gameController;
        game.Scene.Step();
        hub.dailyRewardsController.UpdateDailyReward();
        hub.questController.CheckAndRemoveExpiredQuests();
        bool cameYesterday = lastDay == day - 1;
        lastDay = day;
        if (wrongDates.ContainsKey(day))
            return;

        var now = Belongings.Of(hub);
        bool isSameMonth = now.Month == left.Month;
        Check(Points, isSameMonth && now.Points < left.Points);
        Check(Track, isSameMonth && left.HasTrack && !now.HasTrack);
        Check(Streak, cameYesterday && now.StreakDay != (left.StreakDay + 1) % hub.dailyRewardsController.rewards.Count);
        Check(Reward, now.Rewards < left.Rewards);
        if (isVisit || !hub.guildController.IsInGuild)
            return;

        bool hasAnswer = false;
        hub.azureController.ReloadGuildChallenges((_, _) => hasAnswer = true);
        game.Scene.StepUntil(() => hasAnswer);
        int boards = hub.guildController.GetUnclaimedBoards().Count;
        Check(Board, boards < waitingBoards);
        waitingBoards = boards;

        void Check(string what, bool isLost)
        {
            if (isLost)
                wear.Lose(what, $"day {day}");
        }
    }

    private void Play(TestGame game, int day, bool isVisit)
    {
        var hub = game.gameController;
        var month = hub.monthlyChallengesController;
        hub.dailyRewardsController.TryClaim();
        int streakDay = hub.dailyRewardsController.currentDayIdx;
        if (month.activeChallenges.Find(challenge => challenge.state == MonthlyChallengeState.Active) is { } deed)
        {
            deed.state = MonthlyChallengeState.Completed;
            month.TryClaim(deed);
        }
        if (!wrongDates.ContainsKey(day) && !month.premiumUnlocked)
            month.UnlockPremium();

        game.LoadMap(place);
        game.SkipTutorials();
        var hero = new Newcomer(game) { LooksForAGuild = !isVisit };
        for (int i = 0; i < DeedsAnEvening; i++)
            hero.Act();
        hub = game.gameController; // a journey has built another
        place = hub.locationManager.currentLocation;
        if (day == HolidaysBegin - 1)
            FinishAQuest(hub);
        if (!wrongDates.ContainsKey(day))
            left = Belongings.Of(hub) with { StreakDay = streakDay };
    }

    /// <summary>Its time runs out before he is back for the reward.</summary>
    private static void FinishAQuest(GameController hub) =>
        hub.questController.AddNewQuest(
            new()
            {
                questConfigId = hub.questController.GetQuestConfigId(QuestItemType.ClearDungeon),
                targetAmount = 1,
                currentAmount = new SafeInt(1),
                expireTime = TimeUtil.GetServerUnixTime(hub) + TimeUtil.SecondsPerDay,
            }
        );

    /// <summary>What the hero would miss.</summary>
    private sealed record Belongings(string? Month, int Points, bool HasTrack, int StreakDay, int Rewards)
    {
        public static Belongings Of(GameController hub) =>
            new(
                hub.monthlyChallengesController.currentMonth,
                hub.monthlyChallengesController.totalPointsCollected,
                hub.monthlyChallengesController.premiumUnlocked,
                hub.dailyRewardsController.currentDayIdx,
                hub.questController.GetImportantMissionsCount()
            );
    }
}
