namespace Vornhollow.Game;

/// <summary>Everything that lies over the map, and the layers in which screens open.</summary>
public partial class Hud : GameWidget
{
    public Button grayBackground = null!;
    public Widget dialogsRoot = null!;
    public SimpleLoadingScreenVC simpleLoadingScreenVc = null!;

    private void OnGreyBackgroundPressed() => gameController.navigationController.OnGreyBackgroundPressed();
}
