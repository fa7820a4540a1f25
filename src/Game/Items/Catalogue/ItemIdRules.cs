namespace Vornhollow.Game;

/// <summary>What the number of an item says about it: its type, its tier and its class of armour.</summary>
static class ItemIdRules
{
    private const int FirstArmor = 1800,
        IdsPerArmorClass = 400;

    private static readonly int[] inOrder = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12],
        oddFirst = [1, 3, 5, 7, 2, 4, 6, 8, 9, 10, 11, 12];
    private static readonly int[] potionSizes = [1, 2, 3, 4, 1, 1, 2, 3, 4, 1, 2, 3, 4, 1, 2, 3, 4, 1, 2, 3, 4, 1, 2, 3, 4];
    private static readonly int[] enhancing = [2, 3, 4, 5],
        untiered = [];

    private static readonly int[] armorTierStarts = [0, 50, 100, 150, 200, 250, 300, 315, 330, 345, 360, 375];

    /// <summary>Each family reaches up to the next one.</summary>
    private static readonly (int First, ItemType Type, int[] Tiers)[] families =
    [
        (0, ItemType.Other, untiered),
        (100, ItemType.Potion, potionSizes),
        (200, ItemType.EmptyPotion, potionSizes),
        (300, ItemType.PotionIngredient, potionSizes),
        (400, ItemType.BuildingIngredient, untiered),
        (500, ItemType.Food, potionSizes),
        (600, ItemType.FoodIngredient, potionSizes),
        (700, ItemType.FoodIngredient, potionSizes),
        (800, ItemType.Axe, oddFirst),
        (850, ItemType.Mace, inOrder),
        (900, ItemType.Bow, oddFirst),
        (925, ItemType.Shuriken, inOrder),
        (950, ItemType.CrossBow, inOrder),
        (1000, ItemType.Dagger, oddFirst),
        (1050, ItemType.Quiver, inOrder),
        (1100, ItemType.Hammer, oddFirst),
        (1200, ItemType.Spear, oddFirst),
        (1300, ItemType.Staff, oddFirst),
        (1400, ItemType.Sword, oddFirst),
        (1500, ItemType.LongSword, oddFirst),
        (1600, ItemType.WeaponIngredient, oddFirst),
        (1700, ItemType.WeaponIngredient, oddFirst),
        (3000, ItemType.ArmorIngredient, oddFirst),
        (3100, ItemType.ArmorIngredient, oddFirst),
        (3200, ItemType.ArmorIngredient, oddFirst),
        (3300, ItemType.ArmorIngredient, oddFirst),
        (3400, ItemType.ArmorIngredient, oddFirst),
        (3500, ItemType.ArmorIngredient, oddFirst),
        (3600, ItemType.Shield, oddFirst),
        (3700, ItemType.WeaponEnhanceIngredient, enhancing),
        (3800, ItemType.ArmorEnhanceIngredient, enhancing),
        (3900, ItemType.Ring, oddFirst),
        (4000, ItemType.Necklace, oddFirst),
        (5000, ItemType.QuestItem, untiered),
        (5030, ItemType.Other, untiered),
        (5031, ItemType.QuestItem, untiered),
        (7000, ItemType.TinkeringIngredient, untiered),
        (7101, ItemType.TinkeringIngredient, inOrder),
        (7150, ItemType.TinkeringIngredient, untiered),
        (7200, ItemType.Other, untiered),
        (8000, ItemType.Book, inOrder),
        (8025, ItemType.Orb, inOrder),
        (8050, ItemType.Wand, inOrder),
    ];

    /// <summary>Things that do not come in tiers count as the first.</summary>
    public static (ItemType Type, ItemQuality Tier, ArmorType Class) Read(ItemId id)
    {
        if (id == ItemId.SimpleCloths)
            return (ItemType.Chest, ItemQuality.NotSpecified, ArmorType.Medium);
        if (id is >= ItemId.Tier1HeavyPauldron and <= ItemId.Tier12RobeCape)
            return ReadArmor((int)id - FirstArmor);

        var (first, type, tiers) = families.Last(family => family.First <= (int)id);
        int tier = tiers == untiered ? 1 : tiers[(int)id - first];
        return (type, (ItemQuality)tier, type == ItemType.Shield ? ArmorType.Shield : ArmorType.None);
    }

    private static (ItemType, ItemQuality, ArmorType) ReadArmor(int number)
    {
        var (armorClass, rest) = Math.DivRem(number, IdsPerArmorClass);
        int block = Array.FindLastIndex(armorTierStarts, start => start <= rest);
        return (InventoryController.ArmorSetSlots[rest - armorTierStarts[block]], ItemQuality.Tier1 + block, ArmorType.Heavy + armorClass);
    }
}
