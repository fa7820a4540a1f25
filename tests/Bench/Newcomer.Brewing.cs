using Vornhollow.Game;

namespace Vornhollow.Bench;

// How he makes the potions that the story asks for: a settlement, its villagers, a tent, and what goes into the pot.
sealed partial class Newcomer
{
    private const int SecondsForATripHome = 60,
        MetresOfADetour = 120,
        SecondsOfGatheringALevel = 20 * 60;

    private readonly HashSet<ItemId> soughtForBrewing = [];
    private readonly HashSet<int> askedTraders = [];

    public int Crafted => Hub.statsController.GetStatAmountInt(StatType.ItemsCrafted);

    private BuildController Settlement => Hub.buildController;

    /// <summary>Until he has made something, he founds his settlement and takes along the materials and villagers beside his way.</summary>
    private POI? FindSupplies()
    {
        if (Crafted > 0 || !Bag.HasRoomFor(10))
            return null;
        if (!Settlement.HasSettlement)
            Settlement.BuildSettlement("Home");
        return FindNearest(
            MetresOfADetour,
            poi =>
                poi.poiType is PoiType.TreeResource or PoiType.HuntingResource or PoiType.MiningResource
                || (poi.poiType == PoiType.Rescue && Settlement.settlementPopulation < Settlement.GetMaxSettlementPopulation())
        );
    }

    /// <summary>Does at home what can be done, and answers the nearest place that helps with the rest, or a creature before it.</summary>
    private POI? Brew(CraftTemplate recipe, int missing)
    {
        soughtForBrewing.Clear();

        int level = recipe.buildingUnlockLevel,
            villagers = Settlement.GetTownHallPopulationRequirement(level);
        if (Settlement.GetMaxSettlementPopulation() < villagers)
            Raise(BuildingId.House, level: 1);
        Raise(BuildingId.TownHall, level);
        bool hasTent = Raise(BuildingId.PotionsCraftStation, level);
        soughtForBrewing.UnionWith(((ItemId[])[recipe.ingredientId0, recipe.ingredientId1]).Where(id => Bag.GetAmount(id) < missing));
        if (hasTent && recipe.GetCraftableAmount(Bag) > 0)
        {
            Hub.craftController.Craft(PoiType.PotionTent, recipe, level, missing);
            Seconds += SecondsForATripHome;
        }

        // One creature is always in reach of the next, so he gets nowhere unless he walks past them for a while.
        bool isGathering = Seconds - LevelTimes[^1] < SecondsOfGatheringALevel;
        return FindNearest(
            2000,
            poi =>
                poi.poiType switch
                {
                    PoiType.Enemy => !isGathering && Map.IsInReach(poi),
                    PoiType.Rescue => Settlement.settlementPopulation < villagers,
                    PoiType.Trader => poi.traderType == TraderType.Ingredients && !askedTraders.Contains(poi.poiId),
                    PoiType.TreeResource => soughtForBrewing.Overlaps(InventoryController.GetAllTreeResourceItemIds()),
                    PoiType.MiningResource => soughtForBrewing.Overlaps(InventoryController.GetAllMiningResourceItemIds()),
                    PoiType.HuntingResource => soughtForBrewing.Overlaps(InventoryController.GetAllHuntingResourceItemIds()),
                    PoiType.NaturalResource => soughtForBrewing.Overlaps(InventoryController.GetAllNaturalResourceItemIds()),
                    _ => false,
                }
        );
    }

    /// <summary>One step towards a building of this level, or a note of what it lacks. True once it stands.</summary>
    private bool Raise(BuildingId kind, int level)
    {
        var building = Settlement.activeBuildings.Find(one => one.Kind == kind);
        if (building?.level >= level)
            return true;

        var config = Settlement.GetBuildingConfig((int)kind)!;
        if (building == null ? Settlement.TryBuy(config, Hub.locationManager.currentLocation, rot: 0) : Settlement.TryUpgrade(building))
            Seconds += SecondsForATripHome;
        else if (Bag.GetAmount(config.price0ItemId) < config.price0ItemAmount * (building?.level ?? 1))
            soughtForBrewing.Add(config.price0ItemId);
        return false;
    }

    private void BuyForBrewing(POI trader, List<TraderItem> stock)
    {
        askedTraders.Add(trader.poiId);
        foreach (var lot in stock.Where(lot => soughtForBrewing.Contains(lot.item.id)))
            Trade.TryBuy(trader, [lot]);
    }

    private static bool IsForBrewing(Item item) =>
        item.itemType is ItemType.BuildingIngredient or ItemType.PotionIngredient || item.id == ItemId.EmptyPotionIngredient1;
}
