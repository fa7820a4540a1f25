namespace Vornhollow.Game;

public enum BattleKind
{
    Creature,
    Rescue,
    Dungeon,
    SpawnPit,
    Ship,
    Cave,
    Boss,

    /// <summary>A raid: the guards of a neighbour's towers, one after the other.</summary>
    EnemySettlement,

    /// <summary>A duel with the hero of another player.</summary>
    EnemyPvp,

    /// <summary>Up to three heroes of another guild, one after the other.</summary>
    GuildCamp,
}

/// <summary>What a fight's set-up and its outcome share: the kind, and the questions that are put to it.</summary>
public abstract record BattleOfKind(BattleKind kind)
{
    public bool isRescue => kind == BattleKind.Rescue;
    public bool isDungeon => kind == BattleKind.Dungeon;
    public bool isSpawnPit => kind == BattleKind.SpawnPit;
    public bool isShip => kind == BattleKind.Ship;
    public bool isCave => kind == BattleKind.Cave;
    public bool isBossBattle => kind == BattleKind.Boss;
    public bool isEnemySettlement => kind == BattleKind.EnemySettlement;
    public bool isEnemyPvp => kind == BattleKind.EnemyPvp;
    public bool isGuildCamp => kind == BattleKind.GuildCamp;

    /// <summary>Two opponents at once.</summary>
    public bool IsGroupFight => isShip || isCave;

    /// <summary>The opponents are heroes of other players, not creatures.</summary>
    public bool IsAgainstPlayers => isEnemyPvp || isGuildCamp;

    /// <summary>Against the guards of a settlement or a guild camp.</summary>
    public bool IsRaid => isEnemySettlement || isGuildCamp;

    public RewardTier RewardTier =>
        isDungeon || isBossBattle || IsRaid ? RewardTier.Great
        : isEnemyPvp || IsGroupFight ? RewardTier.Middling
        : RewardTier.Plain;
}

/// <summary>How much a fight is worth.</summary>
public enum RewardTier
{
    Plain,

    /// <summary>A duel, a shipwreck or a cave.</summary>
    Middling,

    /// <summary>A dungeon, a boss or a raid.</summary>
    Great,
}
