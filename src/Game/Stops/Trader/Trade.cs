namespace Vornhollow.Game;

/// <summary>What a trader has today, and what buying and selling does.</summary>
public static class Trade
{
    /// <summary>The settlement's shop has one stock and one record of purchases, wherever it stands.</summary>
    public const int GeneralShopId = 9999999;

    private const int StockSize = 15,
        StockPerShopLevel = 10;

    public static int GetStockSize(POI trader) =>
        trader is { poiType: PoiType.SettlementGeneralShop, building: { } shop } ? shop.level * StockPerShopLevel : StockSize;

    /// <summary>The day's goods and what quests need, less what was bought here.</summary>
    public static List<TraderItem> GetStock(POI trader)
    {
        var game = trader.gameController;
        var inventory = game.inventoryController;
        var templates = inventory.GetRandomTraderItemTemplates(
            trader.traderType,
            trader.poiId + (int)TimeUtil.GetServerDaysSinceEpoch(game),
            GetStockSize(trader)
        );
        foreach (var id in game.questController.GetQuestItemsForTrader(trader.traderType))
            if (!templates.Exists(template => template.id == id) && inventory.GetItemTemplate(id) is { } wanted)
                templates.Add(wanted);

        // Sold-out goods draw too, so that the others keep their amounts.
        var purchases = game.mapController.GetTraderCooldown(trader.poiId);
        var random = RandomUtil.NewRandomMT(trader.poiId);
        List<TraderItem> stock = [];
        foreach (var template in templates)
        {
            int left = random.Next(1, template.stackable ? 4 : 3) - (purchases?.GetBoughtAmount((int)template.id) ?? 0);
            if (left > 0)
                stock.Add(new TraderItem(template, left));
        }
        return stock;
    }

    public static int GetCount(IEnumerable<TraderItem> lots) => int.CreateSaturating(lots.Sum(lot => (long)lot.amount));

    public static int GetValue(IEnumerable<TraderItem> lots, Func<Item, int> priceOf) =>
        int.CreateSaturating(lots.Sum(lot => (long)lot.amount * priceOf(lot.item)));

    public static bool TryBuy(POI trader, List<TraderItem> lots)
    {
        var game = trader.gameController;
        var inventory = game.inventoryController;
        if (!game.walletController.Subtract(Currency.CoinsId, GetValue(lots, inventory.GetBuyPrice), AnalyticsCurrencyReason.trader))
            return false;

        int count = GetCount(lots);
        game.monthlyChallengesController.OnItemsBoughtFromTrader(count);
        game.azureController.OnItemsBought(count);
        game.statsController.OnItemBought(count);
        foreach (var (item, amount) in lots)
        {
            if (item.stackable)
                inventory.Add(item.id, amount);
            else
                for (int i = 0; i < amount; i++)
                    inventory.Add(item.id, 1);
            game.mapController.AddTraderCooldown(trader.poiId, (int)item.id, amount);
        }
        game.Save(async: true);
        return true;
    }

    /// <summary>Only what really leaves the bag is paid for.</summary>
    public static void Sell(GameController game, List<TraderItem> lots)
    {
        var inventory = game.inventoryController;
        var sold = lots.FindAll(lot => inventory.Subtract(lot.item, lot.amount));
        int count = GetCount(sold);
        game.monthlyChallengesController.OnItemsSoldToTrader(count);
        game.azureController.OnItemsSold(count);
        game.walletController.Add(Currency.CoinsId, GetValue(sold, inventory.GetSellPrice));
        game.statsController.OnItemSold(count);
        game.mapController.UpdatePlayerModel();
        game.Save(async: true);
    }
}

/// <summary>So many of one item: on a trader's shelf, in the bag, or changing hands.</summary>
public record TraderItem(Item item, int amount)
{
    public bool selected;

    public static TraderItem AllOf(Item item) => new(item, item.amount.GetValue());
}
