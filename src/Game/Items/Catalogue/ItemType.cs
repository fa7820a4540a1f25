namespace Vornhollow.Game;

/// <summary>What kind of thing an item is.</summary>
public enum ItemType
{
    Bow = 0,
    Staff,
    Sword,
    LongSword,
    Dagger,
    Axe,
    Hammer,
    Spear,
    CrossBow,
    Mace,
    Quiver,
    Shuriken,
    Book,
    Orb,
    Wand,
    Pauldron = 100,
    Helmet,
    Gloves,
    Belt,
    Bracer,
    Boots,
    Pants,
    Chest,
    Necklace,
    Ring,
    Shield,
    Cape,
    PotionIngredient = 200,
    FoodIngredient,
    WeaponIngredient,
    ArmorIngredient,
    BuildingIngredient,
    WeaponEnhanceIngredient,
    ArmorEnhanceIngredient,
    TinkeringIngredient,
    Food = 300,
    Potion,
    EmptyPotion,
    QuestItem = 400,
    Other,
}

/// <summary>The pockets of the bag.</summary>
public enum ItemCategory
{
    Weapons,
    Armor,
    Items,
    Others,
    Craft,
    Build,
}

/// <summary>The tier, shown as that many stars.</summary>
public enum ItemQuality
{
    NotSpecified,
    Tier1,
    Tier2,
    Tier3,
    Tier4,
    Tier5,
    Tier6,
    Tier7,
    Tier8,
    Tier9,
    Tier10,
    Tier11,
    Tier12,
}

/// <summary>How special one piece is. Epic ranks above Legendary.</summary>
public enum ItemRarity
{
    Common,
    Rare,
    Legendary,
    Epic,
    Mythic,
}

public enum ArmorType
{
    None,
    Heavy,
    Medium,
    Light,
    Shield,
}

/// <summary>Where a raw material is found.</summary>
public enum NaturalLocation
{
    None,
    Water,
    Bushes,
    Trees,
    Rocks,
}
