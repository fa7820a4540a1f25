namespace Vornhollow.Game;

/// <summary>Covers the game of a banned account. It stays until the next start, which tries to log in again.</summary>
public class LockScreen : GameWidget
{
    public Label descriptionText = null!,
        uidLabel = null!;
    public Button supportButton = null!;

    public void Setup()
    {
        string? known = gameController.host.Store.GetText(PlayFabController.UserIdKey);
        uidLabel.Text = "UID: " + (string.IsNullOrEmpty(known) ? gameController.playfabController.GetSupportCode() : known);
    }

    private void OnSupportPressed()
    {
        gameController.sfxController.PlayClick();
        Links.Mail(gameController, "Violation#3");
    }

    [Sample]
    private void Banned() => Setup();
}
