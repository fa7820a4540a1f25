namespace Vornhollow.Game;

/// <summary>The login streak as it is kept between sessions.</summary>
public class DailyRewardsControllerSaveData
{
    public string? currentDay;
    public int currentDayIdx;
    public bool currentDayClaimed;
    public List<DailyRewardsControllerSaveData>? otherStreaks;
}
