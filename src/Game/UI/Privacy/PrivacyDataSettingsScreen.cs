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

    private void Refresh()
    {
        above13Toggle.SetWithoutNotify(choice.IsAbove13);
        dataToggle.SetWithoutNotify(choice.AllowsData);
        adsToggle.SetWithoutNotify(choice.AllowsAds);
    }

    private void OnAgeToggled(bool isOn)
    {
        choice.SayAge(isOn);
        Refresh();
    }

    private void OnChoiceToggled(bool isOn)
    {
        choice.Allow(dataToggle.IsOn, adsToggle.IsOn);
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
