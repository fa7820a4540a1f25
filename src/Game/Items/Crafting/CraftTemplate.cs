namespace Vornhollow.Game;

/// <summary>A recipe: what one or two ingredients become, and from which level of its station on.</summary>
public class CraftTemplate : ICheckedRow
{
    public int id; // its place in its station's list
    public ItemId craftableItemId = ItemId.None;
    public int buildingUnlockLevel;
    public ItemId ingredientId0 = ItemId.None,
        ingredientId1 = ItemId.None;
    public int ingredientAmount0,
        ingredientAmount1;

    public bool HasSecondIngredient => ingredientId1 != ItemId.None;

    /// <summary>How often it can be made from what the bag holds.</summary>
    public int GetCraftableAmount(InventoryController inventory)
    {
        if (ingredientAmount0 <= 0 || HasSecondIngredient && ingredientAmount1 <= 0)
            return 0;
        if (ingredientId0 == ingredientId1)
            return inventory.GetAmount(ingredientId0) / (ingredientAmount0 + ingredientAmount1);
        int amount = inventory.GetAmount(ingredientId0) / ingredientAmount0;
        return HasSecondIngredient ? Math.Min(amount, inventory.GetAmount(ingredientId1) / ingredientAmount1) : amount;
    }

    public void Check(RowErrors errors)
    {
        if (ItemCatalogue.Find(craftableItemId) is not { itemType: ItemType.Potion or ItemType.Food } made)
            errors.Add($"{craftableItemId} is neither a potion nor a meal");
        else if (buildingUnlockLevel != (int)made.quality)
            errors.Add($"{craftableItemId} is of tier {(int)made.quality}, so that level must unlock it, not {buildingUnlockLevel}");
        CheckIngredient(ingredientId0, ingredientAmount0);
        if (HasSecondIngredient)
            CheckIngredient(ingredientId1, ingredientAmount1);

        void CheckIngredient(ItemId ingredient, int amount)
        {
            if (ItemCatalogue.Find(ingredient) is not { stackable: true } || amount <= 0)
                errors.Add($"{craftableItemId} takes {amount} of {ingredient}; it must be 1 or more of something that piles up");
        }
    }
}
