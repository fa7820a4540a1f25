namespace Vornhollow.Game;

public partial class Hud
{
    /// <summary>None once it has slid away.</summary>
    public LoadingScreenVC? loadingScreenVc => gameController.LoadingScreen;

    /// <summary>Lays it over everything but the screens of the stack.</summary>
    public LoadingScreenVC ShowLoadingScreen()
    {
        var screen = ScreenLoader.Load<LoadingScreenVC>();
        Add(screen, index: Children.TakeWhile(child => child != grayBackground).Count());
        defaultHudNode.Active = false;
        return screen;
    }
}
