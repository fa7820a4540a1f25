namespace Vornhollow.Game;

/// <summary>The ladder of an event, and where on it the player stands.</summary>
public class TieredEventConfig
{
    public List<TieredEventTierConfig> tiers = [];
    public int currentTier; // the number of tiers once all are claimed
    public int currentTierProgress; // may pass the target: the rest counts for the next tier

    public TieredEventTierConfig? GetCurrentTierConfig() => currentTier < tiers.Count ? tiers[currentTier] : null;

    public bool IsCurrentTierClaimable() => currentTierProgress >= GetCurrentTierConfig()?.targetAmount;

    public int GetCurrentTierTargetAmount() => GetCurrentTierConfig()?.targetAmount ?? 0;

    public int GetCurrentTierRemainingObjects() => Math.Max(0, GetCurrentTierTargetAmount() - currentTierProgress);

    public Bundle? GetCurrentTierRewards() => GetCurrentTierConfig()?.rewards;
}

/// <summary>One step of a ladder: what to do, how often, and what it brings.</summary>
public class TieredEventTierConfig
{
    public TieredEventTargetType targetType;
    public int targetAmount;
    public Bundle rewards = new();
}

public enum TieredEventTargetType
{
    KillEpicEnemies,
    RescueStrangers,
    CollectPoints,
    ClearShips,
    ClearCaves,
    KillUpperworldEnemies,
    KillUnderworldEnemies,
    KillWaterEnemies,
    KillGrasslandEnemies,
    KillDesertEnemies,
    KillSnowEnemies,
    ClearDungeons,
    ClearEnemyPVP,
    GuildCamps,
    Bosses,
    RaidSettlements,
    ClearCrypts,
}
