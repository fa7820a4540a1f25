namespace Vornhollow.Game;

/// <summary>A bag: one stack for each kind that piles up, and every weapon and piece of armour by itself.</summary>
public partial class InventoryController : Controller
{
    public const int MaxEquipmentQuality = 12,
        RefinementItemRatio = 4;

    private const int LargestStack = 999_999_999,
        BaseCapacity = 50,
        CapacityPerCarryingLevel = 25;

    public bool helmetHidden,
        capeHidden;
    public List<Item> items = [];
    public long nextUniqueItemId; // the last one handed out
    public int boughtInventoryCapacity,
        rewardedInventoryCapacity;

    /// <summary>
    /// The bags of other players are only looked at: what happens in them concerns neither quests nor the hero on the map.
    /// </summary>
    private bool IsThePlayers => gameController.inventoryController == this;

    /// <summary>Another player's bag, to dress and arm their figure.</summary>
    public InventoryController CopyFor(InventoryControllerSaveData? data)
    {
        var copy = new InventoryController { gameController = gameController };
        copy.LoadSaveGame(data);
        return copy;
    }

    public Item? GetItem(ItemId itemId)
    {
        foreach (var item in items)
            if (item.id == itemId)
                return item;
        return null;
    }

    public Item? GetUniqueItem(long uniqueId) => items.Find(item => !item.stackable && item.uniqueId == uniqueId);

    public int GetAmount(ItemId itemId) => GetItem(itemId)?.amount.GetValue() ?? 0;

    public int GetAmountIncludingNonStackables(ItemId itemId) =>
        items.Where(item => item.id == itemId).Sum(item => item.stackable ? item.amount.GetValue() : 1);

    public List<Item> GetItems(ItemCategory category) => GetHeld(item => IsItemInCategory(item, category));

    public List<Item> GetItems(ItemType itemType) => GetHeld(item => item.itemType == itemType);

    public List<Item> GetWeaponItems() => GetItems(ItemCategory.Weapons);

    public List<Item> GetMainHandItems() => GetWeaponItems().FindAll(item => item.itemType is not (ItemType.Quiver or ItemType.Book));

    public List<Item> GetOffhandedMeleeItems() => GetHeld(item => IsDualwieldableWeapon(item) || item.itemType == ItemType.Shield);

    public List<Item> GetOffhandedRangedItems() => GetItems(ItemType.Quiver);

    public List<Item> GetOffhandedMagicItems() => GetHeld(item => item.itemType is ItemType.Book or ItemType.Orb);

    public List<Item> GetOffhandedItems() => [.. GetOffhandedMeleeItems(), .. GetOffhandedRangedItems(), .. GetOffhandedMagicItems()];

    public List<Item> GetTinkerItems() => GetHeld(item => item.itemType is ItemType.Necklace or ItemType.Ring);

    public List<Item> GetHealthRestoreItems() => GetHeld(item => IsHealthItem(item.id));

    public List<Item> GetManaRestoreItems() => GetHeld(item => IsManaItem(item.id));

    public List<Item> GetCureItems() => GetHeld(item => IsCureItem(item.id));

    /// <summary>The materials a station refines, also those that have run out.</summary>
    public List<Item> GetRefineMateterialItems(PoiType poiType) =>
        items.FindAll(item =>
            poiType switch
            {
                PoiType.WeaponCastle => item.itemType == ItemType.WeaponIngredient,
                PoiType.ArmorWorkshop => item.itemType == ItemType.ArmorIngredient,
                PoiType.TinkeringLab => item.itemType == ItemType.TinkeringIngredient && !IsGuildPortalIngredient(item.id),
                _ => false,
            }
        );

    /// <summary>Adds to a stack, or exactly one piece whatever the amount. Whether it fits is the giver's question.</summary>
    /// <returns>The stack or the new piece; null for an id that is no item.</returns>
    public Item? Add(ItemId itemId, int amount)
    {
        if (GetItemTemplate(itemId) is not { } template)
            return null;

        var item = template.stackable ? AddToStack(template, amount) : AddPiece(template);
        if (!IsThePlayers)
            return item;

        gameController.statsController.OnItemCollected(itemId, amount);
        gameController.questController.OnItemUpdated(item);
        gameController.monthlyChallengesController.OnItemCollected(item, amount);
        return item;
    }

    /// <summary>Takes from a stack, which stays in the bag even when empty, or removes a piece.</summary>
    public bool Subtract(Item item, int amount)
    {
        if (!(item.stackable ? TryTakeFromStack(item, amount) : TryRemovePiece(item.uniqueId)))
            return false;

        if (IsThePlayers)
            gameController.questController.OnItemUpdated(item);
        return true;
    }

    /// <summary>Undoes <see cref="Subtract"/>. It does not count as found.</summary>
    public void PutBack(Item item, int amount)
    {
        if (item.stackable)
            AddToStack(item, amount);
        else
            items.Add(item);
        gameController.questController.OnItemUpdated(item);
    }

    public bool SubtractStackable(ItemId itemId, int amount) => GetItem(itemId) is { } item && Subtract(item, amount);

    public bool SubtractNonStackable(long uniqueId, int amount) => GetUniqueItem(uniqueId) is { } item && Subtract(item, amount);

    public float GetInventoryWeight()
    {
        // Summed finely: tenths added up in single precision would show 5 as 5.0000005, and that rounded up as 6.
        double weight = 0;
        foreach (var item in items)
            weight += (double)item.weight * item.amount.GetValue();
        return (float)Math.Round(weight, 2);
    }

    public float GetInventoryWeightLimit() =>
        BaseCapacity
        + CapacityPerCarryingLevel * GetSkillWithRaceBonus(SkillType.Carrying)
        + GetAdditionalInventoryCapacity()
        + gameController.buildController.GetWarehousesInventoryCapacity()
        + gameController.horseController.GetCurrentStorageBonus();

    /// <summary>Filling it exactly is allowed, so the sum is rounded like the weight itself.</summary>
    public bool HasRoomFor(float weight) => Math.Round((double)GetInventoryWeight() + weight, 2) <= GetInventoryWeightLimit();

    public int GetAdditionalInventoryCapacity() => boughtInventoryCapacity + rewardedInventoryCapacity;

    public int GetSkillWithRaceBonus(SkillType skill) =>
        gameController.skillController.GetRaceSkillBonus(gameController.characterController.characterRace, skill)
        + gameController.skillController.GetSkillLevel(skill, true);

    private List<Item> GetHeld(Predicate<Item> isWanted) => items.FindAll(item => item.amount.GetValue() > 0 && isWanted(item));

    private Item AddToStack(Item template, int amount)
    {
        var stack = GetItem(template.id);
        if (stack == null)
            items.Add(stack = new Item(template) { amount = new SafeInt(0) });
        stack.amount = new SafeInt((int)Math.Clamp((long)stack.amount.GetValue() + amount, 0, LargestStack));
        return stack;
    }

    private Item AddPiece(Item template)
    {
        var piece = new Item(template) { uniqueId = ++nextUniqueItemId, amount = new SafeInt(1) };
        items.Add(piece);
        return piece;
    }

    private static bool TryTakeFromStack(Item stack, int amount)
    {
        if (amount < 0 || amount > stack.amount.GetValue())
            return false;
        stack.amount = new SafeInt(stack.amount.GetValue() - amount);
        return true;
    }

    private bool TryRemovePiece(long uniqueId) => GetUniqueItem(uniqueId) is { } piece && items.Remove(piece);
}
