namespace Vornhollow.Game;

// Four materials become one of the next tier, or more with the skill.
public partial class CraftController
{
    private const int Ratio = InventoryController.RefinementItemRatio;

    /// <summary>The stacks of one tier that a station refines, also those that have run out.</summary>
    public List<Item> GetRefineMaterials(PoiType station, ItemQuality tier) =>
        Inventory
            .GetRefineMateterialItems(station)
            .FindAll(material => material.quality == tier && Materials.GetNextTier(material) != null);

    public static bool CanRefine(Item material) => material.amount.GetValue() >= Ratio;

    /// <summary>What is left over stays in the bag.</summary>
    public static TraderItem AllToRefine(Item material) => new(material, material.amount.GetValue() / Ratio * Ratio);

    /// <summary>Refines up to so many times.</summary>
    /// <returns>How many of the next tier have come of it.</returns>
    public int Refine(Item material, int times = int.MaxValue)
    {
        times = Math.Min(times, Inventory.GetAmount(material.id) / Ratio);
        if (times <= 0 || Materials.GetNextTier(material) is not { } better)
            return 0;

        int amount = times;
        for (int i = 0; i < times; i++)
            amount += gameController.skillController.GetAdditionalItemsFromRefining(out _);
        Inventory.SubtractStackable(material.id, times * Ratio);
        Inventory.Add(better.id, amount);
        return amount;
    }
}
