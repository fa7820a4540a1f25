using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// Buying from a trader's daily stock and selling from the bag; also the settlement's shop, and the picker for an offer to the guild.
/// </summary>
public partial class TraderVC : ViewController, GeneralItemCellListener
{
    public delegate void TraderClosedEventHandler(Item item);

    private const int BuyTab = 0,
        SellTab = 1;

    private static readonly string[] titleTerms =
    [
        "Trading/TraderTitleWeapons",
        "Trading/TraderTitleArmor",
        "Trading/TraderTitleCrafting",
        "Trading/TraderTitleGeneral",
        "Trading/TraderTitleSettlement",
    ];

    public Diorama diorama = null!;
    public Tabs tabs = null!,
        sellTabs = null!;
    public ListView itemList = null!;
    public Widget noItemsNode = null!,
        selectionNode = null!;
    public Button multiSelectButton = null!,
        favButton = null!,
        actionButton = null!;
    public Label headerText = null!,
        coinsText = null!,
        weightCounterText = null!,
        multiSelectAllButtonText = null!,
        actionLabel = null!,
        selectedLabel = null!;
    public Particles coinBurst = null!;

    public bool buyMode = true,
        multiSelectMode,
        multiSelectModeAll,
        showFav;
    public int sellTabIdx;
    public List<TraderItem> traderItems = [];

    private POI? poi; // none in the picker
    private TraderClosedEventHandler? listener;

    private InventoryController Inventory => gameController.inventoryController;

    private QuickItemPickMode Mode => buyMode ? QuickItemPickMode.Buying : QuickItemPickMode.Selling;

    public void Setup(POI poi)
    {
        this.poi = poi;
        if (titleTerms.ElementAtOrDefault((int)poi.traderType) is { } term)
            headerText.Text = Texts.Get(term);

        diorama.camera = new Camera(new Vector3(0, 1.6f, -7), new Vector3(0, 1.22f, 0), ViewAngle: .33f);
        diorama.ShowLand(poi.themeConfig?.theme);
        string stall = PoiKind.Of(PoiType.Trader)!.GetModel(Math.Min((int)poi.traderType, (int)TraderType.General))!;
        diorama.Add(Diorama.Place(stall, new Vector3(.8f, 0, 1), 1.12f, aside: 12));
        diorama.Add(Townsperson.Merchant, new Vector3(-1.35f, 0, -.6f), aside: -16);
    }

