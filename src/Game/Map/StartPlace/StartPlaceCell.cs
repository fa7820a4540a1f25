namespace Vornhollow.Game;

/// <summary>A town to choose, with the badge of its region.</summary>
public class StartPlaceCell : GameWidget
{
    public Button button = null!;
    public Image regionImage = null!;
    public Label nameLabel = null!;

    private Action chosen = null!;

    public StartPlace Town { get; private set; } = null!;

    public void Setup(StartPlace town, Action chosen)
    {
        Town = town;
        this.chosen = chosen;
        nameLabel.Text = town.name;
        ResourcesUtil.LoadSpriteAsync(
            gameController.mapController.GetSpriteForMapTheme(town.GetTheme(gameController.host.Tiles)),
            regionImage
        );
    }

    public void ShowChosen(bool isChosen) => button.Look = Theme.Look(isChosen ? "slipOn" : "slip");

    private void OnPressed() => chosen();

    [Sample]
    private void FirstTown() => Setup(StartPlace.OfferedBy(gameController.host.Tiles)[0], () => { });
}
