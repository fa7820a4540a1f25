namespace Vornhollow.Game;

/// <summary>One class power: its row of the ability table, and how far a hero has learned it.</summary>
public class Ability : ICheckedRow
{
    public const int MaxLevel = 5;

    private static readonly string[] levelMarks = ["", "I", "II", "III", "IV", "V"];

    public AbilityType abilityType;
    public string symbol = "";
    public bool isActiveAbility,
        comingSoon;
    public int manaCost,
        cooldownTurns;
    public List<AbilityType> warriorDependancies = [],
        archerDependancies = [],
        mageDependancies = [];
    public float warriorMultiplier,
        archerMultiplier,
        mageMultiplier;
    public int groupPercent; // what a level gives the whole party, whatever the class
    public SafeInt level = new(0);

    public string icon => SpritePath.Icon(symbol, "cream", "light");

    public bool IsGroupAbility => abilityType is >= AbilityType.GroupDamage and <= AbilityType.GroupMana;

    /// <summary>Its symbol in the colour of a class.</summary>
    public string GetIconForClass(ClassType classType) => SpritePath.Icon(symbol, "cream", ClassLook.Of(classType).Colour);

    public List<AbilityType> GetDependanciesForClass(ClassType classType) =>
        classType switch
        {
            ClassType.Mage => mageDependancies,
            ClassType.Archer => archerDependancies,
            _ => warriorDependancies,
        };

    public float GetMultiplierForClass(ClassType classType) =>
        classType switch
        {
            ClassType.Mage => mageMultiplier,
            ClassType.Archer => archerMultiplier,
            _ => warriorMultiplier,
        };

    /// <param name="ignoreLevel0">Answers for level 1 while the ability is not learned, for previews.</param>
    public float GetMultiplier(int level, ClassType classType, bool ignoreLevel0 = false)
    {
        if (ignoreLevel0 && level == 0)
            level = 1;
        return IsGroupAbility ? level * groupPercent * 0.01f : GetMultiplierForClass(classType) * level;
    }

    public int GetAdditionalValue(int level, ClassType classType, bool ignoreLevel0 = false) =>
        (int)GetMultiplier(level, classType, ignoreLevel0);

    public string GetPrecentageDisplay(int level, ClassType classType, bool ignoreLevel0 = false) =>
        NumUtil.WithPercentSign($"{(int)MathF.Round(GetMultiplier(level, classType, ignoreLevel0) * 100)}");

    /// <summary>Every level after the first costs a tenth more.</summary>
    public int GetCurrentManaCost() => manaCost + Math.Max(level.GetValue() - 1, 0) * manaCost / 10;

    public string GetNameForClass(ClassType classType)
    {
        if (
            abilityType
            is not (
                AbilityType.Protection
                or AbilityType.Heal
                or AbilityType.ExtraHealth
                or AbilityType.ExtraAiming
                or AbilityType.ConditionsShield
            )
        )
            return Texts.Get($"Skills/Ability{abilityType}Title");
        return classType == ClassType.None ? "" : Texts.Get($"Skills/Ability{abilityType}{classType}Title");
    }

    public string GetDisplayName(ClassType classType) => $"{GetNameForClass(classType)} {GetLevelIdentifier()}";

    public string GetLevelIdentifier() => levelMarks[Math.Clamp(level.GetValue(), 0, MaxLevel)];

    public string GetDescriptionForClass(ClassType classType) => Describe(classType, level.GetValue());

    public string GetNextDescriptionForClass(ClassType classType) => Describe(classType, level.GetValue() + 1);

    private string Describe(ClassType classType, int atLevel)
    {
        string name = abilityType.ToString(),
            key = name.StartsWith("Attack", StringComparison.Ordinal) ? name[.."Attack1".Length] : name;
        string value = abilityType is AbilityType.Protection or AbilityType.Heal or AbilityType.ExtraHealth or AbilityType.ExtraMana
            ? $"{GetAdditionalValue(atLevel, classType, ignoreLevel0: true)}"
            : GetPrecentageDisplay(atLevel, classType, ignoreLevel0: true);
        return Texts.Highlight($"Skills/Ability{key}Description", value);
    }

    public void Check(RowErrors errors)
    {
        if (isActiveAbility && (manaCost < 1 || cooldownTurns < 1))
            errors.Add($"{abilityType} is used in fights and needs a manaCost and cooldownTurns");
        if (IsGroupAbility != groupPercent > 0)
            errors.Add($"{abilityType}: group abilities, and only they, have a groupPercent");
    }
}
