namespace Vornhollow.Game;

/// <summary>The powers of the three classes. The numbers stand in saves.</summary>
public enum AbilityType
{
    None = -1,
    Attack1Warrior = 0,
    Attack1Archer,
    Attack1Mage,
    Attack2Warrior,
    Attack2Archer,
    Attack2Mage,
    Protection = 6,
    Heal,
    ExtraHealth,
    ExtraMana,
    ExtraAiming,
    GroupDamage = 11,
    GroupAccuracy,
    GroupHeal,
    GroupShield,
    GroupDodge,
    GroupMana,
    Attack3Warrior = 17,
    Attack3Archer,
    Attack3Mage,
    HealthRegen,
    ManaRegen,
    ConditionsShield,
}

/// <summary>What a hero has chosen to be.</summary>
public enum ClassType
{
    None = -1,
    Warrior,
    Archer,
    Mage,
}
