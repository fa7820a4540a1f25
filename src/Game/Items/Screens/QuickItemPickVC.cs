namespace Vornhollow.Game;

/// <summary>Lets the player pick one item: a potion in a fight, a weapon before it, or something for a slot of the equipment.</summary>
public class QuickItemPickVC : ViewController, GeneralItemCellListener
{
    public ListView itemList = null!;
    public Label weightCounterText = null!;
    public Widget noItemsNode = null!;

    public QuickItemPickMode mode;
    public ItemType itemType; // in the mode Item
    public int weaponSlotIdx = -1;
    public bool inventoryIsTarget;

    private InventoryController Inventory => gameController.inventoryController;

    private bool IsForUseInFight => mode is QuickItemPickMode.HealthRestore or QuickItemPickMode.ManaRestore or QuickItemPickMode.Cure;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("QuickItemPickOpened");
        if (inventoryIsTarget)
            weaponSlotIdx = GetWeaponSlot();
        var items = GetItems().OrderByDescending(item => (item.equiped, item.GetTotalItemPower())).ToList();
        noItemsNode.Active = items.Count == 0;
        weightCounterText.Text = ItemDescription.GetLoad(Inventory);
        itemList.Replace([
            .. items.Select(item =>
                GeneralItemCell.RowOf(
                    gameController,
                    item,
                    mode,
                    cell =>
                    {
                        cell.weaponSlotIdx = weaponSlotIdx;
                        cell.Setup(item, this, mode);
                    }
                )
            ),
        ]);
        // The strongest stand on top, also those that he can't hold yet.
        int firstToChoose = items.FindIndex(item =>
            !item.equiped && GeneralItemCell.GetUnmetRequirement(gameController, item, mode) == null
        );
        if (newlyPresented && firstToChoose > 1)
            itemList.JumpToRow(firstToChoose, unlessSeen: items[0].equiped);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("QuickItemPickClosed");

    public void OnSelectPressed(GeneralItemCell cell)
    {
        var item = cell.item;
        if (!IsForUseInFight)
            Equip(item);
        CloseWithClick("QuickItemPickItemSelected");
        if (inventoryIsTarget)
            return;

        if (IsForUseInFight)
            gameController.battleController.battleControllerHud.OnBattleSceneItemPicked(item);
        else if (mode == QuickItemPickMode.Weapon)
            gameController.navigationController.Find<EnemyEncounterStartVC>()?.OnQuickItemPicked();
    }

    public void OnDetailPressed(GeneralItemCell cell)
    {
        if (IsForUseInFight)
            return;

        Click("QuickItemPickDetailsPressed");
        ItemDetailsVC.Present(gameController, cell.item);
    }

    private List<Item> GetItems() =>
        mode switch
        {
            QuickItemPickMode.HealthRestore => Inventory.GetHealthRestoreItems(),
            QuickItemPickMode.ManaRestore => Inventory.GetManaRestoreItems(),
            QuickItemPickMode.Cure => Inventory.GetCureItems(),
            QuickItemPickMode.Weapon => Inventory.GetMainHandItems(),
            QuickItemPickMode.Item => Inventory.GetItems(itemType),
            QuickItemPickMode.Offhand => Inventory.GetOffhandedItems(),
            QuickItemPickMode.OffhandMelee => Inventory.GetOffhandedMeleeItems(),
            QuickItemPickMode.OffhandRanged => Inventory.GetOffhandedRangedItems(),
            QuickItemPickMode.OffhandMagic => Inventory.GetOffhandedMagicItems(),
            QuickItemPickMode.OffhandMagicBook => Inventory.GetItems(ItemType.Book),
            _ => [],
        };

    /// <summary>Which of the held weapons lies in this hand. They stand in the bag's order, and a quiver may be older than the bow.</summary>
    private int GetWeaponSlot()
    {
        var held = Inventory.GetEquipedItems(ItemCategory.Weapons);
        var own = mode == QuickItemPickMode.Weapon ? Inventory.GetEquipedLeftHandedItem() : Inventory.GetEquipedRightHandedItem();
        int slot = held.FindIndex(weapon => weapon == own);
        return slot >= 0 ? slot : held.Count; // a hand without a weapon comes after them, and anything is better
    }

    private void Equip(Item item)
    {
        if (mode == QuickItemPickMode.Weapon)
            Inventory.EquipWeapon(item, offhand: false);
        else if (mode == QuickItemPickMode.Item)
            Inventory.EquipArmorPiece(item);
        else
            Inventory.EquipOffhandPiece(item);
        gameController.Save(async: true);
    }

    [Sample]
    private void FirstWeapon() => mode = QuickItemPickMode.Weapon;

    [Sample]
    private void Healing()
    {
        Inventory.LoadDemonstrationKit();
        mode = QuickItemPickMode.HealthRestore;
    }

    [Sample]
    private void Empty() => mode = QuickItemPickMode.Cure;
}
