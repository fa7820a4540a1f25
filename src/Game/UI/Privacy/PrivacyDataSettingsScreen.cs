namespace Vornhollow.Game;

/// <summary>The single choices behind the question about privacy.</summary>
public class PrivacyDataSettingsScreen : ViewController
{
    public Toggle dataToggle = null!,
        adsToggle = null!,
        above13Toggle = null!;

    private PrivacyChoice choice = new();

    public void Setup(PrivacyChoice choice) => this.choice = choice;

    public override void OnWillAppear(bool newlyPresented) => Refresh();

    public override void OnCloseButtonPressed() => CloseWithClick("PrivacyDataBackPressed");

    private void Refresh() =>
        (above13Toggle.IsOn, dataToggle.IsOn, adsToggle.IsOn) = (choice.IsAbove13, choice.AllowsData, choice.AllowsAds);

    private void OnAgeToggled(bool isOn)
    {
        choice.IsAbove13 = isOn;
        Refresh();
    }

    private void OnChoiceToggled(bool isOn)
    {
        choice.AllowsData = dataToggle.IsOn;
        choice.AllowsAds = adsToggle.IsOn;
        if (isOn && !choice.IsAbove13)
            above13Toggle.Play("nudge");
        Refresh();
    }

    private void OnPolicyPressed()
    {
        Click("PrivacyDataPolicyPressed");
        Links.OpenPrivacyPolicy(gameController);
    }
}