    /// <summary>Nothing is sold: the chosen item is handed to the listener.</summary>
    public void SetupSellQuickPick(TraderClosedEventHandler listener)
    {
        this.listener = listener;
        buyMode = false;
        headerText.Text = Texts.Get("Trading/TraderTitleGuild");
        tabs.Active = multiSelectButton.Active = false;
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        // Back from a question, the marks must still be there. Back from the shop, there may be more coins or room.
        if (newlyPresented)
        {
            RefreshDisplay();
            return;
        }
        itemList.Refill();
        RefreshTotals();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("TraderOpened");
        if (poi != null)
            gameController.tutorialController.TriggerId(TutorialId.TraderVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("TraderClosed");

    public override void DrawModels(RenderTarget target)
    {
        if (diorama.Active)
            diorama.Draw(target);
    }

    public void OnTabChanged(int index)
    {
        buyMode = index == BuyTab;
        showFav = false;
        TurnPage(buyMode ? "TraderBuyTabPressed" : "TraderSellTabPressed");
    }

    public void OnSellTabChanged(int index)
    {
        sellTabIdx = index;
        TurnPage($"InventoryTab{InventoryVC.Pockets[index].Tracked}Pressed");
    }

    public void OnFavButtonPressed()
    {
        Click("TraderItemFavPressed");
        showFav = !showFav;
        RefreshDisplay();
    }

    public void OnFavPressed(GeneralItemCell cell) => RefreshDisplay();

    public void OnDetailPressed(GeneralItemCell cell) { }

    public void OnMultiSelectButtonPressed()
    {
        Click("TraderItemMultiSelectTogglePressed");
        multiSelectMode = !multiSelectMode;
        RefreshDisplay();
    }

    public void OnMultiSelectPressed(GeneralItemCell cell)
    {
        Click("TraderItemMultiSelectedPressed");
        var lot = LotOf(cell);
        cell.multiSelected = lot.selected = !lot.selected;
        cell.UpdateMultiSelectButtonAppearance();
        RefreshSelection();
    }

    public void OnMultiSelectAllButtonPressed()
    {
        Click("TraderItemMultiSelectAllTogglePressed");
        multiSelectModeAll = !multiSelectModeAll;
        foreach (var lot in traderItems)
            lot.selected = multiSelectModeAll;
        itemList.Refill();
        RefreshSelection();
    }

    private void TurnPage(string analyticsEvent)
    {
        Click(analyticsEvent);
        multiSelectMode = false;
        itemList.Offset = 0;
        RefreshDisplay();
    }

    private TraderItem LotOf(GeneralItemCell cell) => traderItems.First(lot => lot.item == cell.item);

    /// <summary>Lists everything anew, without marks.</summary>
    private void RefreshDisplay()
    {
        tabs.Show(buyMode ? BuyTab : SellTab);
        sellTabs.Show(sellTabIdx);
        sellTabs.Active = favButton.Active = !buyMode;
        // Its goods need the room, since the building's own buttons stand below them.
        diorama.Active = buyMode && !IsGeneralShop;
        favButton.Look = Theme.Look(showFav ? "tabGold" : "stepperButton");
        multiSelectButton.Look = Theme.Look(multiSelectMode ? "tabGold" : "stepperButton");

        traderItems = [];
        multiSelectModeAll = false;
        itemList.Replace(buyMode ? ListStock() : ListPocket());
        noItemsNode.Active = traderItems.Count == 0;
        RefreshTotals();
        RefreshSettlementUI();
    }

    private void RefreshTotals()
    {
        coinsText.Text = NumUtil.Format(gameController.walletController.GetBalance(Currency.CoinsId));
        weightCounterText.Text = ItemDescription.GetLoad(Inventory);
        RefreshSelection();
    }

    private List<ListRow> ListStock()
    {
        traderItems = Trade.GetStock(poi!);
        return traderItems.ConvertAll(RowOf);
    }

    private List<ListRow> ListPocket()
    {
        List<ListRow> rows = [];
        foreach (var section in Inventory.GetItemSections(InventoryVC.Pockets[sellTabIdx].Category, hideEquiped: true, hideFav: !showFav))
        {
            var lots = section.items.Where(item => showFav || !item.fav).Select(TraderItem.AllOf).ToList();
            if (lots.Count == 0)
                continue;
            traderItems.AddRange(lots);
            rows.AddRange(lots.Select(RowOf).Prepend(ListRow.Of<SeperatorCell>(cell => cell.Setup(section.title))));
        }
        return rows;
    }

    private ListRow RowOf(TraderItem lot) =>
        GeneralItemCell.RowOf(
            gameController,
            lot.item,
            Mode,
            cell =>
            {
                cell.amount = lot.amount;
                cell.multiSelectMode = multiSelectMode;
                cell.multiSelected = lot.selected;
                cell.Setup(lot.item, this, Mode);
            }
        );

    private void RefreshSelection()
    {
        var marked = Marked;
        bool fits = !buyMode || Inventory.HasRoomFor(marked.Sum(lot => lot.item.weight * lot.amount));
        selectionNode.Active = multiSelectMode;
        actionButton.Enabled = fits && marked.Count > 0;
        multiSelectAllButtonText.Text = Texts.Get(multiSelectModeAll ? "General/None" : "General/All");
        actionLabel.Text = Texts.Get(
            !fits ? "Trading/InventorySpaceShort"
            : buyMode ? "Trading/BuyAll"
            : "Trading/SellAll"
        );
        string value = NumUtil.Format(ValueOf(marked));
        selectedLabel.Text = $"{NumUtil.FormatSelected(Trade.GetCount(marked))}{StringUtil.Comma}<color=gold>{value}</color>";
    }

    [Sample]
    private void Buying() =>
        Setup(
            new POI
            {
                gameController = gameController,
                poiType = PoiType.Trader,
                traderType = TraderType.General,
            }
        );

    [Sample]
    private void SellingMany()
    {
        Buying();
        Inventory.LoadDemonstrationKit();
        buyMode = false;
        multiSelectMode = true;
    }

    [Sample]
    private void EmptyPicker()
    {
        gameController.inventoryController.items.Clear();
        SetupSellQuickPick(_ => { });
        sellTabIdx = 4;
    }
}
