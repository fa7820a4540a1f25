namespace Vornhollow.Game;

/// <summary>A row of the level table: when a level is complete, and what the player gets for it.</summary>
public class LevelUp : ICheckedRow
{
    public int level;
    public int missionBaseXP; // for a won fight, before all factors; only a row without rewards has its own
    public int experienceRequired; // counted from the start of the game
    public List<LevelReward> rewards = [];

    /// <summary>With a list of its own, to which a level-up may add without changing the table.</summary>
    public LevelUp Copy() =>
        new()
        {
            level = level,
            missionBaseXP = missionBaseXP,
            experienceRequired = experienceRequired,
            rewards = [.. rewards],
        };

    public void Check(RowErrors errors)
    {
        if (level < 1 || experienceRequired < 1)
            errors.Add($"level {level} ends at {experienceRequired} experience; both must be 1 or more");
        if (rewards.Exists(reward => reward.amount < 1 && !reward.IsCoins))
            errors.Add($"a reward of level {level} has no amount");
    }
}

/// <summary>One thing that a completed level brings.</summary>
public class LevelReward
{
    public LevelRewardType type;
    public int id; // of the currency or the creature
    public int amount; // of coins it follows from the level

    public bool IsCoins => type == LevelRewardType.Currency && id == Currency.CoinsId;
}

public enum LevelRewardType
{
    RoomUnlock,
    Currency,
    RoomLevelUnlock,
    SkillPoints,
    Booster,
    Companion,
    AbilityPoints,
}
