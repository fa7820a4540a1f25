namespace Vornhollow.Game;

/// <summary>Covers the game of a banned account. It stays until the next start, which tries to log in again.</summary>
public class LockScreen : GameWidget
{
    public Image bgImage = null!;
    public Label descriptionText = null!,
        uidLabel = null!;
    public Button supportButton = null!;

    public void Setup()
    {
        string? known = gameController.host.Store.GetText(PlayFabController.UserIdKey);
        uidLabel.Text = "UID: " + (string.IsNullOrEmpty(known) ? gameController.playfabController.GetSupportCode() : known);
    }

    /// <summary>As wide as the title picture that it covers.</summary>
    protected override void Update(float seconds) => bgImage.LocalScale = new Vector2(Math.Max(1, Rect.Width / bgImage.SizeDelta.X));

    private void OnSupportPressed()
    {
        gameController.sfxController.PlayClick();
        Links.Mail(gameController, "Violation#3");
    }

    [Sample]
    private void Banned() => Setup();
}
