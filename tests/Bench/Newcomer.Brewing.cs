using Vornhollow.Game;

namespace Vornhollow.Bench;

// How he makes the potions that the story asks for: a settlement, its villagers, a lab for the bottles, a tent, and what goes into the pot.
sealed partial class Newcomer
{
    private const int SecondsForATripHome = 60,
        MetresOfADetour = 120,
        SecondsOfGatheringALevel = 20 * 60,
        SecondsBetweenLooksAtTheShelf = 30 * 60;

    private readonly HashSet<ItemId> soughtForBrewing = [];
    private readonly HashSet<int> askedTraders = [];
    private double nextLookAtTheShelf,
        foundedAt;
    private bool hasBrewed;

    /// <summary>Seconds from founding his settlement to the first thing made there; none until then.</summary>
    public double? SettledIn { get; private set; }

    private BuildController Settlement => Hub.buildController;

    /// <summary>Until he has made something, he founds his settlement and takes along the materials and villagers beside his way.</summary>
    private POI? FindSupplies()
    {
        if (hasBrewed || !Bag.HasRoomFor(10))
            return null;
        if (!Settlement.HasSettlement)
        {
            Settlement.BuildSettlement("Home");
            foundedAt = Seconds;
        }
        if (SettledIn == null && Raise(BuildingId.FoodCraftStation, level: 1) && CookAll() > 0)
            SettledIn = Seconds - foundedAt;
        return FindNearest(
            MetresOfADetour,
            poi =>
                poi.poiType is PoiType.TreeResource or PoiType.HuntingResource or PoiType.MiningResource
                || (poi.poiType == PoiType.Rescue && Settlement.settlementPopulation < Settlement.GetMaxSettlementPopulation())
        );
    }

    private int CookAll()
    {
        int meals = 0;
        foreach (var recipe in Hub.craftController.foodCraftTemplates.Where(recipe => recipe.buildingUnlockLevel == 1))
            if (recipe.GetCraftableAmount(Bag) is > 0 and var amount)
            {
                meals += amount;
                Hub.craftController.Craft(PoiType.CookingCampfire, recipe, buildingLevel: 1, amount);
                Seconds += SecondsForATripHome;
            }
        return meals;
    }

    /// <summary>Does at home what can be done, and answers the nearest place that helps with the rest, or a creature before it.</summary>
    private POI? Brew(CraftTemplate recipe, int missing)
    {
        soughtForBrewing.Clear();
        LookAtTheGuildsShelf();

        int villagers = Settlement.GetTownHallPopulationRequirement(recipe.buildingUnlockLevel);
        if (Settlement.GetMaxSettlementPopulation() < villagers)
            Raise(BuildingId.House, level: 1);
        Raise(BuildingId.TownHall, recipe.buildingUnlockLevel);
        Make(recipe, BuildingId.PotionsCraftStation, missing);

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
                    PoiType.WaterResource => soughtForBrewing.Contains(ItemId.EmptyPotionIngredient0),
                    _ => false,
                }
        );
    }

    /// <summary>Makes as many as he can at home, bottles too, and notes what is missing for the rest.</summary>
    private void Make(CraftTemplate recipe, BuildingId workplace, int amount)
    {
        bool hasWorkplace = Raise(workplace, recipe.buildingUnlockLevel);
        Provide(recipe.ingredientId0, recipe.ingredientAmount0 * amount);
        Provide(recipe.ingredientId1, recipe.ingredientAmount1 * amount);
        if (!hasWorkplace || recipe.GetCraftableAmount(Bag) == 0)
            return;
        var station = Settlement.GetBuildingConfig((int)workplace)!.poiType;
        Hub.craftController.Craft(station, recipe, recipe.buildingUnlockLevel, amount);
        hasBrewed = true;
        Seconds += SecondsForATripHome;
    }

    private void Provide(ItemId ingredient, int amount)
    {
        int missing = amount - Bag.GetAmount(ingredient);
        if (missing > 0 && Hub.guildController.GetOffers().Find(offer => offer.id == ingredient) is { } offer)
        {
            game.Await(Hub.guildController.Buy(offer, Math.Min(missing, offer.amount.GetValue())));
            Seconds += 2 * Reading;
            missing = amount - Bag.GetAmount(ingredient);
        }
        if (missing <= 0)
            return;
        if (Hub.craftController.tinkeringTemplates.Find(recipe => recipe.craftableItemId == ingredient) is { } recipe)
            Make(recipe, BuildingId.ItemCraftStation, missing);
        else
            soughtForBrewing.Add(ingredient);
    }

    /// <summary>Any that is open to him. Its trader deals with him only from the next day on.</summary>
    private void JoinAGuild()
    {
        var guilds = game.Await(Hub.guildController.ReadGuilds())!;
        game.Await(Hub.guildController.Join(guilds.Find(guild => guild.locked == 0 && guild.members < guild.membersCap)!, ""));
        game.PassDays(1);
    }

    private void LookAtTheGuildsShelf()
    {
        if (!Hub.guildController.IsGuildShopUnlocked() || Seconds < nextLookAtTheShelf)
            return;
        bool hasSeen = false;
        Hub.azureController.ReloadTrade((_, _) => hasSeen = true);
        game.Scene.StepUntil(() => hasSeen);
        Seconds += Reading;
        nextLookAtTheShelf = Seconds + SecondsBetweenLooksAtTheShelf;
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
        item.itemType is ItemType.BuildingIngredient or ItemType.PotionIngredient or ItemType.EmptyPotion
        || item.id is ItemId.EmptyPotionIngredient0 or ItemId.EmptyPotionIngredient1;
}
