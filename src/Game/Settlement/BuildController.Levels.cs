namespace Vornhollow.Game;

// What the level of a building is worth.
public partial class BuildController
{
    private const int BasePopulation = 30,
        TopLevel = 10,
        SpawnPitRest = 28800;

    private static readonly int[] villagersOfHouse = [20, 50, 90, 140, 200, 270, 350, 440, 540, 650];
    private static readonly int[] villagersForTownHall = [1, 20, 33, 54, 90, 148, 244, 403, 666, 1099, 1813, 2991];
    private static readonly int[] secondsBetweenClaims = [57600, 50400, 43200, 36000, 28800, 21600, 14400, 10800, 7200, 3600];

    public int GetTownHallLevel() => All(BuildingId.TownHall).FirstOrDefault()?.level ?? 1;

    public int GetTownHallPopulationRequirement(int level) => ByLevel(villagersForTownHall, level) ?? 1;

    public int GetHousePopulation(int level) => ByLevel(villagersOfHouse, level) ?? 1;

    public int GetMaxSettlementPopulation() => BasePopulation + All(BuildingId.House).Sum(house => GetHousePopulation(house.level));

    public int GetWarehouseInventoryCapacity(int level) => level is >= 1 and <= TopLevel ? 25 * level : 1;

    public int GetWarehousesInventoryCapacity() => All(BuildingId.Storage).Sum(storage => GetWarehouseInventoryCapacity(storage.level));

    public int GetAdditionalGuildTraderSlots(int level) => level is >= 1 and <= TopLevel ? level : 0;

    public int GetAdditionalGuildTraderSlots() => All(BuildingId.MarketPlace).Sum(market => GetAdditionalGuildTraderSlots(market.level));

    /// <summary>Seconds from one claim to the next.</summary>
    public long GetResourceGenerationDuration(Building building)
    {
        if (building.Kind == BuildingId.SpawnPit)
            return SpawnPitRest;
        int seconds = ByLevel(secondsBetweenClaims, building.level) ?? int.MaxValue;
        return building.Kind == BuildingId.HealingWell ? seconds / 2 : seconds;
    }

    private static int? ByLevel(int[] values, int level) => level >= 1 && level <= values.Length ? values[level - 1] : null;

    private static int GetHighestStoredLevel(BuildingId kind) =>
        kind switch
        {
            BuildingId.FoodCraftStation or BuildingId.PotionsCraftStation => 4,
            BuildingId.WeaponCraftStation or BuildingId.ArmorCraftStation or BuildingId.ItemCraftStation => 12,
            BuildingId.WatchTower => TopLevel,
            _ => int.MaxValue,
        };
}
