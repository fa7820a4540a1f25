namespace Vornhollow.Game;

/// <summary>A line of a reward with its weight, to be taken if it fits.</summary>
public class InventoryFullCell : GameWidget
{
    public ItemFrame itemFrame = null!;
    public Label nameText = null!,
        weightText = null!;
    public Button takeButton = null!;

    public void Setup(ItemReward line, Action<ItemReward> take)
    {
        var inventory = gameController.inventoryController;
        var item = line.ToPreview();
        bool fits = inventory.HasRoomFor(line.Weight);
        itemFrame.Setup(item, line.amount);
        nameText.Text = inventory.GetItemDisplayName(item);
        weightText.Text = NumUtil.FormatWeight(line.Weight);
        weightText.Color = fits ? null : Theme.Color("rubyDark");
        takeButton.Enabled = fits;
        takeButton.Click = () => take(line);
    }

    [Sample]
    private void Potions() => Setup(new ItemReward(ItemCatalogue.Find(ItemId.LargeXpPotion)!, 3), _ => { });
}
