namespace Vornhollow.Game;

/// <summary>How hard a creature strikes, and what armour takes off.</summary>
public static class EnemyDamageRules
{
    public const float WeakestRoll = .5f,
        ConditionChance = .1f;

    /// <summary>The share of a blow that gets through: a tenth at least, however good the armour.</summary>
    public static float GetArmorFactor(int armorPower, int playerLevel, bool isCorroded)
    {
        float factor = 1 - armorPower / (playerLevel * 2.25f + 400);
        return Math.Clamp(isCorroded ? factor * 4 : factor, .1f, 1);
    }

    /// <param name="roll">From <see cref="WeakestRoll"/> to 1.</param>
    public static float GetDamage(float roll, float damageMultiplier, int baseDamage, float armorFactor, float appearanceFactor) =>
        roll * (damageMultiplier * baseDamage * 1.25f) * armorFactor * appearanceFactor;

    /// <summary>The blow of another player's hero.</summary>
    /// <param name="mood">From 0.5 to 2, drawn beside the roll.</param>
    public static float GetPlayerDamage(float roll, float mood, int baseDamage, float armorFactor) =>
        roll * (mood * baseDamage) * armorFactor;
}
