namespace Vornhollow.Game;

/// <summary>How a fight has ended and of what kind it was: all that its reward depends on.</summary>
/// <param name="enemyConfig">None for a raid on a settlement.</param>
/// <param name="tieredEventPointsGained">What the fight itself has counted for an event with tiers.</param>
public sealed record BattleOutcome(
    POI? poi,
    EnemyConfig? enemyConfig,
    bool success,
    bool isRescue = false,
    bool isDungeon = false,
    bool isBossBattle = false,
    bool isEnemySettlementBattle = false,
    bool isShip = false,
    bool isCave = false,
    bool isEnemyPvp = false,
    bool isGuildCamp = false,
    int tieredEventPointsGained = 0
)
{
    /// <summary>0 for the creature's usual look, 1 shiny, then those of the seasons.</summary>
    public int Appearance => poi?.enemyVariant ?? 0;

    /// <summary>A duel, a shipwreck or a cave.</summary>
    public bool IsMiddling => isEnemyPvp || isShip || isCave;

    /// <summary>Against the guards of a settlement or a guild camp.</summary>
    public bool IsRaid => isEnemySettlementBattle || isGuildCamp;

    /// <summary>A dungeon, a boss or a raid.</summary>
    public bool IsGreat => isDungeon || isBossBattle || IsRaid;

    public string Describe(bool isUnderworld)
    {
        string? place =
            isRescue ? "Rescue"
            : isShip ? "ShipWreck"
            : isCave ? "Cave"
            : isDungeon
                ? isUnderworld ? "Crypt"
                    : "Dungeon"
            : isEnemySettlementBattle ? "SettlementRaid"
            : null;
        if (place != null)
            return Texts.Get($"Hud/RewardDescription{place}{(success ? "Success" : "Failed")}");

        string opponent =
            isEnemyPvp ? "Pvp"
            : isGuildCamp ? "GuildCamp"
            : "";
        return Texts.Get($"Hud/RewardDescription{opponent}{(success ? "Victory" : "Defeated")}", enemyConfig?.name ?? "");
    }
}
