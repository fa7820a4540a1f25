namespace Vornhollow.Game;

/// <summary>The nine-day login streak: which day the player is on and whether it is claimed.</summary>
public class DailyRewardsController : Controller
{
    /// <summary>One for each day of the cycle.</summary>
    public readonly List<BundleEntry> rewards = Table.Load<BundleEntry>("dailyRewards");

    public string? currentDay; // server date as "yyyyMMdd", none before the first update
    public int currentDayIdx;
    public bool currentDayClaimed;

    private readonly LaidAside<DailyRewardsControllerSaveData> otherStreaks = new(most: 2);
    private int updatedOnDay; // since the epoch; 0 until the first update of this run

    public bool CanClaim => currentDay != null && !currentDayClaimed;

    /// <summary>The server time at which the next reward comes, and until which today's keeps the streak.</summary>
    public long NextRewardTime => ((DayOf(currentDay) ?? TimeUtil.GetServerDaysSinceEpoch(gameController)) + 1L) * TimeUtil.SecondsPerDay;

    public void LoadSaveGame(DailyRewardsControllerSaveData? data)
    {
        data ??= new();
        // What is no date would never be passed by one.
        currentDay = DayOf(data.currentDay) == null ? null : data.currentDay;
        currentDayClaimed = data.currentDayClaimed;
        currentDayIdx = Math.Clamp(data.currentDayIdx, 0, rewards.Count - 1);
        otherStreaks.Load(data.otherStreaks);
    }

    public DailyRewardsControllerSaveData GetSaveData() =>
        new()
        {
            currentDay = currentDay,
            currentDayIdx = currentDayIdx,
            currentDayClaimed = currentDayClaimed,
            otherStreaks = otherStreaks.Save(),
        };

    /// <summary>
    /// Midnight during play counts too, but not behind an open screen: it may be showing the reward of the day that ends.
    /// </summary>
    protected override void OnFrame()
    {
        if (
            updatedOnDay > 0
            && updatedOnDay != TimeUtil.GetServerDaysSinceEpoch(gameController)
            && !gameController.battleNode.Active
            && gameController.navigationController.GetStackCount() == 0
        )
            UpdateDailyReward();
    }

    public void UpdateDailyReward()
    {
        if (!TimeUtil.HasServerTime(gameController))
            return;
        int today = updatedOnDay = TimeUtil.GetServerDaysSinceEpoch(gameController);
        if (DayOf(currentDay) is { } day && (day < today - 1 || day > today))
            OnClockLeapt(day, today);
        // A clock that was set back neither ends the streak nor brings a new reward.
        if (DayOf(currentDay) >= today)
            return;

        // Claiming is what keeps a streak: a day left unclaimed ends it just like a missed one.
        bool streakHolds = currentDayClaimed && DayOf(currentDay) == today - 1;
        currentDayIdx = streakHolds ? (currentDayIdx + 1) % rewards.Count : 0;
        currentDay = KeyOf(today);
        currentDayClaimed = false;
        gameController.Save(async: true);
    }

    /// <summary>Today's reward, once, for the reward screen to grant and save.</summary>
    public Bundle? TryClaim()
    {
        if (currentDayClaimed)
            return null;
        currentDayClaimed = true;
        return Bundle.Of(rewards[currentDayIdx]);
    }

    /// <summary>Either days were missed, or the clock is wrong, or it was wrong and a streak of these days waits.</summary>
    private void OnClockLeapt(int from, int today)
    {
        var left = GetSaveData();
        left.otherStreaks = null;
        if (otherStreaks.TryTake(BelongsToNow) is { } known)
        {
            otherStreaks.Add(left); // it may be this day that is the wrong one
            // Whoever came under a wrong clock did come: his visit stands for yesterday's. And no reward is paid on both days.
            currentDay = KeyOf(Math.Max(DayOf(known.currentDay)!.Value, today - 1));
            currentDayClaimed = known.currentDayClaimed || (currentDayClaimed && currentDayIdx == known.currentDayIdx);
            currentDayIdx = known.currentDayIdx;
            return;
        }

        // Tomorrow comes soon enough.
        if (from == today + 1)
            return;
        otherStreaks.Add(left);
        if (from > today)
            currentDay = KeyOf(today);

        // Where the clock is back by one day only, the present streak may be the true one: no shorter one takes its place.
        bool BelongsToNow(DailyRewardsControllerSaveData streak) =>
            DayOf(streak.currentDay) >= today - 2
            && DayOf(streak.currentDay) <= today + 1
            && (from != today + 1 || streak.currentDayIdx >= currentDayIdx);
    }

    private static string KeyOf(int daysSinceEpoch) => $"{DateTime.UnixEpoch.AddDays(daysSinceEpoch):yyyyMMdd}";

    private static int? DayOf(string? key) =>
        DateOnly.TryParseExact(key, "yyyyMMdd", out var date) ? date.DayNumber - DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber : null;
}
