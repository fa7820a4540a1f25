namespace Vornhollow.Game;

// The settlement's general shop is a building too.
public partial class TraderVC
{
    public BuildingPanel buildingPanel = null!;
    public Label itemCountLabel = null!;

    private bool IsGeneralShop => poi is { poiType: PoiType.SettlementGeneralShop, building: not null };

    private void RefreshSettlementUI()
    {
        itemCountLabel.Active = IsGeneralShop;
        buildingPanel.Active = IsGeneralShop && !multiSelectMode;
        if (!IsGeneralShop)
            return;
        itemCountLabel.Text = $"{StringUtil.Caption("Trading/TraderItemsForSale")}<color=orange>{Trade.GetStockSize(poi!)}</color>";
        buildingPanel.Setup(poi!, "TraderUpgradePressed", "TraderRemovePressed", RefreshDisplay);
    }

    [Sample]
    private void GeneralShop()
    {
        var shop = BuildingPanel.MakeSample(gameController, BuildingId.GeneralShop, level: 3);
        shop.traderType = TraderType.Settlement;
        Setup(shop);
    }
}
