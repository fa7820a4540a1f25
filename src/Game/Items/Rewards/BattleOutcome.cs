namespace Vornhollow.Game;

/// <summary>How a fight has ended and of what kind it was: all that its reward depends on.</summary>
/// <param name="enemyConfig">None for a raid on a settlement and for the hero of another player.</param>
public sealed record BattleOutcome(BattleKind kind, POI? poi, EnemyConfig? enemyConfig, bool success) : BattleOfKind(kind)
{
    /// <summary>What the fight itself has counted for an event with tiers.</summary>
    public int tieredEventPointsGained;

    /// <summary>What the companion's appearance added in the fight.</summary>
    public CompanionAppearanceBonus appearanceBonus;

    /// <summary>Under which the fight's training points and essence are paid once; none where there was no fight.</summary>
    public string? companionRewardId;

    /// <summary>All creatures of the fight, those of its earlier stages included. Its point may have others by now.</summary>
    public List<EnemyConfig> enemyConfigs = [];

    /// <summary>0 for the creature's usual look, 1 shiny, then those of the seasons.</summary>
    public int Appearance => poi?.enemyVariant ?? 0;

    /// <summary>A raid on a settlement without guards is won without a fight.</summary>
    public bool IsUnguarded => isEnemySettlement && enemyConfigs.Count == 0;

    public string Describe(bool isUnderworld)
    {
        string? place = kind switch
        {
            BattleKind.Rescue => "Rescue",
            BattleKind.Ship => "ShipWreck",
            BattleKind.Cave => "Cave",
            BattleKind.Dungeon => isUnderworld ? "Crypt" : "Dungeon",
            BattleKind.EnemySettlement => "SettlementRaid",
            _ => null,
        };
        if (place != null)
            return Texts.Get($"Hud/RewardDescription{place}{(success ? "Success" : "Failed")}");

        string opponent = kind switch
        {
            BattleKind.EnemyPvp => "Pvp",
            BattleKind.GuildCamp => "GuildCamp",
            _ => "",
        };
        return Texts.Get($"Hud/RewardDescription{opponent}{(success ? "Victory" : "Defeated")}", enemyConfig?.name ?? "");
    }
}
