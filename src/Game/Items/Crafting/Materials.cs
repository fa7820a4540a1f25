namespace Vornhollow.Game;

/// <summary>What gear is made of, falls apart into and is enhanced with. A material is known by its family and its tier.</summary>
public static class Materials
{
    /// <summary>Each begins with its first tier; the other ids follow without a gap, but mostly not in the order of their tiers.</summary>
    private static readonly ItemId[] families =
    [
        ItemId.Tier1WeaponIngredient0,
        ItemId.Tier1WeaponIngredient1,
        ItemId.Tier1HeavyArmorIngredient0,
        ItemId.Tier1HeavyArmorIngredient1,
        ItemId.Tier1MediumArmorIngredient0,
        ItemId.Tier1MediumArmorIngredient1,
        ItemId.Tier1RobeArmorIngredient0,
        ItemId.Tier1RobeArmorIngredient1,
        ItemId.Tier1JewelIngredient1,
    ];

    /// <summary>The two materials of a weapon, a piece of armour or jewellery; none for anything else.</summary>
    public static (ItemId First, ItemId Second) Of(Item gear)
    {
        var tier = gear.quality;
        return gear switch
        {
            { quality: < ItemQuality.Tier1 or > ItemQuality.Tier12 } => (ItemId.None, ItemId.None),
            _ when InventoryController.IsWeapon(gear.itemType) => Both(ItemId.Tier1WeaponIngredient0, ItemId.Tier1WeaponIngredient1),
            { armorType: ArmorType.Heavy or ArmorType.Shield } => Both(
                ItemId.Tier1HeavyArmorIngredient0,
                ItemId.Tier1HeavyArmorIngredient1
            ),
            { armorType: ArmorType.Medium } => Both(ItemId.Tier1MediumArmorIngredient0, ItemId.Tier1MediumArmorIngredient1),
            { armorType: ArmorType.Light } => Both(ItemId.Tier1RobeArmorIngredient0, ItemId.Tier1RobeArmorIngredient1),
            _ when IsJewellery(gear) => (ItemId.JewelIngredient0, Find(ItemId.Tier1JewelIngredient1, tier)!.id),
            _ => (ItemId.None, ItemId.None),
        };

        (ItemId, ItemId) Both(ItemId first, ItemId second) => (Find(first, tier)!.id, Find(second, tier)!.id);
    }

    /// <summary>What refining makes of a material; none for the last tier and for what has no tiers.</summary>
    public static Item? GetNextTier(Item material) =>
        families
            .Where(family => Members(family).Any(member => member.id == material.id))
            .Select(family => Find(family, material.quality + 1))
            .FirstOrDefault();

    /// <summary>What buys this rarity for a piece. The ingredients' names run one rarity behind.</summary>
    public static ItemId GetEnhanceIngredient(Item gear, ItemRarity rarity)
    {
        if (rarity is < ItemRarity.Rare or > ItemRarity.Mythic || !InventoryController.CanItemBeEquiped(gear))
            return ItemId.None;
        var first = InventoryController.IsWeapon(gear.itemType)
            ? ItemId.UncommonWeaponEnhanceIngredient
            : ItemId.UncommonArmorEnhanceIngredient;
        return first + (rarity - ItemRarity.Rare);
    }

    public static bool IsJewellery(Item item) => item.itemType is ItemType.Necklace or ItemType.Ring;

    private static Item? Find(ItemId family, ItemQuality tier) => Members(family).FirstOrDefault(member => member.quality == tier);

    private static IEnumerable<Item> Members(ItemId family) =>
        Enumerable.Range(0, InventoryController.MaxEquipmentQuality).Select(offset => ItemCatalogue.Find(family + offset)!);
}
