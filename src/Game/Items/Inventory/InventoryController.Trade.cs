namespace Vornhollow.Game;

// What things cost, and what traders have to offer.
public partial class InventoryController
{
    public static int GetItemValue(Item item) => item.price + item.price * (int)item.rarity / 4;

    public int GetBuyPrice(Item item) =>
        (int)MathF.Ceiling(((GetSkillWithRaceBonus(SkillType.Trading) - 1f) * -.05f + 1) * (5 * GetItemValue(item)));

    public int GetSellPrice(Item item) =>
        (int)MathF.Ceiling(((GetSkillWithRaceBonus(SkillType.Trading) - 1f) * .05f + .25f) * GetItemValue(item));

    public static List<ItemType> GetItemTypesForTrader(TraderType traderType) =>
        traderType switch
        {
            TraderType.Weapons => [.. GetItemTypesForCategory(ItemCategory.Weapons)],
            TraderType.Armor => [.. GetItemTypesForCategory(ItemCategory.Armor)],
            TraderType.Ingredients => [.. GetItemTypesForCategory(ItemCategory.Craft), ItemType.BuildingIngredient],
            TraderType.General => [ItemType.Potion, ItemType.Food, ItemType.Other, ItemType.QuestItem],
            TraderType.Settlement =>
            [
                .. new[] { TraderType.Weapons, TraderType.Armor, TraderType.Ingredients, TraderType.General }.SelectMany(
                    GetItemTypesForTrader
                ),
            ],
            _ => [],
        };

    public static TraderType GetTraderTypeForItem(ItemType itemType)
    {
        for (var trader = TraderType.Weapons; trader < TraderType.General; trader++)
            if (GetItemTypesForTrader(trader).Contains(itemType))
                return trader;
        return TraderType.General;
    }

    /// <summary>The same stock for everybody of one level. Two lots may name the same item, so it can be fewer than asked for.</summary>
    public List<Item> GetRandomTraderItemTemplates(TraderType traderType, int randomSeed, int itemCount)
    {
        var types = GetItemTypesForTrader(traderType);
        var goods = itemTemplates.Where(template => types.Contains(template.itemType) && GetQualityMultiplier(template) > 0).ToList();

        // Every item holds as many lots as it weighs, and is known by the number of its last one.
        int lotCount = 0;
        int[] lastLots = [.. goods.Select(template => (lotCount += GetQualityMultiplier(template)) - 1)];

        var random = RandomUtil.NewRandomMT(randomSeed);
        if (2L * itemCount >= lotCount)
            return [.. goods.Take(itemCount)];

        HashSet<int> drawn = [];
        List<Item> stock = [];
        while (drawn.Count < 2 * itemCount)
        {
            int lot = random.Next(lotCount);
            if (!drawn.Add(lot))
                continue;
            int found = Array.BinarySearch(lastLots, lot);
            stock.Add(goods[found < 0 ? ~found : found]);
        }
        return [.. stock.Distinct().Take(itemCount)];
    }
}

public enum TraderType
{
    Weapons,
    Armor,
    Ingredients,
    General,
    Settlement,
}
