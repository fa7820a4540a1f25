namespace Vornhollow.Game;

/// <summary>One opponent of a fight and what is left of his health.</summary>
public sealed class BattleEnemy(EnemyConfig? config, int health)
{
    /// <summary>None for the hero of another player.</summary>
    public readonly EnemyConfig? enemyConfig = config;

    public readonly int enemyHealthStart = health;
    public float enemyHealthRemaining = health;

    /// <summary>None for a creature.</summary>
    public ReceivedLobbyPlayer? enemyPvpConfig { get; init; }

    /// <summary>-1 for the hero of another player.</summary>
    public EnemyId CreatureId => enemyConfig?.id ?? (EnemyId)(-1);

    public bool IsDead => enemyHealthRemaining <= 0;

    /// <summary>His death has been reported to quests and statistics.</summary>
    public bool WasTracked { get; set; }

    public void Hurt(int damage) => enemyHealthRemaining = MathF.Max(0, enemyHealthRemaining - damage);

    /// <summary>Gives back a quarter of his full health and answers how much more the player now sees.</summary>
    public int HealQuarter()
    {
        float before = enemyHealthRemaining;
        enemyHealthRemaining = MathF.Min(enemyHealthStart, enemyHealthRemaining + .25f * enemyHealthStart);
        return (int)(MathF.Ceiling(enemyHealthRemaining) - MathF.Ceiling(before));
    }
}
