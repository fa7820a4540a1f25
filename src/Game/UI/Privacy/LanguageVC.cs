namespace Vornhollow.Game;

/// <summary>All languages, each under its own name. The one that is pressed counts at once.</summary>
public class LanguageVC : ViewController
{
    public Label titleText = null!;
    public Widget grid = null!;

    /// <summary>Set where the game is under way: what stands behind the screen is only put into the new language by a restart.</summary>
    public bool requiresRestart;

    private readonly Language languageBefore = Texts.Language;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("LanguageScreenOpened");
        foreach (var language in Language.All)
        {
            var button = ScreenLoader.Load<LanguageScreenButton>();
            button.Setup(language, OnLanguageButtonPressed);
            grid.Add(button);
        }
        RefreshDisplay();
    }

    public override void OnCloseButtonPressed()
    {
        Click("LanguageScreenClosePressed");
        if (!requiresRestart || Texts.Language == languageBefore)
        {
            Close();
            gameController.hudVC.OnLanguageUpdatedDuringOnboarding();
            return;
        }
        // It stays until the answer: the screen below must come back in the language that holds then.
        GeneralDialogVC.Present(
            gameController,
            Texts.Get("General/Confirm"),
            Texts.Get("Settings/ChangeLanguageDescription"),
            Texts.Get("General/Yes"),
            Texts.Get("General/No"),
            isSure =>
            {
                if (isSure)
                {
                    gameController.RestartGame(returnToDefaultMode: true);
                    return;
                }
                gameController.settingsController.ChooseLanguage(languageBefore);
                Close();
            }
        );
    }

    private void OnLanguageButtonPressed(Language language)
    {
        gameController.analyticsController.Track("LanguageScreenButtonPressed", AnalyticsParameterName.tag, language.Name);
        gameController.sfxController.PlayClick();
        gameController.settingsController.ChooseLanguage(language);
        RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        titleText.Text = Texts.Get("Onboarding/LanguageTitle");
        foreach (var button in grid.Children.OfType<LanguageScreenButton>())
            button.Refresh();
    }
}
