namespace Vornhollow.Game;

/// <summary>A reward that is too heavy for the bag: take it line by line, make room, or leave the rest behind.</summary>
public class InventoryFullVC : ViewController
{
    public ListView list = null!;
    public Label weightText = null!;
    public Button closeButton = null!,
        shopButton = null!;

    private List<ItemReward> items = [];
    private LevelUp? didLevelUp;

    private InventoryController Inventory => gameController.inventoryController;

    /// <param name="items">Lines that the bag knows as owed.</param>
    /// <param name="didLevelUp">Shown when this screen has closed.</param>
    public static void Present(GameController gameController, List<ItemReward> items, LevelUp? didLevelUp)
    {
        gameController.navigationController.Present<InventoryFullVC>(screen =>
        {
            screen.items = [.. items];
            screen.didLevelUp = didLevelUp;
        });
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("InventoryFullOpened");
        RefreshDisplay();
        list.Offset = 0;
    }

    public override void OnWillDisappear(bool popped)
    {
        if (!popped)
            return;
        // Lines are left only when somebody else has closed it: the player has given up nothing.
        items.ForEach(Inventory.Collect);
        gameController.Save(async: true);
    }

    public void OnTakeButtonPressed(ItemReward line)
    {
        if (!Inventory.HasRoomFor(line.Weight) || !items.Remove(line))
            return;
        Click("InventoryFullItemTaken");
        Inventory.Collect(line);
        gameController.Save(async: true);
        if (items.Count == 0)
            Leave();
        else
            RefreshDisplay();
    }

    public override void OnCloseButtonPressed()
    {
        gameController.sfxController.PlayClick();
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Inventory/FullTitle"),
                Texts.Get("Inventory/FullLeaveQuestion"),
                () =>
                {
                    gameController.analyticsController.Track("InventoryFullClosed");
                    items.ForEach(Inventory.GiveUp);
                    Leave();
                },
                yes: Texts.Get("General/Discard"),
                no: Texts.Get("General/Back")
            )
            .ConfirmInRed();
    }

    private void RefreshDisplay()
    {
        float carried = MathF.Ceiling(Inventory.GetInventoryWeight());
        weightText.Text =
            $"{StringUtil.Caption("Inventory/FullCapacity")}<color=orange>{carried}</color> / {Inventory.GetInventoryWeightLimit()}";
        list.Replace(items.ConvertAll(line => ListRow.Of<InventoryFullCell>(cell => cell.Setup(line, OnTakeButtonPressed))));
    }

    private void OnIncreaseStorageButtonPressed()
    {
        Click("InventoryFullIncreaseStoragePressed");
        ShopVC.Open(gameController, ShopSection.Storage);
    }

    private void OnOpenInventoryButtonPressed()
    {
        Click("InventoryFullOpenInventory");
        gameController.navigationController.Present<InventoryVC>();
    }

    private void Leave()
    {
        Close();
        RewardsVC.PresentLevelUp(gameController, didLevelUp);
    }

    [Sample]
    private void OneFitsOneDoesNot() =>
        items = [
            new(ItemCatalogue.Find(ItemId.Tier2OneHandedSword)!, 1, ItemRarity.Epic),
            new(ItemCatalogue.Find(ItemId.BuildingResourceLargeStones)!, 900),
            new(ItemCatalogue.Find(ItemId.LargeXpPotion)!, 3),
        ];
}
