namespace Vornhollow.Game;

/// <summary>The list of what the settlement may still get. The chosen building goes to the HUD to be placed.</summary>
public class BuildVC : ViewController
{
    public ListView list = null!;
    public Widget nothingLeftNode = null!;

    private BuildController Settlement => gameController.buildController;

    public override void OnWillAppear(bool newlyPresented)
    {
        var offered = Settlement
            .GetSettlementBuildingConfigs()
            .FindAll(config => Settlement.IsAllowedToBuildAdditionalBuilding(config.buildingId));
        list.Show<BuildCell>(offered.Count, (cell, i) => cell.Setup(this, offered[i]));
        nothingLeftNode.Active = offered.Count == 0;
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("BuildScreenOpened");
        gameController.tutorialController.TriggerId(TutorialId.BuildVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("BuildScreenClosed");

    public void OnBuildButtonPressed(BuildCell cell)
    {
        CloseWithClick("BuildScreenBuildPressed");
        if (Settlement.CanAfford(cell.Config))
            gameController.hudVC.SwitchToBuildMode(cell.Config);
        else
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Settlement/BuildErrorResources"), gameController);
    }

    [Sample]
    private void WithSomePlanks() => gameController.inventoryController.Add(ItemId.BuildingResourceWoodenPlanks, 12);
}
