namespace Vornhollow.Game;

// What the learned abilities do for the hero.
public partial class AbilityController
{
    public int GetAdditionalHealthFromAbility() => (int)GetValue(AbilityType.ExtraHealth);

    public int GetAdditionalManaFromAbility() => (int)GetValue(AbilityType.ExtraMana);

    public int GetAdditionalArmorFromAbility() => (int)GetValue(AbilityType.Protection);

    public int GetAdditionalAccuracyFromAbility() => (int)(GetValue(AbilityType.ExtraAiming) * 100);

    public int GetHealAmount() => (int)GetValue(AbilityType.Heal);

    /// <summary>Share of the full health that comes back after a won fight.</summary>
    public float GetHealthRegenFromAbility() => GetValue(AbilityType.HealthRegen);

    /// <summary>Share of the full mana that comes back after a won fight.</summary>
    public float GetManaRegenFromAbility() => GetValue(AbilityType.ManaRegen);

    public float GetConditionsShieldChanceFromAbility() => GetValue(AbilityType.ConditionsShield);

    /// <summary>Draws anew for every spell of a creature.</summary>
    public bool IsConditionsShieldBlockingEnemyAbility() =>
        GetConditionsShieldChanceFromAbility() is > 0 and var chance && RandomUtil.Value < chance;

    /// <summary>In percent for a group ability; any other answers with the level.</summary>
    public int GetValueForLevel(AbilityType abilityType, int level) =>
        GetAbility(abilityType) is { IsGroupAbility: true } ability ? level * ability.groupPercent : level;

    public int GetAttack2Damage(AbilityType abilityType, bool ignoreLevel0 = false) =>
        (int)(gameController.progressController.level.GetValue() * 2 * GetValue(abilityType, ignoreLevel0));

    private float GetValue(AbilityType abilityType, bool ignoreLevel0 = false) =>
        GetAbility(abilityType) is { } ability ? ability.GetMultiplier(ability.level.GetValue(), classType, ignoreLevel0) : 0;
}
