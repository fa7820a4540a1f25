namespace Vornhollow.Game;

/// <summary>The gnome's gift of the day. A skill point and a larger bag he gives only once.</summary>
public class GnomeController : Controller
{
    public enum GnomeRewardType { None, XP, Chest, Diamonds, Gold, SkillPoint, Storage, Total }

    public string? currentDay;   // server date as "yyyyMMdd", null before the first day
    public bool activeDayCompleted, wasSPClaimed, wasSTClaimed;
    public GnomeRewardType activeGnomeRewardType;

    private readonly ServerDay today = new();

    public void LoadSaveGame(GnomeControllerSaveData? data)
    {
        data ??= new();
        (currentDay, activeDayCompleted, activeGnomeRewardType) = (data.currentDay, data.activeDayCompleted, (GnomeRewardType)data.activeGnomeRewardType);
        (wasSPClaimed, wasSTClaimed) = (data.wasSPClaimed, data.wasSTClaimed);
    }

    public GnomeControllerSaveData GetSaveData() => new()
    {
        currentDay = currentDay, activeDayCompleted = activeDayCompleted, activeGnomeRewardType = (int)activeGnomeRewardType,
        wasSPClaimed = wasSPClaimed, wasSTClaimed = wasSTClaimed,
    };

    protected override void OnFrame() => UpdateDailyReward();

    public void UpdateDailyReward()
    {
        if (today.At(gameController.playfabController.lastReceivedServerTimestamp) is not { } day || day == currentDay) return;

        List<GnomeRewardType> pool = [GnomeRewardType.XP, GnomeRewardType.Chest, GnomeRewardType.Diamonds, GnomeRewardType.Gold];
        if (!wasSPClaimed) pool.Add(GnomeRewardType.SkillPoint);
        if (!wasSTClaimed) pool.Add(GnomeRewardType.Storage);

        (currentDay, activeDayCompleted, activeGnomeRewardType) = (day, false, pool[RandomUtil.Next(pool.Count)]);
        gameController.Save(async: true);
    }
}
