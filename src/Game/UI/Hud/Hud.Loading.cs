namespace Vornhollow.Game;

// The HUD's place for the loading screen.
public partial class Hud
{
    private const float ShadeOverTitle = .25f;

    /// <summary>None once it has slid away.</summary>
    public LoadingScreenVC? loadingScreenVc => gameController.LoadingScreen;

    /// <summary>Lays it over everything but the screens of the stack.</summary>
    public LoadingScreenVC ShowLoadingScreen()
    {
        var screen = ScreenLoader.Load<LoadingScreenVC>();
        Add(screen, index: Children.TakeWhile(child => child != grayBackground).Count());
        defaultHudNode.Active = false;
        grayBackground.Alpha = ShadeOverTitle;
        return screen;
    }

    public void RemoveLoadingScreen(LoadingScreenVC screen)
    {
        Remove(screen);
        grayBackground.Alpha = 1;
    }
}
