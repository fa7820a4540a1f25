namespace Vornhollow.Game;

/// <summary>
/// What can be seen of a hero's equipment. It only points to items and belongs to no bag, so dressing a figure changes nothing.
/// </summary>
public sealed record CharacterGear
{
    public Item? Helmet { get; init; }
    public Item? Chest { get; init; }
    public Item? Gloves { get; init; }
    public Item? Pants { get; init; }
    public Item? Boots { get; init; }
    public Item? Cape { get; init; }
    public Item? MainHand { get; init; }

    /// <summary>A second weapon, a shield, a book, an orb or a quiver.</summary>
    public Item? OffHand { get; init; }

    public static CharacterGear Of(InventoryController inventory)
    {
        var armour = inventory.GetEquipedItems(ItemCategory.Armor);
        return new()
        {
            Helmet = inventory.helmetHidden ? null : Worn(ItemType.Helmet),
            Chest = Worn(ItemType.Chest),
            Gloves = Worn(ItemType.Gloves),
            Pants = Worn(ItemType.Pants),
            Boots = Worn(ItemType.Boots),
            Cape = inventory.capeHidden ? null : Worn(ItemType.Cape),
            MainHand = inventory.GetEquipedLeftHandedItem(),
            OffHand = Worn(ItemType.Shield) ?? inventory.GetEquipedRightHandedItem(),
        };

        Item? Worn(ItemType type) => armour.FindLast(item => item.itemType == type);
    }

    public CharacterGear WithoutWeapons() => this with { MainHand = null, OffHand = null };
}
