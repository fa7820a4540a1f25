namespace Vornhollow.Game;

/// <summary>What all rows of a station have: an item with its name and a description. A press on it shows its details.</summary>
public abstract class StationCell : GameWidget
{
    public ItemFrame frame = null!;
    public Label titleLabel = null!,
        descriptionLabel = null!;

    protected CraftVC screen = null!;

    public Item Item { get; private set; } = null!;

    public void OnInfoPressed() => screen.OnItemInfoPressed(Item);

    protected void Show(Item item, CraftVC screen)
    {
        Item = item;
        this.screen = screen;
        frame.Setup(item);
        frame.ShowMarks(item.equiped, isUpgrade: false);
        frame.questMark.Active = gameController.questController.IsAskedFor(item);
        titleLabel.Text = gameController.inventoryController.GetItemDisplayName(item);
        descriptionLabel.Text = ItemDescription.GetEffect(item, gameController);
    }
}
