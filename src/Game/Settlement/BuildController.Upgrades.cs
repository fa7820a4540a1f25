namespace Vornhollow.Game;

// How far a building may grow, and what it costs.
public partial class BuildController
{
    private const int PriceOfTheUnknown = 99;

    public int GetUpgradePrice(Building building) =>
        GetBuildingConfig(building.buildingId)?.price0ItemAmount * building.level ?? PriceOfTheUnknown;

    public UpgradeState GetUpgradeState(Building building)
    {
        if (GetBuildingConfig(building.buildingId) is not { HasPrice: true, topLevel: > 1 } config)
            return UpgradeState.None;
        if (building.level >= config.topLevel)
            return UpgradeState.AtTop;
        return building.Kind switch
        {
            BuildingId.TownHall when settlementPopulation < GetTownHallPopulationRequirement(building.level + 1) =>
                UpgradeState.NeedsVillagers,
            not (BuildingId.TownHall or BuildingId.WatchTower) when GetTownHallLevel() <= building.level => UpgradeState.NeedsTownHall,
            _ when Inventory.GetAmount(config.price0ItemId) < GetUpgradePrice(building) => UpgradeState.NeedsMaterials,
            _ => UpgradeState.Possible,
        };
    }

    public bool TryUpgrade(Building building)
    {
        if (
            !Owns(building)
            || GetUpgradeState(building) != UpgradeState.Possible
            || !Inventory.SubtractStackable(GetBuildingConfig(building.buildingId)!.price0ItemId, GetUpgradePrice(building))
        )
            return false;

        building.level++;
        gameController.statsController.OnBuildingUpgraded();
        if (building.Kind == BuildingId.Storage)
            gameController.achievementsController.CheckInventory();
        if (building.Kind == BuildingId.TownHall)
            gameController.achievementsController.CheckSettlement();
        gameController.Save(async: true);
        return true;
    }
}

public enum UpgradeState
{
    /// <summary>This kind of building has no levels.</summary>
    None,
    AtTop,
    NeedsTownHall,
    NeedsVillagers,
    NeedsMaterials,
    Possible,
}
