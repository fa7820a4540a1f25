namespace Vornhollow.Game;

/// <summary>The lifetime statistics: fights won, metres walked, hours played. Whatever is counted may complete an achievement.</summary>
public partial class StatsController : Controller
{
    public readonly List<StatType> StatTypes = [.. Enum.GetValues<StatType>()];
    public List<StatData> stats = [];

    public void LoadSaveGame(StatsControllerSaveData? data)
    {
        stats = StatTypes.ConvertAll(type => new StatData { statType = type });
        foreach (var saved in data?.stats ?? [])
        {
            if (saved == null || GetStatData((StatType)saved.id) is not { } stat)
                continue;
            stat.amount = saved.amount;
            stat.floatAmount = float.IsFinite(saved.floatAmount) ? saved.floatAmount : 0;
        }
        SetStat(StatType.BuildingsBuild, gameController.buildController.activeBuildings.Count);
    }

    public StatsControllerSaveData GetSaveData() =>
        new()
        {
            stats = stats.ConvertAll(stat => new StatSaveData
            {
                id = (int)stat.statType,
                amount = stat.amount,
                floatAmount = (float)stat.floatAmount,
            }),
        };

    protected override void OnFrame()
    {
        if (GetStatData(StatType.TotalPlayTime) is { } playTime)
            playTime.floatAmount += Scene.Clock.FrameSeconds;
    }

    /// <summary>None before the save is loaded.</summary>
    public StatData? GetStatData(StatType type)
    {
        foreach (var stat in stats)
            if (stat.statType == type)
                return stat;
        return null;
    }

    public int GetStatAmountInt(StatType type) =>
        GetStatData(type) is not { } stat ? 0
        : type == StatType.TotalPlayTime ? (int)stat.floatAmount
        : stat.amount;

    /// <summary>As the player reads it: a time, a distance or a number.</summary>
    public string GetStatAmount(StatType type) =>
        GetStatData(type) == null
            ? "0"
            : type switch
            {
                StatType.TotalPlayTime => NumUtil.FormatRemainingTime(GetStatAmountInt(type)),
                StatType.DistanceWalked => NumUtil.FormatDistance(GetStatAmountInt(type), gameController),
                _ => NumUtil.Format(GetStatAmountInt(type)),
            };

    public string GetStatTitle(StatType type) =>
        Texts.Get(
            type is >= StatType.TotalPlayTime and <= StatType.TimesCompanionChainAttacked
                ? $"Account/Statistics{type}"
                : "Account/StatisticsUnknown"
        );

    /// <summary>Counted and saved, but not listed for the player.</summary>
    public bool IsHiddenStat(StatType type) =>
        type
            is StatType.BattlesFailed
                or StatType.DiamondsCollected
                or StatType.XpCollected
                or StatType.MaxDamage
                or StatType.AdsWatched
                or StatType.OfferwallRewards;

    public void IncreaseStat(StatType type, int amount = 1)
    {
        if (GetStatData(type) is { } stat)
            stat.amount += amount;
        gameController.achievementsController.CheckStats();
    }

    public void SetStat(StatType type, int amount) => GetStatData(type)?.amount = amount;
}

/// <summary>One counter of the statistics.</summary>
public class StatData
{
    public StatType statType;
    public int amount;

    // Seconds of play. In a 32-bit float, a frame would add nothing any more after a few days.
    public double floatAmount;
}
