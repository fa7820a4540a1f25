namespace Vornhollow.Game;

/// <summary>Ends the list of watchtowers: builds another one, or sells the room for it.</summary>
public class PortalsFooterCell : GameWidget
{
    public Label noteLabel = null!;
    public Image priceImage = null!;
    public Button priceButton = null!,
        buildButton = null!,
        extraSlotButton = null!;

    private PortalsVC? portalsVC;

    private BuildController Buildings => gameController.buildController;

    public void Setup(PortalsVC? portalsVC)
    {
        this.portalsVC = portalsVC;
        var tower = Buildings.WatchTowerConfig;
        int unused = Buildings.GetUnusedTowerSlots();
        bool canAfford = Buildings.CanAfford(tower);
        extraSlotButton.Active = Buildings.IsExtraTowerSlotOffered();
        buildButton.Active = !extraSlotButton.Active;
        buildButton.Enabled = unused > 0 && canAfford;
        priceButton.Active = unused > 0;
        ResourcesUtil.LoadSpriteAsync(ItemCatalogue.Find(tower.price0ItemId)?.iconResPath, priceImage);

        noteLabel.Text = extraSlotButton.Active
            ? Texts.Highlight("Portals/PortalsExtraWatchTowerFooter", NumUtil.Format(Buildings.GetExtraTowerSlotPrice()))
            : Texts.Get("Portals/PortalsAmountAvailable", $"{unused}");
        if (unused > 0)
            noteLabel.Text +=
                $"\n{StringUtil.Caption("General/Price")}<b><color={(canAfford ? "green" : "red")}>{tower.price0ItemAmount}</color></b>";
    }

    private void OnBuildPressed() => portalsVC?.OnBuildTowerButtonPressed();

    private void OnExtraSlotPressed() => portalsVC?.OnBuyTowerSlotButtonPressed();

    private void OnPricePressed()
    {
        gameController.sfxController.PlayClick();
        ViewController.OpenMaterialInfoPopup(gameController, Buildings.WatchTowerConfig.price0ItemId);
    }

    [Sample]
    private void ReadyToBuild()
    {
        gameController.inventoryController.Add(Buildings.WatchTowerConfig.price0ItemId, 3);
        Setup(null);
    }
}
