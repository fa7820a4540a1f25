namespace Vornhollow.Game;

/// <summary>The nine-day login streak: which day the player is on and whether it is claimed.</summary>
public class DailyRewardsController : Controller
{
    /// <summary>One for each day of the cycle.</summary>
    public readonly List<BundleEntry> rewards = Table.Load<BundleEntry>("dailyRewards");

    public string? currentDay; // server date as "yyyyMMdd", none before the first update
    public int currentDayIdx;
    public bool currentDayClaimed;

    private int updatedOnDay; // since the epoch; 0 until the first update of this run

    public bool CanClaim => currentDay != null && !currentDayClaimed;

    public void LoadSaveGame(DailyRewardsControllerSaveData? data)
    {
        data ??= new();
        // What is no date would never be passed by one.
        currentDay = DateOnly.TryParseExact(data.currentDay, "yyyyMMdd", out _) ? data.currentDay : null;
        currentDayClaimed = data.currentDayClaimed;
        currentDayIdx = Math.Clamp(data.currentDayIdx, 0, rewards.Count - 1);
    }

    public DailyRewardsControllerSaveData GetSaveData() =>
        new()
        {
            currentDay = currentDay,
            currentDayIdx = currentDayIdx,
            currentDayClaimed = currentDayClaimed,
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
        updatedOnDay = TimeUtil.GetServerDaysSinceEpoch(gameController);
        // More than a day ahead comes from a clock that was wrong: that day counts as this one.
        if (string.CompareOrdinal(currentDay, DayKey(updatedOnDay + 1)) > 0)
            currentDay = DayKey(updatedOnDay);
        // A clock that was set back neither ends the streak nor brings a new reward.
        if (string.CompareOrdinal(DayKey(updatedOnDay), currentDay) <= 0)
            return;

        // Claiming is what keeps a streak: a day left unclaimed ends it just like a missed one.
        bool streakHolds = currentDayClaimed && currentDay == DayKey(updatedOnDay - 1);
        currentDayIdx = streakHolds ? (currentDayIdx + 1) % rewards.Count : 0;
        currentDay = DayKey(updatedOnDay);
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

    private static string DayKey(int daysSinceEpoch) => $"{DateTime.UnixEpoch.AddDays(daysSinceEpoch):yyyyMMdd}";
}
