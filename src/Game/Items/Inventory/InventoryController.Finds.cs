namespace Vornhollow.Game;

// Random items: low tiers are common, and tiers above the player's level fade out. Only quest items are the same for everybody.
public partial class InventoryController
{
    private const int HighestQuestItemTier = 8;

    private static readonly int[] weightByTier = [8900, 8900, 5500, 3400, 2100, 1300, 800, 500, 300, 200, 100, 50, 25];
    private static readonly int[] weightOfBottlesInWater = [5500, 2100, 800, 300, 5500];

    public static int GetTargetLevelForItem(Item template) => 10 * (int)template.quality - 10;

    public int GetQualityMultiplier(Item template)
    {
        int tier = (int)template.quality,
            levelsShort = Math.Max(0, GetTargetLevelForItem(template) - gameController.progressController.level.GetValue());
        int weight = Math.Max(0, (tier < weightByTier.Length ? weightByTier[tier] : 1) - 5 * levelsShort);
        if (
            template.id
            is ItemId.LockPick
                or >= ItemId.SmallEmptyPotion
                and <= ItemId.ExtraLargeEmptyPotion
                or ItemId.Tier1OneHandedSword
                or ItemId.Gears
        )
            weight *= 2;
        if (IsRangedWeapon(template.itemType) || IsMagicWeapon(template.itemType))
            weight *= 2;
        return weight;
    }

    public static List<ItemId> GetAllNaturalResourceItemIds() =>
        [
            ItemId.SmallPotionIngredient,
            ItemId.MediumPotionIngredient,
            ItemId.ExtraLargePotionIngredient,
            ItemId.CurePotionIngredient,
            ItemId.MediumFoodIngredient0,
            ItemId.LargeFoodIngredient0,
            ItemId.ExtraLargeFoodIngredient0,
            ItemId.CureFoodIngredient0,
            ItemId.MediumSeaFoodIngredient0,
            ItemId.SmallFoodIngredient1,
            ItemId.LargeFoodIngredient1,
            ItemId.LargeManaPotionIngredient,
            ItemId.ExtraLargeManaPotionIngredient,
            ItemId.MediumManaPotionIngredient,
            ItemId.SmallManaFoodIngredient1,
            ItemId.LargeManaFoodIngredient1,
            ItemId.ExtraLargeManaFoodIngredient1,
            ItemId.MediumDamagePotionIngredient,
            ItemId.LargeDamagePotionIngredient,
            .. IdsFrom(ItemId.SmallAccuracyPotionIngredient, 3),
            .. IdsFrom(ItemId.SmallCompanionPotionIngredient, 3),
            .. IdsFrom(ItemId.SmallXpPotionIngredient, 3),
        ];

    public static List<ItemId> GetAllMiningResourceItemIds() =>
        [
            ItemId.BuildingResourceBricks,
            ItemId.BuildingResourceLargeStones,
            .. IdsFrom(ItemId.Tier1WeaponIngredient0),
            .. IdsFrom(ItemId.Tier1WeaponIngredient1),
            .. IdsFrom(ItemId.Tier1HeavyArmorIngredient0).Where(id => id != ItemId.Tier7HeavyArmorIngredient0),
            .. IdsFrom(ItemId.Tier1HeavyArmorIngredient1),
            ItemId.JewelIngredient0,
            .. IdsFrom(ItemId.Tier1JewelIngredient1),
        ];

    public static List<ItemId> GetAllHuntingResourceItemIds() =>
        [
            ItemId.ExtraLargeFoodIngredient1,
            ItemId.MediumFoodIngredient1,
            ItemId.BuildingResourceStoneTiles,
            ItemId.BuildingResourceRoofTiles,
            .. IdsFrom(ItemId.Tier1MediumArmorIngredient0),
            .. IdsFrom(ItemId.Tier1MediumArmorIngredient1),
            .. IdsFrom(ItemId.Tier1RobeArmorIngredient0),
            .. IdsFrom(ItemId.Tier1RobeArmorIngredient1),
            ItemId.ExtraLargeManaFoodIngredient0,
        ];

    public static List<ItemId> GetAllTreeResourceItemIds() =>
        [
            ItemId.SmallSeaFoodIngredient0,
            ItemId.BuildingResourceWoodenPlanks,
            ItemId.EmptyPotionIngredient1,
            ItemId.SmallManaPotionIngredient,
            ItemId.LargePotionIngredient,
            ItemId.MediumManaFoodIngredient1,
            ItemId.ExtraLargeAccuracyPotionIngredient,
            ItemId.ExtraLargeDamagePotionIngredient,
            ItemId.ExtraLargeCompanionPotionIngredient,
            ItemId.ExtraLargeXpPotionIngredient,
            ItemId.SmallDamagePotionIngredient,
            ItemId.WoodcuttingKnife,
            ItemId.WoodcuttingBranches,
        ];

    public Item GetRandomWaterResourceTemplate() =>
        CSUtils.GetRandomItem(
            itemTemplates
                .Where(template => template.naturalLocation == NaturalLocation.Water)
                .ToDictionary(
                    template => template,
                    template =>
                        template.itemType == ItemType.EmptyPotion
                            ? weightOfBottlesInWater[template.id - ItemId.SmallEmptyPotion]
                            : GetQualityMultiplier(template)
                )
        )!;

    public Item GetRandomNaturalResourceTemplate() => DrawAmong(GetAllNaturalResourceItemIds());

    public Item GetRandomMiningResourceTemplate() => DrawAmong(GetAllMiningResourceItemIds());

    public Item GetRandomHuntResourceTemplate() => DrawAmong(GetAllHuntingResourceItemIds());

    public Item GetRandomTreeResourceTemplate() => DrawAmong(GetAllTreeResourceItemIds());

    public Item GetRandomRewardTemplate() => Draw(template => template.isRandomReward)!;

    /// <summary>A weapon or armour piece that the player has the level for; null for any other category.</summary>
    public Item? GetRandomEquipmentRewardTemplate(ItemCategory category) =>
        Draw(template =>
            (
                category == ItemCategory.Weapons && IsWeapon(template.itemType)
                || category == ItemCategory.Armor && template.armorType != ArmorType.None
            )
            && template.isRandomReward
            && gameController.progressController.level.GetValue() >= GetTargetLevelForItem(template)
        );

    public Item getRandomQuestItem(int randomSeed) =>
        Draw(template => template.stackable && (int)template.quality <= HighestQuestItemTier, randomSeed)!;

    private static IEnumerable<ItemId> IdsFrom(ItemId first, int count = MaxEquipmentQuality) =>
        Enumerable.Range((int)first, count).Select(id => (ItemId)id);

    private Item DrawAmong(List<ItemId> ids) => Draw(template => ids.Contains(template.id))!;

    private Item? Draw(Func<Item, bool> qualifies, int seed = CSUtils.NoSeed) =>
        CSUtils.GetRandomItem(itemTemplates.Where(qualifies).ToDictionary(template => template, GetQualityMultiplier), seed);
}
