namespace Vornhollow.Game;

/// <summary>One opponent of a fight and what is left of his health.</summary>
public sealed class BattleEnemy(EnemyConfig config, int health)
{
    public readonly EnemyConfig enemyConfig = config;
    public readonly int enemyHealthStart = health;
    public float enemyHealthRemaining = health;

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
