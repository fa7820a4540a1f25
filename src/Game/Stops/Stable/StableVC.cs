namespace Vornhollow.Game;

/// <summary>The player's mounts and those this stable sells. He buys one here, rides it or gets off.</summary>
public class StableVC : ViewController
{
    /// <summary>The screen grows with its list, until a row that is cut off tells that there is more.</summary>
    private const float RowStep = 280,
        MostRowsSeen = 3.3f,
        RowsOfThePanel = .4f;

    public ListView list = null!;
    public Label ownedLabel = null!;
    public BuildingPanel buildingPanel = null!;

    private POI poi = null!;
    private bool fromSettlement;
    private HorseConfig? justMounted;

    private HorseController Horses => gameController.horseController;

    public void Setup(bool fromSettlement, POI poi)
    {
        this.fromSettlement = fromSettlement;
        this.poi = poi;
        buildingPanel.Active = fromSettlement && poi.building != null;
        if (buildingPanel.Active)
            buildingPanel.Setup(poi, upgradeEvent: null, "StableRemovePressed");
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("StableOpened");
        RefreshDisplay();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("StableClosed");

    private void RefreshDisplay()
    {
        var mounts = Horses.GetStableMounts(poi.poiId, ofAllWorlds: fromSettlement);
        ownedLabel.Text = Texts.Highlight("Settlement/StableOwnLabel", $"{mounts.Count(mount => mount.unlocked)}");
        list.SetHeight(Math.Min(mounts.Count, MostRowsSeen - (buildingPanel.Active ? RowsOfThePanel : 0)) * RowStep);
        list.Show([.. mounts.Select(mount => ListRow.Of<StableCell>(cell => Fill(cell, mount)))]);
    }

    private void Fill(StableCell cell, HorseConfig mount)
    {
        cell.Setup(mount);
        cell.buyButton.Click = () => OnBuyButtonPressed(mount);
        cell.mountButton.Click = () => Ride(mount);
        cell.unmountButton.Click = () => Ride(null);
        if (mount != justMounted)
            return;
        justMounted = null;
        cell.Celebrate();
    }

    private void Ride(HorseConfig? mount)
    {
        Click();
        justMounted = mount;
        Horses.Ride(mount);
        RefreshDisplay();
    }

    private void OnBuyButtonPressed(HorseConfig mount)
    {
        Click();
        RushDialogVC.AskForGems(
            gameController,
            mount.displayName,
            Texts.Get("Settlement/StableBuyConfirm"),
            mount.price,
            AnalyticsCurrencyReason.horse_purchase,
            () => OnBought(mount)
        );
    }

    private void OnBought(HorseConfig mount)
    {
        gameController.analyticsController.Track("StableBoughtHorse", AnalyticsParameterName.tag, $"Horse{mount.id}");
        justMounted = mount;
        Horses.Adopt(mount);
        RefreshDisplay();
    }

    [Sample]
    private void FirstVisit() => Setup(fromSettlement: false, new POI { poiId = 3 });

    [Sample]
    private void InTheSettlement()
    {
        Horses.Adopt(Horses.horseConfigs[11]);
        Horses.Adopt(Horses.horseConfigs[13]);
        Setup(fromSettlement: true, BuildingPanel.MakeSample(gameController, BuildingId.Stable, level: 1));
    }
}
