namespace Vornhollow.Game;

/// <summary>The bag. The first tab shows the hero with what is worn, the others one pocket each.</summary>
public class InventoryVC : ViewController, GeneralItemCellListener
{
    private const int EquipmentTab = 0;

    /// <summary>The pockets in the order of their tabs, each with the number that analytics knows it by.</summary>
    public static readonly (ItemCategory Category, int Tracked)[] Pockets =
    [
        (ItemCategory.Weapons, 1),
        (ItemCategory.Armor, 2),
        (ItemCategory.Items, 3),
        (ItemCategory.Craft, 4),
        (ItemCategory.Build, 3),
        (ItemCategory.Others, 5),
    ];

    public Tabs tabs = null!;
    public Widget equipmentTabNode = null!,
        defaultTabNode = null!,
        noItemsNode = null!;
    public List<InventoryItemSlot> equipementItemSlots = [];
    public ModelView heroView = null!;
    public ListView itemList = null!;
    public Button customizeButton = null!,
        multiSelectButton = null!,
        actionButton = null!;
    public Label weightCounterText = null!,
        customizeButtonText = null!,
        actionLabel = null!,
        selectedLabel = null!;

    public int tabIdx;
    public bool multiSelectMode;

    private readonly HashSet<Item> selected = [];
    private List<Item> sortedItemsInCategory = [];

    private InventoryController Inventory => gameController.inventoryController;

    private HeroPreview Preview => field ??= new HeroPreview(gameController);

    private int SelectedAmount => (int)Math.Min(selected.Sum(item => (long)item.amount.GetValue()), int.MaxValue);

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("InventoryOpened");
        gameController.tutorialController.TriggerId(TutorialId.InventoryVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("InventoryClosed");

    public override void DrawModels(RenderTarget target)
    {
        if (tabIdx == EquipmentTab)
            Preview.Draw(target, heroView);
    }

    public void RefreshDisplay()
    {
        bool showsHero = tabIdx == EquipmentTab;
        tabs.Show(tabIdx);
        equipmentTabNode.Active = customizeButton.Active = showsHero;
        defaultTabNode.Active = multiSelectButton.Active = !showsHero;
        weightCounterText.Text = ItemDescription.GetLoad(Inventory);
        customizeButtonText.Text = Texts.Get("Inventory/CustomizeCharacterButton");
        if (showsHero)
            RefreshEquipment();
        else
            RefreshList();
        RefreshSelection();
    }

    public void OnTabChanged(int index)
    {
        Click($"InventoryTab{(index == EquipmentTab ? 0 : Pockets[index - 1].Tracked)}Pressed");
        tabIdx = index;
        itemList.Offset = 0;
        SetMultiSelectMode(false);
    }

    public void OnAccountButtonPressed()
    {
        Click();
        gameController.navigationController.Replace<AccountVC>(account => account.Setup(AccountVC.AppearanceTab));
    }

    public void OnDetailPressed(GeneralItemCell cell)
    {
        Click("InventoryDetailsPressed");
        ItemDetailsVC.Present(gameController, cell.item, sortedItemsInCategory);
    }

    public void OnMultiSelectButtonPressed()
    {
        Click("InventoryMultiSelectTogglePressed");
        SetMultiSelectMode(!multiSelectMode);
    }

    public void OnMultiSelectPressed(GeneralItemCell cell)
    {
        Click("TraderItemMultiSelectedPressed");
        if (!selected.Remove(cell.item))
            selected.Add(cell.item);
        cell.multiSelected = selected.Contains(cell.item);
        cell.UpdateMultiSelectButtonAppearance();
        RefreshSelection();
    }

    public void OnMultiSelectActionButtonPressed()
    {
        Click("InventoryMultiSelectedActionPressed");
        if (Inventory.IsLastWeaponAmong(selected))
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Inventory/PurgeErrorLastWeapon"), gameController);
            return;
        }
        string question = Texts.Get(
            SelectedAmount == 1 ? "Inventory/PurgeDialogDescription" : "Inventory/PurgeDialogMultiDescription",
            NumUtil.Format(SelectedAmount)
        );
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Inventory/PurgeDialogTitle"),
                question,
                () =>
                {
                    Inventory.Discard(selected);
                    gameController.Save(async: true);
                    SetMultiSelectMode(false);
                }
            )
            .ConfirmInRed()
            .Warn(gameController.questController.GetWarning(selected.Select(TraderItem.AllOf)), "General/Discard");
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Preview.Update(seconds);
    }

    private void SetMultiSelectMode(bool isOn)
    {
        multiSelectMode = isOn;
        selected.Clear();
        RefreshDisplay();
    }

    private void RefreshEquipment()
    {
        foreach (var slot in equipementItemSlots)
            slot.Refresh();
        Preview.Show(gameController.characterController.look, CharacterGear.Of(Inventory));
    }

    private void RefreshList()
    {
        var sections = Inventory.GetItemSections(Pockets[tabIdx - 1].Category, hideEquiped: false, hideFav: false);
        sortedItemsInCategory = [.. sections.SelectMany(section => section.items)];
        noItemsNode.Active = sections.Count == 0;
        multiSelectButton.Enabled = sections.Count > 0;
        itemList.Replace([
            .. sections.SelectMany(section =>
                section.items.Select(RowOf).Prepend(ListRow.Of<SeperatorCell>(cell => cell.Setup(section.title)))
            ),
        ]);
    }

    private ListRow RowOf(Item item) =>
        GeneralItemCell.RowOf(
            gameController,
            item,
            QuickItemPickMode.Browsing,
            cell =>
            {
                (cell.multiSelectMode, cell.multiSelected) = (multiSelectMode, selected.Contains(item));
                cell.Setup(item, this, QuickItemPickMode.Browsing);
            }
        );

    private void RefreshSelection()
    {
        multiSelectButton.Look = Theme.Look(multiSelectMode ? "tabGold" : "stepperButton");
        actionButton.Active = multiSelectMode;
        actionButton.Enabled = selected.Count > 0;
        actionLabel.Text = Texts.Get("General/Discard");
        selectedLabel.Text = NumUtil.FormatSelected(SelectedAmount);
    }

    [Sample]
    private void Equipment() => ShowKit(EquipmentTab);

    [Sample]
    private void NewPlayer() => Inventory.EquipWeapon(Inventory.GetItem(ItemId.Tier1Staff)!, offhand: false);

    [Sample]
    private void Weapons() => ShowKit(tab: 1);

    [Sample]
    private void Armor() => ShowKit(tab: 2);

    [Sample]
    private void Selecting()
    {
        ShowKit(tab: 3);
        multiSelectMode = true;
        selected.Add(Inventory.GetItem(ItemId.MediumPotion)!);
    }

    [Sample]
    private void Empty()
    {
        Inventory.items.Clear();
        tabIdx = 4;
    }

    private void ShowKit(int tab)
    {
        Inventory.LoadDemonstrationKit();
        tabIdx = tab;
    }
}
