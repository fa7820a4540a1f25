namespace Vornhollow.Game;

/// <summary>A recipe: what it makes, as strong as it will be, and what it takes.</summary>
public class CraftCell : StationCell
{
    public List<CraftIngredient> ingredients = [];
    public Button craftButton = null!;
    public Label inventoryFullLabel = null!;

    private CraftTemplate recipe = null!;

    public void Setup(CraftTemplate recipe, CraftVC screen)
    {
        this.recipe = recipe;
        var inventory = gameController.inventoryController;
        var template = ItemCatalogue.Find(recipe.craftableItemId)!;
        Show(new Item(template) { crafted = !template.stackable }, screen);
        titleLabel.Text = template.name;
        if (template.itemType == ItemType.EmptyPotion)
            descriptionLabel.Text = Texts.Get("Settlement/CraftEmptyPotion");

        ingredients[0].Setup(recipe.ingredientId0, recipe.ingredientAmount0, screen);
        ingredients[1].Active = recipe.HasSecondIngredient;
        if (recipe.HasSecondIngredient)
            ingredients[1].Setup(recipe.ingredientId1, recipe.ingredientAmount1, screen);
        craftButton.Enabled = recipe.GetCraftableAmount(inventory) > 0;
        craftButton.Active = inventory.HasRoomFor(template.weight);
        inventoryFullLabel.Active = !craftButton.Active;
        inventoryFullLabel.Text = Texts.ToCapitals(Texts.Get("Settlement/CraftInventoryFull"));
    }

    private void OnCraftPressed() => screen.OnCraftPressed(recipe);
}
