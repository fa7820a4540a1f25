namespace Vornhollow.Game;

// The settlement's general shop is a building too: it can be upgraded and torn down.
public partial class TraderVC
{
    private const int TopShopLevel = 10;

    public Widget buildingNode = null!;
    public Label itemCountLabel = null!,
        upgradeLabel = null!;
    public Button upgradeButton = null!,
        priceIconButton = null!;
    public Image priceIcon = null!;

    private Building Shop => poi!.building!;

    private BuildingConfig ShopConfig => gameController.buildController.GetBuildingConfig(Shop.buildingId)!;

    public int GetUpgradePrice() => ShopConfig.price0ItemAmount * Shop.level;

    public void OnBuildingUpgradePressed()
    {
        Click("TraderUpgradePressed");
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("General/Upgrade"),
            Texts.Get("Settlement/UpgradeConfirm"),
            () =>
            {
                if (!Inventory.SubtractStackable(ShopConfig.price0ItemId, GetUpgradePrice()))
                    return;
                Shop.level++;
                gameController.statsController.OnBuildingUpgraded();
                gameController.Save(async: true);
                RefreshDisplay();
            }
        );
    }

    public void OnBuildingRemovePressed()
    {
        Click("TraderRemovePressed");
        GeneralDialogVC.Present(
            gameController,
            Texts.Get("General/Remove"),
            Texts.Get("Settlement/RemoveConfirmDescription"),
            Texts.Get("Settlement/RemoveConfirmYes"),
            Texts.Get("General/No"),
            isSure =>
            {
                if (!isSure)
                    return;
                int paid = ShopConfig.price0ItemAmount * (1 + Shop.level * (Shop.level - 1) / 2);
                Inventory.Add(ShopConfig.price0ItemId, (int)Math.Round(paid / 2.0));
                gameController.mapController.RemoveBuilding(Shop.uniqueId);
                gameController.buildController.RemoveBuilding(Shop.uniqueId);
                gameController.Save(async: true);
                Close();
            }
        );
    }

    public void OnMoveButtonPressed() => GeneralDialogVC.ShowStillClosed(gameController);

    public void OnBuildingUpgradeIconPressed() => OpenMaterialInfoPopup(gameController, ShopConfig.price0ItemId);

    private void RefreshSettlementUI()
    {
        bool isShop = poi is { poiType: PoiType.SettlementGeneralShop, building: not null };
        (itemCountLabel.Active, buildingNode.Active) = (isShop, isShop && !multiSelectMode);
        if (!isShop)
            return;

        bool isAtTop = Shop.level >= TopShopLevel,
            isLocked = gameController.buildController.GetTownHallLevel() <= Shop.level;
        bool isAffordable = Inventory.GetAmount(ShopConfig.price0ItemId) >= GetUpgradePrice();
        string level = $"{Texts.Get("General/Level")} <color=orange>{Shop.level}</color>";
        itemCountLabel.Text = $"{Texts.Get("Trading/TraderItemsForSale")}: <color=orange>{Trade.GetStockSize(poi!)}</color>";
        upgradeLabel.Text =
            isAtTop ? $"{level}, {Texts.Get("Account/MaxLevel")}"
            : isLocked ? Texts.Get("Settlement/UpgradeTownHall", $"{Shop.level + 1}")
            : $"{level}, {Texts.Get("General/Upgrade").ToLower(StringUtil.LanguageCulture)}: <color={(isAffordable ? "green" : "red")}>{GetUpgradePrice()}</color>";
        upgradeButton.Active = priceIconButton.Active = !isAtTop && !isLocked;
        upgradeButton.Enabled = isAffordable;
        ResourcesUtil.LoadSpriteAsync(ItemPictures.PathOf(ShopConfig.price0ItemId), priceIcon);
    }

    [Sample]
    private void GeneralShop()
    {
        var build = gameController.buildController;
        build.activeBuildings.Add(new Building { buildingId = (int)BuildingId.TownHall, level = 5 });
        var shop = new Building
        {
            buildingId = build.buildingConfigs.First(config => config.poiType == PoiType.SettlementGeneralShop).buildingId,
            level = 3,
        };
        Setup(
            new POI
            {
                gameController = gameController,
                poiType = PoiType.SettlementGeneralShop,
                traderType = TraderType.Settlement,
                building = shop,
            }
        );
    }
}
