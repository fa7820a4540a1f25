namespace Vornhollow.Game;

/// <summary>Asks a new player, once, what may be noted about him, and lets him choose his language.</summary>
public class PrivacyScreen : ViewController
{
    public Toggle above13Toggle = null!;
    public Label titleText = null!,
        descriptionLabel = null!,
        ageText = null!,
        languageLabel = null!,
        languageValue = null!,
        manageLabel = null!;
    public Button manage = null!;
    public TermsVC terms = null!;

    private readonly PrivacyChoice choice = new();

    public Button acceptButton => terms.continueButton;

    public override bool CanBeClosedByBackground() => false;

    public override void OnWillAppear(bool newlyPresented)
    {
        titleText.Text = Texts.Get("Onboarding/ConditionsTitle");
        descriptionLabel.Text = Texts.Get("Onboarding/ConditionsDescription");
        ageText.Text = Texts.Get("Onboarding/ConditionsAgeToggle");
        languageLabel.Text = StringUtil.GetCurrentLanguageName();
        languageValue.Text = Texts.Get("General/Change");
        manageLabel.Text = Texts.Get("Onboarding/ConditionsManageButton");
        terms.continued = OnContinuePressed;
        terms.Refresh();
        above13Toggle.SetWithoutNotify(choice.IsAbove13);
    }

    private void OnAgeToggled(bool isOn) => choice.SayAge(isOn);

    private void OnLanguagePressed()
    {
        Click("PrivacyLanguagePressed");
        gameController.navigationController.Present<LanguageVC>();
    }

    private void OnSettingsButtonPressed()
    {
        Click("PrivacySettingsPressed");
        gameController.navigationController.Present<PrivacyDataSettingsScreen>(details => details.Setup(choice));
    }

    private void OnContinuePressed()
    {
        gameController.settingsController.SavePrivacySettings(choice.AllowsData, choice.AllowsAds);
        gameController.analyticsController.Node.Active = true;
        CloseWithClick("PrivacyContinuePressed");
        gameController.navigationController.Present<LoginScreenVC>(login => login.comesBeforeGame = true);
    }
}

/// <summary>What the player allows. A child can allow nothing.</summary>
public sealed class PrivacyChoice
{
    public bool IsAbove13 { get; private set; }
    public bool AllowsData { get; private set; }
    public bool AllowsAds { get; private set; }

    /// <summary>Saying that he is old enough allows both until he says otherwise.</summary>
    public void SayAge(bool isAbove13) => IsAbove13 = AllowsData = AllowsAds = isAbove13;

    public void Allow(bool data, bool ads)
    {
        AllowsData = data && IsAbove13;
        AllowsAds = ads && IsAbove13;
    }
}
