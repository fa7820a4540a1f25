namespace Vornhollow.Game;

// Any screen that shows an item can have it explained.
public abstract partial class ViewController
{
    /// <summary>Shows the player's own item of this id, or what one would be like, without buttons.</summary>
    public static void OpenMaterialInfoPopup(GameController gameController, ItemId itemId, ItemRarity itemRarity = ItemRarity.Common)
    {
        var inventory = gameController.inventoryController;
        if (inventory.GetItemTemplate(itemId) is not { } template)
            return;
        ItemDetailsVC.Present(gameController, inventory.GetItem(itemId) ?? new Item(template) { rarity = itemRarity }, showButtons: false);
    }
}
