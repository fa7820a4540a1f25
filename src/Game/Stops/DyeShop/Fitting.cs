namespace Vornhollow.Game;

/// <summary>Colours that the player tries on. They lie on copies of the worn pieces until they are paid for, with one dye a piece.</summary>
public sealed class Fitting
{
    private readonly GameController gameController;
    private readonly List<Item> dyeableItems;
    private readonly Dictionary<Item, Item> copies;
    private int currentIdx;

    /// <summary>The decal that goes to cape and shield while a piece without one is chosen for all.</summary>
    private int globalDecalId;

    public Fitting(GameController gameController)
    {
        this.gameController = gameController;
        dyeableItems = Inventory.GetEquipedDyeableItems();
        copies = dyeableItems.ToDictionary(item => item, item => new Item(item) { rarity = item.rarity });
        ResetColorsToStartIds();
    }

    /// <summary>The chosen piece in the colours that are being tried.</summary>
    public Item CurrentItem => copies[dyeableItems[currentIdx]];

    public bool UseForAll { get; private set; }
    public int CurrentCost => dyeableItems.Count(IsChanged);
    public int OwnedDyes => Inventory.GetAmount(ItemId.Dyes);
    public bool CanApply => CurrentCost > 0 && CurrentCost <= OwnedDyes;
    public bool CanReset => UseForAll ? CurrentCost > 0 : IsChanged(dyeableItems[currentIdx]);
    public bool HasDecal => UseForAll ? dyeableItems.Any(item => item.BearsDecal) : CurrentItem.BearsDecal;
    public int ColorCount => UseForAll ? dyeableItems.Max(item => item.ColorCount) : CurrentItem.ColorCount;

    private InventoryController Inventory => gameController.inventoryController;

    /// <summary>What the hero wears while trying: also a helmet or cape that is hidden elsewhere.</summary>
    public CharacterGear GetGear()
    {
        var worn = CharacterGear.Of(Inventory);
        return new()
        {
            Helmet = Tried(Inventory.GetEquipedItem(ItemType.Helmet)),
            Chest = Tried(worn.Chest),
            Gloves = Tried(worn.Gloves),
            Pants = Tried(worn.Pants),
            Boots = Tried(worn.Boots),
            Cape = Tried(Inventory.GetEquipedItem(ItemType.Cape)),
            MainHand = Tried(worn.MainHand),
            OffHand = Tried(worn.OffHand),
        };

        Item? Tried(Item? item) => item == null ? null : copies.GetValueOrDefault(item, item);
    }

    public int GetColorIdForCurrentItem(int slot) =>
        slot switch
        {
            0 => CurrentItem.color0,
            1 => CurrentItem.color1,
            _ => CurrentItem.color2,
        };

    public int GetDecalIdForCurrentItem() => CurrentItem.BearsDecal ? CurrentItem.decalId : globalDecalId;

    public void StepItem(int step) => currentIdx = Wrap(currentIdx + step, dyeableItems.Count);

    public void StepColor(int slot, int step)
    {
        var item = CurrentItem;
        ref int color = ref (slot == 0 ? ref item.color0 : ref (slot == 1 ? ref item.color1 : ref item.color2));
        color = Wrap(color + step, Item.CustomArmorColorsCount());
        SpreadToAll();
    }

    public void StepDecal(int step)
    {
        ref int decal = ref (CurrentItem.BearsDecal ? ref CurrentItem.decalId : ref globalDecalId);
        decal = Wrap(decal + step, Figures.Emblems.Count);
        SpreadToAll();
    }

    public void ToggleUseForAll()
    {
        UseForAll = !UseForAll;
        SpreadToAll();
    }

    public void Reset()
    {
        if (!UseForAll)
        {
            Paint(CurrentItem, like: dyeableItems[currentIdx]);
            return;
        }
        // Left on, it would lay the chosen piece's colours over all others again at once.
        UseForAll = false;
        ResetColorsToStartIds();
    }

    public bool TryApply()
    {
        if (!CanApply || !Inventory.SubtractStackable(ItemId.Dyes, CurrentCost))
            return false;

        foreach (var item in dyeableItems.FindAll(IsChanged))
            Paint(item, like: copies[item]);
        gameController.Save();
        gameController.mapController.UpdatePlayerModel();
        return true;
    }

    private void ResetColorsToStartIds()
    {
        foreach (var (item, copy) in copies)
            Paint(copy, like: item);
    }

    private void SpreadToAll()
    {
        if (!UseForAll)
            return;
        CurrentItem.decalId = GetDecalIdForCurrentItem();
        foreach (var copy in copies.Values)
            Paint(copy, like: CurrentItem);
    }

    /// <summary>Only what shows on the piece counts.</summary>
    private bool IsChanged(Item item)
    {
        var copy = copies[item];
        return copy.color0 != item.color0
            || item.ColorCount > 1 && (copy.color1, copy.color2) != (item.color1, item.color2)
            || item.BearsDecal && copy.decalId != item.decalId;
    }

    private static void Paint(Item item, Item like)
    {
        (item.color0, item.color1, item.color2) = (like.color0, like.color1, like.color2);
        if (item.BearsDecal)
            item.decalId = like.decalId;
    }

    private static int Wrap(int index, int count) => (index + count) % count;
}
