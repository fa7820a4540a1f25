namespace Vornhollow.Game;

/// <summary>The gnome's gift of the day. A skill point and a larger bag he gives only once.</summary>
public class GnomeController : Controller
{
    public enum GnomeRewardType
    {
        None,
        XP,
        Chest,
        Diamonds,
        Gold,
        SkillPoint,
        Storage,
        Total,
    }

    private const int Experience = 100,
        Gems = 5,
        Coins = 250,
        Storage = 50;

    public string? currentDay; // server date as "yyyyMMdd", null before the first day
    public bool activeDayCompleted,
        wasSPClaimed,
        wasSTClaimed;
    public GnomeRewardType activeGnomeRewardType;

    private readonly ServerDay today = new();

    public bool HasGift => !activeDayCompleted && activeGnomeRewardType is > GnomeRewardType.None and < GnomeRewardType.Total;

    public void LoadSaveGame(GnomeControllerSaveData? data)
    {
        currentDay = data?.currentDay;
        activeDayCompleted = data?.activeDayCompleted ?? false;
        activeGnomeRewardType = (GnomeRewardType)(data?.activeGnomeRewardType ?? 0);
        wasSPClaimed = data?.wasSPClaimed ?? false;
        wasSTClaimed = data?.wasSTClaimed ?? false;
    }

    public GnomeControllerSaveData GetSaveData() =>
        new()
        {
            currentDay = currentDay,
            activeDayCompleted = activeDayCompleted,
            activeGnomeRewardType = (int)activeGnomeRewardType,
            wasSPClaimed = wasSPClaimed,
            wasSTClaimed = wasSTClaimed,
        };

    protected override void OnFrame() => UpdateDailyReward();

    public void UpdateDailyReward()
    {
        if (today.At(gameController.playfabController.lastReceivedServerTimestamp) is not { } day || day == currentDay)
            return;

        List<GnomeRewardType> pool = [GnomeRewardType.XP, GnomeRewardType.Chest, GnomeRewardType.Diamonds, GnomeRewardType.Gold];
        if (!wasSPClaimed)
            pool.Add(GnomeRewardType.SkillPoint);
        if (!wasSTClaimed)
            pool.Add(GnomeRewardType.Storage);

        currentDay = day;
        activeDayCompleted = false;
        activeGnomeRewardType = pool[RandomUtil.Next(pool.Count)];
        gameController.Save(async: true);
    }

    /// <summary>Ends the day and answers with the gift, for the reward screen to grant and save.</summary>
    public Bundle? TryClaim()
    {
        if (!HasGift)
            return null;

        activeDayCompleted = true;
        wasSPClaimed |= activeGnomeRewardType == GnomeRewardType.SkillPoint;
        wasSTClaimed |= activeGnomeRewardType == GnomeRewardType.Storage;
        return activeGnomeRewardType switch
        {
            GnomeRewardType.XP => Bundle.Of(BundleEntry.OfExperience(Experience)),
            GnomeRewardType.Diamonds => Bundle.Of(BundleEntry.OfCurrency(Currency.DiamondsId, Gems)),
            GnomeRewardType.Gold => Bundle.Of(BundleEntry.OfCurrency(Currency.CoinsId, Coins)),
            GnomeRewardType.SkillPoint => Bundle.Of(BundleEntry.Of(ObjectType.SKILLPOINTS, 0, 1)),
            GnomeRewardType.Storage => Bundle.Of(BundleEntry.Of(ObjectType.STORAGE, 0, Storage)),
            _ => ChestLoot.Roll(gameController),
        };
    }
}
