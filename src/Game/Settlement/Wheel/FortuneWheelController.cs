namespace Vornhollow.Game;

/// <summary>The settlement's wheel of fortune: its prizes, its daily spin, and the second spin for a video.</summary>
public class FortuneWheelController : Controller
{
    private const int VideoSpinRest = 1800;

    public readonly List<WheelPrize> slots = Table.Load<WheelPrize>("fortuneWheel");
    public long lastDefaultSpinUsedTime,
        lastVideoSpinUsedTime;
    public bool didWatchVideoForSpin;

    /// <summary>Saved together with the spin that has won it, so that nothing can come between the two.</summary>
    private WheelPrize? owedPrize;

    public void LoadSaveGame(FortuneWheelControllerSaveData? data)
    {
        lastDefaultSpinUsedTime = data?.lastDefaultSpinUsedTime ?? 0;
        lastVideoSpinUsedTime = data?.lastVideoSpinUsedTime ?? 0;
        didWatchVideoForSpin = data?.didWatchVideoForSpin ?? false;
        owedPrize = data?.owedPrize is { amount: > 0 } prize ? prize : null;
    }

    public FortuneWheelControllerSaveData GetSaveData() =>
        new()
        {
            lastDefaultSpinUsedTime = lastDefaultSpinUsedTime,
            lastVideoSpinUsedTime = lastVideoSpinUsedTime,
            didWatchVideoForSpin = didWatchVideoForSpin,
            owedPrize = owedPrize,
        };

    /// <summary>-1 once the spin is due. Every level of the building takes an hour and a half off the wait.</summary>
    public long GetDailySpinTimeRemaining(int level) =>
        TimeUtil.GetTimeRemaining(lastDefaultSpinUsedTime + (long)((19.5f - 1.5f * level) * 60 * 60), gameController);

    public bool IsDailySpinAvailable(int level) => GetDailySpinTimeRemaining(level) < 0;

    public bool IsSpinAvailable(int level) => IsDailySpinAvailable(level) || didWatchVideoForSpin;

    public void ResetDailySpin() => lastDefaultSpinUsedTime = TimeUtil.GetServerUnixTime(gameController);

    public long GetVideoSpinTimeRemaining() => TimeUtil.GetTimeRemaining(lastVideoSpinUsedTime + VideoSpinRest, gameController);

    public bool IsVideoAvailable() => GetVideoSpinTimeRemaining() < 0 && gameController.adController.rewardedVideoLoaded;

    public bool IsVideoSpinAvailable() => didWatchVideoForSpin;

    public void ResetVideoSpin()
    {
        didWatchVideoForSpin = false;
        lastVideoSpinUsedTime = TimeUtil.GetServerUnixTime(gameController);
    }

    /// <summary>A player without ads gets the second spin as a gift.</summary>
    public ExtraSpin GetExtraSpin()
    {
        var ads = gameController.adController;
        if (ads.noAds)
            return GetVideoSpinTimeRemaining() < 0 ? ExtraSpin.Ready : ExtraSpin.Resting;
        if (IsVideoSpinAvailable())
            return ExtraSpin.Ready;
        if (!ads.rewardedVideoLoaded)
            return ExtraSpin.None;
        return IsVideoAvailable() ? ExtraSpin.AfterVideo : ExtraSpin.Resting;
    }

    public void OnVideoWatched()
    {
        didWatchVideoForSpin = true;
        gameController.promotionsController.DidWatchRegularAd();
        gameController.Save(async: true);
    }

    /// <summary>The slots as they are now: all players see the same epic creature in the same hour.</summary>
    public List<WheelPrize> GetPrizes()
    {
        var epics = gameController.enemyController.GetEnemyConfigs(EnemyQuality.Epic);
        int seed = TimeUtil.GetServerDaysSinceEpoch(gameController) + TimeUtil.GetServerHoursSinceEpoch(gameController);
        int creature = (int)epics[new MTRandom(seed).Next(0, epics.Count)].id;
        return slots.ConvertAll(slot => slot.type == FortuneWheelObjectType.COMPANION_POINTS ? slot with { id = creature } : slot);
    }

    /// <summary>Lets the wheel run. The caller has used up a spin; from now on its prize is owed.</summary>
    /// <param name="prizes">What the player sees on the wheel.</param>
    public WheelSpin Spin(float startAngle, List<WheelPrize> prizes)
    {
        var spin = new WheelSpin(startAngle, RandomUtil.Range(WheelSpin.ShortestWhirl, WheelSpin.LongestWhirl));
        owedPrize = prizes[WheelSpin.SlotAt(spin.EndAngle, prizes.Count)];
        gameController.Save(async: true);
        return spin;
    }

    public void PresentPrize()
    {
        if (owedPrize is not { } prize)
            return;
        owedPrize = null;
        RewardsVC.Present(gameController, prize.ToBundle(), Texts.Get("Map/FortuneWheelYourReward"));
    }

    /// <summary>A spin that was cut short pays as soon as nothing else is on the screen.</summary>
    protected override void OnFrame()
    {
        if (owedPrize != null && gameController.IsMapUncovered)
            PresentPrize();
    }
}

/// <summary>Where the second spin stands.</summary>
public enum ExtraSpin
{
    /// <summary>There is no video to earn it with.</summary>
    None,
    AfterVideo,
    Ready,
    Resting,
}
