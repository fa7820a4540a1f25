namespace Vornhollow.Game;

/// <summary>
/// The first screen for a service that makes an account only when asked. The stand-in makes one with the first login,
/// so nothing presents it. Whoever does, hears of the button and tells the screen how it has ended.
/// </summary>
public class NewGameVC : ViewController
{
    public Button newGameButton = null!;
    public Action? newGameWanted;

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "NewGameOpened");

    public override bool CanBeClosedByBackground() => false;

    public void OnSocialLoginSuccess()
    {
        gameController.hudVC.simpleLoadingScreenVc.Hide(gameController.playfabController);
        Close();
    }

    public void OnNewAccountCreated(bool success, string error)
    {
        gameController.hudVC.simpleLoadingScreenVc.Hide(gameController.playfabController);
        if (!success)
        {
            GeneralDialogVC.ShowErrorDialog(error, gameController);
            return;
        }
        Close();
        gameController.ContinueToGame();
        if (GameController.resetMaintainInfo is { } kept)
            gameController.friendsController.specialUsers = kept.specialUsers;
        gameController.TakeKeptGems();
    }

    private void OnNewGamePressed()
    {
        Click("NewGameNewGamePressed");
        gameController.hudVC.simpleLoadingScreenVc.Show(gameController.playfabController);
        newGameWanted?.Invoke();
    }
}
