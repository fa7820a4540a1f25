namespace Vornhollow.Game;

/// <summary>One skill: its row of the skill table, and how far a hero has raised it.</summary>
public class Skill : ICheckedRow
{
    public SkillType skillType;
    public int maxLevel;
    public string symbol = "";
    public SafeInt level = new(1);

    public string icon => SpritePath.Icon(symbol, "cream", "light");

    public string GetDisplayName() => Texts.Get($"Skills/Skill{(int)skillType:00}Title");

    public void Check(RowErrors errors)
    {
        if (maxLevel is not (4 or 9 or 12))
            errors.Add($"{skillType} ends at level {maxLevel}; there are prices for 4, 9 and 12 levels");
    }
}

/// <summary>The numbers stand in saves. The five crafts (cooking to armor crafting, and tinkering) cannot be raised.</summary>
public enum SkillType
{
    SingleHanded = 0,
    DualHanded,
    Shield,
    Bow,
    MagicWand,
    HeavyArmor = 5,
    MediumArmor,
    LightArmor,
    Strength,
    SpellPower,
    Dexterity = 10,
    Stamina,
    Vision,
    Trading,
    Carrying,
    Luck = 15,
    LockPicking,
    FoodCooking,
    PotionAlchemy,
    WeaponSmithing,
    ArmorCrafting = 20,
    Intelligence,
    Accuracy,
    Tinkering,
    Wisdom,
    Botanizing = 25,
    Fishing,
    Mining,
    Refining,
    Deconstructing,
}
