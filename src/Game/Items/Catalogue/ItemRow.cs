namespace Vornhollow.Game;

/// <summary>A row of items.json: where one item differs from what its id and its kind would make it.</summary>
public class ItemRow : ICheckedRow
{
    public ItemId id;
    public int? tier,
        price,
        power;
    public float? weight;
    public int initialValue;
    public bool isRandomReward = true;
    public NaturalLocation naturalLocation;

    public void Check(RowErrors errors)
    {
        if (!Enum.IsDefined(id))
            errors.Add($"there is no item {id}");
        if (tier is < 1 or > InventoryController.MaxEquipmentQuality)
            errors.Add($"{id} is of tier {tier}; tiers run from 1 to {InventoryController.MaxEquipmentQuality}");
        if (price < 0 || power < 0 || weight < 0 || initialValue < 0)
            errors.Add($"{id} has a number below 0");
    }
}

/// <summary>
/// A row of itemKinds.json: the numbers of a type. Price grows with the square of the tier, power with the tier, weight with the class of
/// armour.
/// </summary>
public class ItemKindRow
{
    public ItemType type;
    public int price,
        power;
    public float weight;
}
