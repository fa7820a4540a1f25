namespace Vornhollow.Game;

// The HUD's place for what covers the whole game: the loading screen, and the lock of a banned account.
public partial class Hud
{
    private const float ShadeOverTitle = .25f;

    public LockScreen? lockScreen { get; private set; }

    private int BelowScreens => Children.TakeWhile(child => child != grayBackground).Count();

    /// <summary>None once it has slid away.</summary>
    public LoadingScreenVC? loadingScreenVc => gameController.LoadingScreen;

    /// <summary>Lays it over everything but the screens of the stack.</summary>
    public LoadingScreenVC ShowLoadingScreen()
    {
        var screen = ScreenLoader.Load<LoadingScreenVC>();
        Add(screen, BelowScreens);
        defaultHudNode.Active = false;
        grayBackground.Alpha = ShadeOverTitle;
        return screen;
    }

    public void RemoveLoadingScreen(LoadingScreenVC screen)
    {
        Remove(screen);
        grayBackground.Alpha = 1;
    }

    public void ShowLockScreen()
    {
        if (lockScreen != null)
            return;
        lockScreen = ScreenLoader.Load<LockScreen>();
        lockScreen.Setup();
        Add(lockScreen, BelowScreens);
        grayBackground.Alpha = 1;
    }
}
