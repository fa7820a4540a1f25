namespace Vornhollow.Game;

// What the level of a building is worth.
public partial class BuildController
{
    private const int BasePopulation = 30,
        SpawnPitRest = 28800;

    private static readonly BuildingLevel beyondTheTable = new();

    private readonly Dictionary<int, BuildingLevel> levels = Table.Load<BuildingLevel>("buildingLevels").ToDictionary(row => row.level);

    public int GetTownHallLevel() => All(BuildingId.TownHall).FirstOrDefault()?.level ?? 1;

    public int GetTownHallPopulationRequirement(int level) => At(level).townHallVillagers;

    public int GetHousePopulation(int level) => At(level).houseVillagers;

    public int GetMaxSettlementPopulation() => BasePopulation + All(BuildingId.House).Sum(house => GetHousePopulation(house.level));

    public int GetWarehouseInventoryCapacity(int level) => At(level).storageRoom;

    public int GetWarehousesInventoryCapacity() => All(BuildingId.Storage).Sum(storage => GetWarehouseInventoryCapacity(storage.level));

    public int GetAdditionalGuildTraderSlots(int level) => At(level).marketOffers;

    public int GetAdditionalGuildTraderSlots() => All(BuildingId.MarketPlace).Sum(market => GetAdditionalGuildTraderSlots(market.level));

    /// <summary>Seconds from one claim to the next.</summary>
    public long GetResourceGenerationDuration(Building building) =>
        building.Kind switch
        {
            BuildingId.SpawnPit => SpawnPitRest,
            BuildingId.HealingWell => At(building.level).claimSeconds / 2,
            _ => At(building.level).claimSeconds,
        };

    private BuildingLevel At(int level) => levels.GetValueOrDefault(level, beyondTheTable);

    private static int GetHighestStoredLevel(BuildingId kind) =>
        kind switch
        {
            BuildingId.FoodCraftStation or BuildingId.PotionsCraftStation => 4,
            BuildingId.WeaponCraftStation or BuildingId.ArmorCraftStation or BuildingId.ItemCraftStation => 12,
            BuildingId.WatchTower => 10,
            _ => int.MaxValue,
        };
}
