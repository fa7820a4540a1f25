namespace Vornhollow.Game;

/// <summary>The way to an account that exists. As long as it is open, nothing is written to the cloud.</summary>
public class LoginScreenVC : ViewController
{
    public Button emailButton = null!,
        helpButton = null!,
        newGameButton = null!;
    public Widget newPlayerNode = null!;
    public Label titleText = null!;

    /// <summary>The game has not begun yet: it does when this screen is closed.</summary>
    public bool comesBeforeGame;

    public override void OnWillAppear(bool newlyPresented)
    {
        gameController.playfabController.DisableAutoSave();
        newPlayerNode.Active = comesBeforeGame;
        titleText.Text = Texts.Get(comesBeforeGame ? "Onboarding/NewTitle" : "Onboarding/LoginToExistingAccount");
        helpButton.Active = BuildSettings.Current.HasSupport;
        if (newlyPresented)
            gameController.analyticsController.Track("LoginScreenOpened");
    }

    public override void OnWillDisappear(bool popped)
    {
        if (popped)
            gameController.playfabController.EnableAutoSave();
    }

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => !comesBeforeGame;

    public override void OnCloseButtonPressed()
    {
        gameController.analyticsController.Track("OnboardingLoginCancel");
        CloseWithClick("LoginScreenClosePressed");
        if (comesBeforeGame)
            gameController.ContinueToGame();
    }

    public void OnNewAccountCreated(bool success, string error, bool banned)
    {
        gameController.hudVC.simpleLoadingScreenVc.Hide(gameController.playfabController);
        if (success)
            gameController.analyticsController.Track("OnboardingLoginFinish");
        else if (banned)
            gameController.playfabController.ShowAccountBannedScreen();
        else
            GeneralDialogVC.ShowErrorDialog(error, gameController);
    }

    private void OnEmailPressed()
    {
        gameController.analyticsController.Track("OnboardingLoginStartEmail");
        Click("NewGameEmailPressed");
        gameController.navigationController.Present<EmailLoginVC>();
    }

    private void OnHelpPressed()
    {
        Click();
        string title = Texts.Get("Onboarding/LoginToExistingAccount");
        GeneralDialogVC.Ask(
            gameController,
            title,
            Texts.Get("Account/LoginSupport"),
            () => Links.Mail(gameController, PlayFabController.MailSubject(title, gameController.playfabController.GetSupportCode())),
            SpritePath.Icon("envelope", "gold", "goldDark"),
            yes: Texts.Get("Settings/ContactButton")
        );
    }

    [Sample]
    private void AtTheFirstStart() => comesBeforeGame = true;

    [Sample]
    private void FromTheSetup() { }
}
