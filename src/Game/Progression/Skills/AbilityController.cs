using static Vornhollow.Game.AbilityType;

namespace Vornhollow.Game;

/// <summary>
/// A hero's class, its thirteen abilities and the points to learn them. Other players' heroes get one of their own, without a node.
/// </summary>
public partial class AbilityController : Controller
{
    private const int PointsAtStart = 2;

    public readonly string abilityPointIcon = SpritePath.Icon("sparkles", "#DDBBFF", "#8A4FD0");
    public readonly List<Ability> abilities = Table.Load<Ability>("abilities");
    public ClassType classType = ClassType.None;
    public SafeInt abilityPointsRemaining = new(0);

    /// <summary>Great fights won so far; at certain counts one brings a point.</summary>
    public SafeInt nextAbilityBonusPoint = new(0);

    public void LoadSaveGame(AbilityControllerSaveData? data)
    {
        data ??= new() { classType = (int)ClassType.None, abilityPointsRemaining = PointsAtStart };
        classType = Enum.IsDefined((ClassType)data.classType) ? (ClassType)data.classType : ClassType.None;
        abilityPointsRemaining = new SafeInt(Math.Max(data.abilityPointsRemaining, 0));
        nextAbilityBonusPoint = new SafeInt(Math.Max(data.nextAbilityBonusPoint, 0));
        foreach (var ability in abilities)
            ability.level = new SafeInt(0);
        foreach (var saved in data.abilities ?? [])
            if (saved != null)
                GetAbility((AbilityType)saved.type)?.level = new SafeInt(Math.Clamp(saved.level, 0, Ability.MaxLevel));
    }

    public AbilityControllerSaveData GetSaveData() =>
        new()
        {
            abilities = abilities.ConvertAll(ability => new AbilitySaveData
            {
                type = (int)ability.abilityType,
                level = ability.level.GetValue(),
            }),
            abilityPointsRemaining = abilityPointsRemaining.GetValue(),
            nextAbilityBonusPoint = nextAbilityBonusPoint.GetValue(),
            classType = (int)classType,
        };

    public Ability? GetAbility(AbilityType abilityType)
    {
        foreach (var ability in abilities)
            if (ability.abilityType == abilityType)
                return ability;
        return null;
    }

    public int GetAbilityLevel(AbilityType abilityType) => GetAbility(abilityType)?.level.GetValue() ?? 0;

    public List<AbilityType> GetAbilityTypesForCurrentClass() => GetAbilityTypes(classType);

    public static List<AbilityType> GetAbilityTypes(ClassType classType) =>
        classType switch
        {
            ClassType.Warrior => InOrder(Attack1Warrior, Attack2Warrior, GroupDamage, GroupShield, Attack3Warrior),
            ClassType.Archer => InOrder(Attack1Archer, Attack2Archer, GroupAccuracy, GroupDodge, Attack3Archer),
            ClassType.Mage => InOrder(Attack1Mage, Attack2Mage, GroupHeal, GroupMana, Attack3Mage),
            _ => [],
        };

    public List<Ability> GetAbilitiesForCurrentClass() => [.. GetAbilityTypesForCurrentClass().Select(GetAbility).OfType<Ability>()];

    /// <summary>What the wheel of a fight offers. Group abilities need a party, and there is one only against bosses.</summary>
    public List<Ability> GetUnlockedActiveAbilitiesForCurrentClass(bool forBossBattle) =>
        GetAbilitiesForCurrentClass()
            .FindAll(ability =>
                ability.isActiveAbility && ability.level.GetValue() > 0 && !ability.comingSoon && (forBossBattle || !ability.IsGroupAbility)
            );

    public string? GetCurrentClassIcon() => GetClassIcon(classType);

    public string? GetClassIcon(ClassType ofClass) =>
        ofClass is >= ClassType.Warrior and <= ClassType.Mage ? ClassLook.Of(ofClass).Icon : null;

    public bool IsAbilityUnlocked(AbilityType abilityType) =>
        GetAbility(abilityType)?.GetDependanciesForClass(classType).TrueForAll(needed => GetAbilityLevel(needed) > 0) ?? false;

    /// <summary>What still has to be learnt before it.</summary>
    public List<Ability> GetMissingAbilities(Ability ability) =>
        [.. ability.GetDependanciesForClass(classType).Where(needed => GetAbilityLevel(needed) == 0).Select(GetAbility).OfType<Ability>()];

    public int GetAbilityLevelUpCost(AbilityType abilityType) => GetAbilityLevelUpCost(abilityType, GetAbilityLevel(abilityType));

    public int GetAbilityLevelUpCost(AbilityType abilityType, int level) => level * 2 + 2;

    public bool CanUpgrade(AbilityType abilityType) =>
        GetAbilityLevel(abilityType) < Ability.MaxLevel
        && GetAbilityLevelUpCost(abilityType) <= abilityPointsRemaining.GetValue()
        && GetAbilityTypesForCurrentClass().Contains(abilityType)
        && IsAbilityUnlocked(abilityType);

    public bool CanUpgradeAnyAbility() => GetAbilityTypesForCurrentClass().Exists(CanUpgrade);

    /// <summary>There is a class to choose or an ability to raise.</summary>
    public bool HasNews() => classType == ClassType.None || CanUpgradeAnyAbility();

    public bool TryLevelUpAbility(AbilityType abilityType)
    {
        if (!CanUpgrade(abilityType) || GetAbility(abilityType) is not { } ability)
            return false;
        int cost = GetAbilityLevelUpCost(abilityType);
        ability.level = new SafeInt(ability.level.GetValue() + 1);
        AddAbilityPoints(-cost);
        gameController.Save(async: true);
        return true;
    }

    /// <summary>Only a reset frees the hero for another class.</summary>
    public bool TryChooseClass(ClassType chosen)
    {
        if (classType != ClassType.None)
            return false;
        classType = chosen;
        gameController.hudVC.OnAbilityPointsUpdated();
        gameController.achievementsController.CheckClass();
        gameController.Save(async: true);
        return true;
    }

    public void AddAbilityPoints(int amount)
    {
        abilityPointsRemaining = new SafeInt(abilityPointsRemaining.GetValue() + amount);
        gameController.hudVC.OnAbilityPointsUpdated();
    }

    /// <summary>Gives every point back and lets the player choose a class again.</summary>
    public void ResetAndRefundAbilityPoints()
    {
        int refund = abilities.Sum(ability => ability.level.GetValue() * (ability.level.GetValue() + 1));
        foreach (var ability in abilities)
            ability.level = new SafeInt(0);
        classType = ClassType.None;
        AddAbilityPoints(refund);
    }

    private static List<AbilityType> InOrder(
        AbilityType attack1,
        AbilityType attack2,
        AbilityType group1,
        AbilityType group2,
        AbilityType attack3
    ) =>
        [
            attack1,
            Protection,
            attack2,
            Heal,
            ExtraAiming,
            ExtraHealth,
            ExtraMana,
            group1,
            group2,
            attack3,
            ManaRegen,
            HealthRegen,
            ConditionsShield,
        ];
}
