namespace Vornhollow.Game;

/// <summary>A guild's board of shared goals.</summary>
public class GuildChallenges
{
    public List<GuildChallenge>? challenges;
    public int boardIdx,
        version;

    /// <summary>The newest form of guild documents that this version of the game understands.</summary>
    public static int GetClientSaveGameVersion() => 0;
}

/// <summary>One goal on the board.</summary>
public class GuildChallenge
{
    public ChallengeBoardType type;
    public int kind; // the creature, quality, weapon or companion that counts, where the type asks for one
    public int goal,
        amount;
    public bool soloMission;
    public List<GuildChallengeContributor>? contributors;
}

/// <summary>What one member has done for a goal.</summary>
public record class GuildChallengeContributor
{
    public int score;
    public string name = "",
        userId = "";
}

public enum ChallengeBoardType
{
    KillEnemies,
    KillOverworldEnemies,
    KillUnderworldEnemies,
    KillSpecificEnemy,
    RescueStrangers,
    KillEnemiesOfQuality,
    WeaponTypeKills,
    ClearDungeons,
    ClearCrypts,
    UseCompanion,
    CompleteQuests,
    OpenChests,
    UsePortals,
    UsePotions,
    EatFood,
    UseHealthRestoreFountains,
    SellItems,
    BuyItems,
    CraftWeapons,
    CraftArmor,
    CraftFood,
    CraftPotions,
    MeleeKills,
    RangedKills,
    MagicKills,
    CatchFish,
    CraftTinker,
    ClearEnemyPvp,
    ClearGuildCamp,
    TotalChallengesCount,
}
