using SkiaSharp;

namespace Vornhollow.Game;

// The hidden way to the developer's panel: five taps on the level (one in the demonstration), then the screen's lower corners left, right, left.
public partial class AccountVC
{
    private int cheatPressed;
    private bool cheatLeftPressed,
        cheatRightPressed;

    private void OnCheatButtonPressed()
    {
        if (!gameController.host.IsDeveloper || ++cheatPressed < (GameController.DEMO_MODE ? 1 : 5))
            return;

        levelLabel.Color = SKColors.Red;
        gameController.locationManager.useLocationServices = false;
        gameController.cheatMode = true;
    }

    private void OnCheatButton1Pressed()
    {
        if (cheatRightPressed)
            COverlay.Open(gameController);
        cheatLeftPressed = gameController.cheatMode;
        cheatRightPressed = false;
    }

    private void OnCheatButton2Pressed() => cheatRightPressed = cheatLeftPressed;
}
