namespace Vornhollow.Game;

/// <summary>The foot of the first screen: what the player agrees to by going on.</summary>
public class TermsVC : GameWidget
{
    public Label noteLabel = null!,
        termsLabel = null!,
        privacyLabel = null!,
        continueButtonText = null!;
    public Button termsButton = null!,
        privacyButton = null!,
        continueButton = null!;
    public Action? continued;

    /// <summary>The language can change while it is there.</summary>
    public void Refresh()
    {
        noteLabel.Text = Texts.Get("Account/TosAndPrivacy");
        termsLabel.Text = Texts.Get("Settings/TOSButton");
        privacyLabel.Text = Texts.Get("Onboarding/DataPrivacyPolicyButton");
        continueButtonText.Text = Texts.Get("General/Continue");
    }

    private void OnTermsPressed() => Open(BuildSettings.Current.termsPage);

    private void OnPrivacyPressed() => Open(BuildSettings.Current.privacyPage);

    private void OnContinuePressed() => continued?.Invoke();

    private void Open(string page)
    {
        gameController.sfxController.PlayClick();
        Links.Open(gameController, page);
    }

    [Sample]
    private void Shown() => Refresh();
}
