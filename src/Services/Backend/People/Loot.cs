namespace Vornhollow.Services;

/// <summary>What an invented player brings home from his fights and puts on the shelf.</summary>
internal static class Loot
{
    private const int LevelsOutgrown = 30;

    private static readonly Item[] drops = [.. ItemCatalogue.Templates.Where(template => template is { isRandomReward: true, price: > 0 })];

    public static TradeItem Of(Person seller, Draws draws)
    {
        bool isStack = draws.Share() < .55;
        var within = drops
            .Where(drop => drop.stackable == isStack && InventoryController.GetTargetLevelForItem(drop) <= seller.Level)
            .ToList();
        int best = within.Max(InventoryController.GetTargetLevelForItem);
        var template = draws.Pick(within.FindAll(drop => InventoryController.GetTargetLevelForItem(drop) > best - LevelsOutgrown));
        var offer = new TradeItem
        {
            id = (int)template.id,
            amount = isStack ? draws.Between(2, 8) : 1,
            perkType = (int)ItemPerkType.None,
            sellerId = seller.Id,
            sellerName = seller.Name,
            uuid = draws.Uuid(),
        };
        if (!isStack && draws.Share() is < .3 and var luck)
        {
            var rarity = luck < .06 ? ItemRarity.Legendary : ItemRarity.Rare;
            var perk = InventoryController.DrawPerk(template.itemType, rarity, (least, beyond) => draws.Between(least, beyond - 1));
            offer.rarity = (int)rarity;
            offer.perkType = (int)perk.type;
            offer.perkDelta = perk.delta;
        }
        return offer;
    }
}
