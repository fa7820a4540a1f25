namespace Vornhollow.Game;

/// <summary>The recipes of the five stations, and making things by them. It keeps nothing and leaves saving to its caller.</summary>
public partial class CraftController : Controller
{
    public readonly List<CraftTemplate> potionCraftTemplates = Number(Table.Load<CraftTemplate>("potionRecipes")),
        foodCraftTemplates = Number(Table.Load<CraftTemplate>("foodRecipes"));

    public List<CraftTemplate> weaponCraftTemplates => field ??= Generate(Inventory.GetItemTemplates(ItemCategory.Weapons));

    public List<CraftTemplate> armorCraftTemplates =>
        field ??= Generate(Inventory.GetItemTemplates(ItemCategory.Armor).Where(template => !Materials.IsJewellery(template)));

    public List<CraftTemplate> tinkeringTemplates => field ??= Generate(Inventory.GetTinkerItemTemplates());

    private InventoryController Inventory => gameController.inventoryController;

    /// <summary>The catalogue's order, with the last tier behind all others.</summary>
    public static IEnumerable<Item> InRecipeOrder(IEnumerable<Item> templates) =>
        templates.OrderBy(template => template.quality < ItemQuality.Tier12 ? 0 : (int)template.quality);

    public List<CraftTemplate> GetRecipes(PoiType station) =>
        station switch
        {
            PoiType.CookingCampfire => foodCraftTemplates,
            PoiType.PotionTent => potionCraftTemplates,
            PoiType.WeaponCastle => weaponCraftTemplates,
            PoiType.ArmorWorkshop => armorCraftTemplates,
            PoiType.TinkeringLab => tinkeringTemplates,
            _ => [],
        };

    /// <summary>Makes one, whether the bag has room for it or not.</summary>
    /// <returns>The new piece or the grown stack; null when nothing was made.</returns>
    public Item? TryCraftItem(CraftTemplate recipe, int buildingLevel)
    {
        if (buildingLevel < recipe.buildingUnlockLevel || recipe.GetCraftableAmount(Inventory) == 0)
            return null;
        if (Inventory.GetItemTemplate(recipe.craftableItemId) == null)
            return null;

        Inventory.SubtractStackable(recipe.ingredientId0, recipe.ingredientAmount0);
        if (recipe.HasSecondIngredient)
            Inventory.SubtractStackable(recipe.ingredientId1, recipe.ingredientAmount1);
        var item = Inventory.Add(recipe.craftableItemId, 1)!;
        item.crafted = !item.stackable;
        gameController.monthlyChallengesController.OnItemCrafted(item);
        gameController.statsController.OnItemCrafted();
        return item;
    }

    /// <summary>Makes up to so many at a station, and tells the guild of them.</summary>
    /// <returns>What <see cref="TryCraftItem"/> has answered for each.</returns>
    public List<Item> Craft(PoiType station, CraftTemplate recipe, int buildingLevel, int amount)
    {
        List<Item> made = [];
        while (made.Count < amount && TryCraftItem(recipe, buildingLevel) is { } item)
            made.Add(item);
        if (made.Count > 0)
            gameController.azureController.OnItemCraft(
                weapon: station == PoiType.WeaponCastle,
                armor: station == PoiType.ArmorWorkshop,
                potion: station == PoiType.PotionTent,
                food: station == PoiType.CookingCampfire,
                tinker: station == PoiType.TinkeringLab,
                made.Count
            );
        return made;
    }

    private static List<CraftTemplate> Generate(IEnumerable<Item> templates) =>
        Number([.. InRecipeOrder(templates).Select(MakeRecipe).Where(recipe => recipe.ingredientId0 != ItemId.None)]);

    private static List<CraftTemplate> Number(List<CraftTemplate> recipes)
    {
        foreach (var (place, recipe) in recipes.Index())
            recipe.id = place;
        return recipes;
    }

    private static CraftTemplate MakeRecipe(Item made)
    {
        int tier = (int)made.quality;
        var (first, second) = Materials.Of(made);
        return made switch
        {
            { id: ItemId.LockPick or ItemId.Torches } => Recipe(level: 1, ItemId.WoodcuttingBranches, 1, ItemId.WoodcuttingKnife, 1),
            { id: ItemId.GuildPortal } => Recipe(level: 1, ItemId.GuildPortalIngredient0, 9, ItemId.GuildPortalIngredient1, 1),
            { itemType: ItemType.EmptyPotion } => Recipe(
                tier,
                ItemId.EmptyPotionIngredient0,
                2 * tier - 1,
                ItemId.EmptyPotionIngredient1,
                1
            ),
            _ when InventoryController.IsWeapon(made.itemType) => Recipe(tier, first, 2 * tier, second, 2 * tier),
            _ => Recipe(tier, first, tier, second, tier),
        };

        CraftTemplate Recipe(int level, ItemId id0, int amount0, ItemId id1, int amount1) =>
            new()
            {
                craftableItemId = made.id,
                buildingUnlockLevel = level,
                ingredientId0 = id0,
                ingredientAmount0 = amount0,
                ingredientId1 = id1,
                ingredientAmount1 = amount1,
            };
    }
}
