namespace Vornhollow.Game;

/// <summary>When the settlement's wheel of fortune may be spun again.</summary>
public class FortuneWheelController : Controller
{
    public long lastDefaultSpinUsedTime,
        lastVideoSpinUsedTime;
    public bool didWatchVideoForSpin;

    public void LoadSaveGame(FortuneWheelControllerSaveData? data)
    {
        lastDefaultSpinUsedTime = data?.lastDefaultSpinUsedTime ?? 0;
        lastVideoSpinUsedTime = data?.lastVideoSpinUsedTime ?? 0;
        didWatchVideoForSpin = data?.didWatchVideoForSpin ?? false;
    }

    public FortuneWheelControllerSaveData GetSaveData() =>
        new()
        {
            lastDefaultSpinUsedTime = lastDefaultSpinUsedTime,
            lastVideoSpinUsedTime = lastVideoSpinUsedTime,
            didWatchVideoForSpin = didWatchVideoForSpin,
        };

    /// <summary>-1 once the spin is due. Every level of the building takes an hour and a half off the wait.</summary>
    public long GetDailySpinTimeRemaining(int level) =>
        TimeUtil.GetTimeRemaining(lastDefaultSpinUsedTime + (long)((19.5f - 1.5f * level) * 60 * 60), gameController);

    public bool IsDailySpinAvailable(int level) => GetDailySpinTimeRemaining(level) < 0;

    public bool IsSpinAvailable(int level) => IsDailySpinAvailable(level) || didWatchVideoForSpin;
}
