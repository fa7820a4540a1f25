namespace Vornhollow.Game;

/// <summary>What the screens of buildings share: the model, a few words, and the panel that upgrades, moves and removes.</summary>
public abstract class BuildingVC(BuildingEvents events) : ViewController
{
    public BuildingStage stage = null!;
    public BuildingPanel buildingPanel = null!;
    public Label titleText = null!,
        descriptionLabel = null!;

    private long shownSecond;

    public POI Poi { get; private set; } = null!;

    protected Building Building => Poi.building!;
    protected BuildController Settlement => gameController.buildController;
    protected BuildingConfig? Config => Settlement.GetBuildingConfig(Building.buildingId);

    protected virtual string Title => Config?.name ?? "";

    public void Setup(POI poi)
    {
        Poi = poi;
        stage.Setup(poi);
        buildingPanel.Setup(poi, events.Upgrade, events.Remove, RefreshDisplay);
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track(events.Opened);
        titleText.Text = Title;
        RefreshDisplay();
    }

    public override void OnCloseButtonPressed() => CloseWithClick(events.Closed);

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    /// <summary>Also once a second, for the countdowns.</summary>
    protected abstract void RefreshDisplay();

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (Assign(ref shownSecond, TimeUtil.GetServerUnixTime(gameController)))
            RefreshDisplay();
    }

    protected void SetupSample(BuildingId kind, int level, int targetId = -1) =>
        Setup(BuildingPanel.MakeSample(gameController, kind, level, targetId));
}

/// <summary>How the analytics call the opening of a building's screen and its buttons.</summary>
public record BuildingEvents(string Opened, string Closed, string Upgrade, string Remove)
{
    public static BuildingEvents Of(string screen) =>
        new($"{screen}ScreenOpened", $"{screen}ClosePressed", $"{screen}UpgradePressed", $"{screen}RemovePressed");
}
