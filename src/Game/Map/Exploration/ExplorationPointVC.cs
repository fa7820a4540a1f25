using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>A real place that the player has walked to: what it is, what it is called, and its one exploration point.</summary>
public class ExplorationPointVC : ViewController
{
    public Diorama diorama = null!;
    public Icon typeIcon = null!;
    public Label typeLabel = null!,
        nameLabel = null!;
    public Image rewardIcon = null!;
    public Widget rewardNode = null!,
        alreadyClaimedNode = null!;
    public Button claimButton = null!;
    public Particles sparks = null!;

    private POI poi = null!;

    private ExplorationController Exploration => gameController.explorationController;

    public void Setup(POI poi)
    {
        this.poi = poi;
        diorama.camera = new Camera(new Vector3(0, 1.7f, -6.4f), new Vector3(0, .85f, 0), ViewAngle: .48f);
        diorama.ShowLand(poi.themeConfig?.theme);
        diorama.Add(Diorama.Place(PoiKind.Of(PoiType.Exploration)!.GetModel()!, Vector3.Zero, aside: 16));
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "ExplorationPointOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("ExplorationPointClosed");

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    public void OnClaimButtonPressed()
    {
        Click("ExplorationPointClaimed");
        Exploration.ClaimExplorationPoint(poi);
        gameController.Save(async: true);
        RefreshDisplay();

        gameController.sfxController.PlayCollect();
        sparks.Burst();
        rewardNode.Play("beat");
        alreadyClaimedNode.Play("pop");
    }

    private void RefreshDisplay()
    {
        var config = poi.explorationConfig;
        typeLabel.Text = config?.GetKindName() ?? "";
        nameLabel.Text = config?.GetName() ?? "";
        typeLabel.Active = typeLabel.Text != nameLabel.Text;
        config?.typeIcon ??= GOOpenBasemapPoiSpriteAtlas.Shipped.LoadSprite(
            config.sourceLayer,
            config.sourceSymbol,
            gameController.host.IsDeveloper
        );
        typeIcon.Symbol = config?.typeIcon ?? typeIcon.Symbol;
        ResourcesUtil.LoadSpriteAsync(Exploration.pointsIcon, rewardIcon);
        alreadyClaimedNode.Active = Exploration.IsExplorationPointClaimed(poi);
        claimButton.Active = !alreadyClaimedNode.Active;
    }

    private void Pretend(string name, PlaceKind kind) =>
        Setup(new POI { explorationConfig = ExplorationConfig.Of(new MapPlace(name, kind, "", [], default, default)) });

    [Sample]
    private void Named() => Pretend("Museum of the Old Salt Road", PlaceKind.museum);

    [Sample]
    private void Unnamed() => Pretend("", PlaceKind.viewpoint);

    [Sample]
    private void Street() => Setup(new POI { explorationConfig = ExplorationConfig.Of(new MapStreet("Mill Lane", "", [], [], [], 0)) });

    [Sample]
    private void Claimed()
    {
        Pretend("St. Wendel", PlaceKind.place_of_worship);
        Exploration.ClaimExplorationPoint(poi);
    }

    [Sample]
    private void EndlessName() => Pretend(string.Concat(Enumerable.Repeat("<b>Grand\n<size=99>Hotel</b> ", 8))[..200], PlaceKind.UNDEFINED);
}
