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
        noteLabel.Active = termsButton.Active = BuildSettings.Current.HasTerms;
        noteLabel.Text = Texts.Get("Account/TosAndPrivacy");
        termsLabel.Text = Texts.Get("Settings/TOSButton");
        privacyLabel.Text = Texts.Get("Onboarding/DataPrivacyPolicyButton");
        continueButtonText.Text = Texts.Get("General/Continue");
    }

    private void OnTermsPressed()
    {
        gameController.sfxController.PlayClick();
        Links.Open(gameController, BuildSettings.Current.termsPage);
    }

    private void OnPrivacyPressed()
    {
        gameController.sfxController.PlayClick();
        Links.OpenPrivacyPolicy(gameController);
    }

    private void OnContinuePressed() => continued?.Invoke();

    [Sample]
    private void Shown() => Refresh();
}
