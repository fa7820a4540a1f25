namespace Vornhollow.Game;

// The catalogue, and the families that items fall into.
public partial class InventoryController
{
    private static readonly ItemType[][] typesByCategory =
    [
        [
            ItemType.Bow,
            ItemType.CrossBow,
            ItemType.Wand,
            ItemType.Shuriken,
            ItemType.Staff,
            ItemType.Sword,
            ItemType.LongSword,
            ItemType.Dagger,
            ItemType.Axe,
            ItemType.Hammer,
            ItemType.Spear,
            ItemType.Mace,
            ItemType.Quiver,
            ItemType.Book,
            ItemType.Orb,
        ],
        [
            ItemType.Chest,
            ItemType.Shield,
            ItemType.Belt,
            ItemType.Boots,
            ItemType.Pants,
            ItemType.Gloves,
            ItemType.Cape,
            ItemType.Helmet,
            ItemType.Pauldron,
            ItemType.Bracer,
            ItemType.Ring,
            ItemType.Necklace,
        ],
        [ItemType.Potion, ItemType.Food, ItemType.EmptyPotion],
        [ItemType.Other, ItemType.QuestItem],
        [
            ItemType.TinkeringIngredient,
            ItemType.FoodIngredient,
            ItemType.ArmorIngredient,
            ItemType.WeaponIngredient,
            ItemType.PotionIngredient,
            ItemType.ArmorEnhanceIngredient,
            ItemType.WeaponEnhanceIngredient,
        ],
        [ItemType.BuildingIngredient],
    ];

    public IReadOnlyList<Item> itemTemplates => ItemCatalogue.Templates;

    public Item? GetItemTemplate(ItemId id) => ItemCatalogue.Find(id);

    public List<Item> GetItemTemplates(ItemCategory category) => [.. itemTemplates.Where(template => IsItemInCategory(template, category))];

    public List<Item> GetTinkerItemTemplates() =>
        [
            .. itemTemplates.Where(template =>
                template.itemType is ItemType.Necklace or ItemType.Ring or ItemType.EmptyPotion
                || template.id is ItemId.LockPick or ItemId.GuildPortal or ItemId.Torches
            ),
        ];

    public IReadOnlyList<Item> GetItemTemplatesForCurrentLevel() => itemTemplates;

    public Item? GetWeaponTierTemplate(ItemType type, int tier) =>
        IsWeapon(type) || type == ItemType.Shield
            ? itemTemplates.FirstOrDefault(template => template.itemType == type && (int)template.quality == tier)
            : null;

    public static ItemQuality[] GetAllItemQualities() => Enum.GetValues<ItemQuality>()[1..];

    public static ReadOnlySpan<ItemType> GetItemTypesForCategory(ItemCategory category) =>
        (uint)category < typesByCategory.Length ? typesByCategory[(int)category] : [];

    /// <summary>Materials count as <see cref="ItemCategory.Others"/> here, although they have pockets of their own.</summary>
    public static ItemCategory GetItemCategoryForType(ItemType itemType)
    {
        for (var category = ItemCategory.Weapons; category < ItemCategory.Others; category++)
            if (GetItemTypesForCategory(category).Contains(itemType))
                return category;
        return ItemCategory.Others;
    }

    public static bool IsItemInCategory(Item item, ItemCategory category) => GetItemTypesForCategory(category).Contains(item.itemType);

    public static bool CanItemBeEquiped(Item item) => GetItemCategoryForType(item.itemType) is ItemCategory.Weapons or ItemCategory.Armor;

    public static bool CanItemBeUsed(Item item) =>
        item.itemType is ItemType.Food or ItemType.Potion || item.id is ItemId.Shell or ItemId.Torches;

    public static bool IsWeapon(ItemType type) => type is >= ItemType.Bow and <= ItemType.Wand;

    public static bool IsMeleeWeapon(ItemType type) => IsWeapon(type) && !IsRangedWeapon(type) && !IsMagicWeapon(type);

    public static bool IsRangedWeapon(ItemType type) => type is ItemType.Bow or ItemType.CrossBow or ItemType.Quiver or ItemType.Shuriken;

    public static bool IsMagicWeapon(ItemType type) => type is ItemType.Staff or ItemType.Book or ItemType.Orb or ItemType.Wand;

    public static bool IsPiercingWeapon(ItemType type) => type is ItemType.Bow or ItemType.Dagger or ItemType.Spear;

    public static bool IsSlashingWeapon(ItemType type) => type is ItemType.Sword or ItemType.LongSword or ItemType.Axe or ItemType.Shuriken;

    public static bool IsCrushingWeapon(ItemType type) => type is ItemType.Hammer or ItemType.CrossBow or ItemType.Mace;

    public static bool IsDualwieldableWeapon(ItemType type) => type is ItemType.Sword or ItemType.Dagger or ItemType.Axe or ItemType.Mace;

    public static bool IsDualwieldableWeapon(Item item) => IsDualwieldableWeapon(item.itemType);

    public static bool IsWeaponDualHanded(ItemType type) =>
        type is ItemType.Staff or ItemType.LongSword or ItemType.Hammer or ItemType.Spear;

    public static bool IsWeaponDualHanded(Item item) => IsWeaponDualHanded(item.itemType);

    public static bool UsesOffhandByDefault(ItemType type) => type is ItemType.Quiver or ItemType.Book or ItemType.Orb;

    public static bool IsHealthItem(ItemId id) =>
        id
            is >= ItemId.SmallPotion
                and <= ItemId.ExtraLargePotion
                or >= ItemId.SmallFood
                and <= ItemId.ExtraLargeFood
                or >= ItemId.SmallSeaFood
                and <= ItemId.ExtraLargeSeaFood;

    public static bool IsManaItem(ItemId id) =>
        id is >= ItemId.SmallManaPotion and <= ItemId.ExtraLargeManaPotion or >= ItemId.SmallManaFood and <= ItemId.ExtraLargeManaFood;

    public static bool IsAccuracyBonusItem(ItemId id) => id is >= ItemId.SmallAccuracyPotion and <= ItemId.ExtraLargeAccuracyPotion;

    public static bool IsXpBonusItem(ItemId id) => id is >= ItemId.SmallXpPotion and <= ItemId.ExtraLargeXpPotion;

    public static bool IsDamageBonusItem(ItemId id) => id is >= ItemId.SmallDamagePotion and <= ItemId.ExtraLargeDamagePotion;

    public static bool IsCompanionBonusItem(ItemId id) => id is >= ItemId.SmallCompanionPotion and <= ItemId.ExtraLargeCompanionPotion;

    public static bool IsCureItem(ItemId id) => id is ItemId.CurePotion or ItemId.CureFood;

    public static bool IsLiquidFood(ItemId id) => id is ItemId.SmallManaFood or ItemId.MediumManaFood;

    public static bool IsGuildPortalIngredient(ItemId id) => id is ItemId.GuildPortalIngredient0 or ItemId.GuildPortalIngredient1;
}
