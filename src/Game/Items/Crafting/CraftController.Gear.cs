namespace Vornhollow.Game;

// Enhancing a piece, and taking it apart.
public partial class CraftController
{
    public static int GetEnhanceAmount(ItemRarity rarity) => 2 * (int)rarity + 1;

    /// <summary>The level that a station needs to give this rarity.</summary>
    public static int GetEnhanceLevel(ItemRarity rarity) => (int)rarity + 1;

    /// <summary>The pieces of one tier in the bag that a station works on.</summary>
    public List<Item> GetGear(PoiType station, ItemQuality tier)
    {
        var gear = station switch
        {
            PoiType.WeaponCastle => Inventory.GetItems(ItemCategory.Weapons),
            PoiType.ArmorWorkshop => Inventory.GetItems(ItemCategory.Armor).FindAll(item => !Materials.IsJewellery(item)),
            PoiType.TinkeringLab => Inventory.GetTinkerItems(),
            _ => [],
        };
        return gear.FindAll(item => item.quality == tier);
    }

    public List<Item> GetDeconstructableItems(PoiType station, ItemQuality tier) => GetGear(station, tier).FindAll(IsSpare);

    public bool CanEnhance(Item item, ItemRarity rarity, int buildingLevel) =>
        buildingLevel >= GetEnhanceLevel(rarity)
        && Inventory.GetAmount(Materials.GetEnhanceIngredient(item, rarity)) >= GetEnhanceAmount(rarity)
        && IsInBag(item);

    /// <summary>Gives a piece this rarity and one perk of it, in place of whatever it had.</summary>
    public bool TryEnhance(Item item, ItemRarity rarity, int buildingLevel)
    {
        if (!CanEnhance(item, rarity, buildingLevel))
            return false;

        Inventory.SubtractStackable(Materials.GetEnhanceIngredient(item, rarity), GetEnhanceAmount(rarity));
        Inventory.RemoveAllPerksFromUniqueItem(item.uniqueId);
        Inventory.AddRandomPerkToUniqueItem(item, rarity);
        if (InventoryController.IsWeapon(item.itemType))
            gameController.monthlyChallengesController.OnWeaponEnhanced();
        else
            gameController.monthlyChallengesController.OnArmorEnhanced();
        gameController.statsController.OnItemEnhanced();
        return true;
    }

    /// <summary>Takes the pieces out of the bag; favourites and what is worn stay.</summary>
    /// <returns>Their materials, which the caller must grant in the same frame.</returns>
    public Bundle Deconstruct(IEnumerable<Item> pieces)
    {
        OrderedDictionary<ItemId, int> yields = [];
        foreach (var piece in pieces.Where(piece => IsSpare(piece) && IsInBag(piece)))
        {
            foreach (var (id, amount) in DrawYields(piece).Where(yield => yield is { Id: not ItemId.None, Amount: > 0 }))
                yields[id] = yields.GetValueOrDefault(id) + amount;
            Inventory.Subtract(piece, 1);
        }
        return Bundle.Of(yields.Select(yield => BundleEntry.Of(ObjectType.ITEM, (int)yield.Key, yield.Value)));
    }

    /// <summary>Its two materials, and what its rarity was bought with.</summary>
    public static ItemId[] GetDeconstructedItemRewards(Item piece)
    {
        var (first, second) = Materials.Of(piece);
        return [first, second, Materials.GetEnhanceIngredient(piece, piece.rarity)];
    }

    /// <summary>A coin is tossed for each, and at least one comes up. The skill's extras may fall on what a common piece lacks.</summary>
    private IEnumerable<(ItemId Id, int Amount)> DrawYields(Item piece)
    {
        var ids = GetDeconstructedItemRewards(piece);
        int[] amounts = new int[ids.Length];
        int kinds = ids[2] == ItemId.None ? 2 : 3;
        for (int kind = 0; kind < kinds; kind++)
            amounts[kind] = RandomUtil.Range(0, 2);
        if (amounts.Sum() == 0)
            amounts[RandomUtil.Range(0, kinds)] = 1;
        for (int extras = gameController.skillController.GetAdditionalItemsFromDeconstructing(); extras > 0; extras--)
            amounts[RandomUtil.Range(0, ids.Length)]++;
        return ids.Zip(amounts);
    }

    private static bool IsSpare(Item piece) => !piece.fav && !piece.equiped;

    private bool IsInBag(Item piece) => Inventory.items.Contains(piece);
}
