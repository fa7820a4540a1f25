/*
 * Times a deal from the press on yes to the end of the next scene step, for few and for many
 * goods. Sell and Buy each prepare the bag and a trader from scratch and hand over to TradeAll,
 * which selects everything, confirms and takes the time. Median repeats such a deal, so the
 * preparation has to undo what the round before left behind.
 */
using System.Diagnostics;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>Large deals in one go: the frame of the player's yes, without its drawing.</summary>
sealed class TraderBench : IMeasurement
{
    private const int Many = 200,
        ArmorTab = 1,
        Rounds = 9,
        FirstShopLevel = 1,
        LargeShopLevel = 14;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        game.gameController.inventoryController.rewardedInventoryCapacity = 1_000_000;

        var (one, many) = (Median(() => Sell(game, 1)), Median(() => Sell(game, Many)));
        report.Row($"selling {many.Count} pieces", many.Milliseconds, "one piece", one.Milliseconds);
        var (few, all) = (Median(() => Buy(game, FirstShopLevel)), Median(() => Buy(game, LargeShopLevel)));
        report.Row($"buying {all.Count} things", all.Milliseconds, $"{few.Count} things", few.Milliseconds);
    }

    /// <summary>
    /// Tuples are ordered by their first part, the time, so of nine deals the fifth fastest is
    /// returned together with its own count.
    /// </summary>
    private static (double Milliseconds, int Count) Median(Func<(double, int)> deal) =>
        Enumerable.Range(0, Rounds).Select(_ => deal()).Order().ElementAt(Rounds / 2);

    private static (double, int) Sell(TestGame game, int pieces)
    {
        var bag = game.gameController.inventoryController;
        var armor = bag.GetItemTemplates(ItemCategory.Armor);
        // Emptied so that exactly the wanted number of pieces is for sale.
        bag.items.Clear();
        for (int i = 0; i < pieces; i++)
            bag.Add(armor[i * 7 % armor.Count].id, 1);
        var trader = game.Visit<TraderVC>(game.PutPoint(PoiType.Trader));
        trader.tabs.Select(1);
        trader.sellTabs.Select(ArmorTab);
        return TradeAll(game, trader);
    }

    private static (double, int) Buy(TestGame game, int shopLevel)
    {
        var hub = game.gameController;
        hub.inventoryController.items.Clear();
        // Bag, cooldowns and coins are reset each time, so a round does not depend on what was
        // bought before.
        hub.mapController.traderCooldowns.Clear();
        game.SetBalance(Currency.CoinsId, 100_000_000);
        var shop = game.PutPoint(PoiType.SettlementGeneralShop);
        // The building's id is looked up by the kind of the point, and First throws if no config
        // matches.
        shop.building = new Building
        {
            buildingId = hub.buildController.buildingConfigs.First(config => config.poiType == shop.poiType).buildingId,
            level = shopLevel,
        };
        return TradeAll(game, game.Visit<TraderVC>(shop));
    }

    private static (double, int) TradeAll(TestGame game, TraderVC trader)
    {
        // Counted now, because the deal empties the list.
        int count = Trade.GetCount(trader.traderItems);
        trader.OnMultiSelectButtonPressed();
        trader.OnMultiSelectAllButtonPressed();
        trader.OnMultiSelectActionButtonPressed();
        long start = Stopwatch.GetTimestamp();
        game.Top<GeneralDialogVC>().OnYesPressed();
        game.Scene.Step();
        double taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // A deal carried out only in part would look faster than it is. The check comes after the
        // clock is read and exists only in debug builds.
        Debug.Assert(trader.traderItems.Count == 0, $"{trader.traderItems.Count} lots were not traded");
        trader.Close();
        return (taken, count);
    }
}
