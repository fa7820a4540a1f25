namespace Vornhollow.Game;

/// <summary>Sound, language, graphics, the place on Earth, and starting over.</summary>
public class SettingsVC : ViewController
{
    public Toggle sfxToggle = null!,
        musicToggle = null!,
        targetIconsToggle = null!,
        notesToggle = null!;
    public Label languageButtonLabel = null!,
        unitSystemButtonValue = null!,
        uidLabel = null!;
    public Button unitSystemButton = null!,
        clearCacheButton = null!,
        contactButton = null!,
        privacyButton = null!,
        termsButton = null!,
        resetButton = null!;

    private SettingsController Settings => gameController.settingsController;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("SettingsOpened");
        sfxToggle.SetWithoutNotify(Settings.sfxEnabled);
        musicToggle.SetWithoutNotify(Settings.musicEnabled);
        targetIconsToggle.SetWithoutNotify(!Settings.poiTargetIconsDisabled);
        notesToggle.SetWithoutNotify(!Settings.LimitDataTracking());
        languageButtonLabel.Text = StringUtil.GetCurrentLanguageName();
        clearCacheButton.Active = gameController.host.Tiles is WorldMap.ServiceTiles;
        contactButton.Active = BuildSettings.Current.supportMail != "";
        privacyButton.Active = BuildSettings.Current.privacyPage != "";
        termsButton.Active = BuildSettings.Current.termsPage != "";
        // Without the left-to-right mark, the code's first digits would go with an Arabic word before them.
        uidLabel.Text =
            $"v{StringUtil.AppVersion}, {Texts.Get("Settings/UserId")}: \u200E{gameController.playfabController.GetSupportCode()}";
        UpdateUnitSystemButton();
    }

    public void OnAccountLinkedToEmail() => OnWillAppear(newlyPresented: false);

    public override void OnCloseButtonPressed() => CloseWithClick("SettingsClosed");

    private void UpdateUnitSystemButton() =>
        unitSystemButtonValue.Text = Texts.Get(NumUtil.UsesMetric(gameController) ? "Settings/UnitMetric" : "Settings/UnitImperial");

    private void OnSfxToggle(bool isOn)
    {
        Settings.sfxEnabled = isOn;
        Keep("SettingsSfxPressed");
    }

    private void OnMusicToggle(bool isOn)
    {
        Settings.musicEnabled = isOn;
        gameController.sfxController.SetBgLoop(isOn);
        Keep("SettingsMusicPressed");
    }

    private void OnTargetIconsToggle(bool isOn)
    {
        Settings.poiTargetIconsDisabled = !isOn;
        Keep();
    }

    /// <summary>Consent can be taken back here. It is given only where the player's age is asked.</summary>
    private void OnNotesToggle(bool isOn)
    {
        Settings.SavePrivacySettings(dataEnabled: false, adsEnabled: false);
        notesToggle.SetWithoutNotify(false);
        if (!isOn)
            return;
        GeneralDialogVC.Present(
            gameController,
            Texts.Get("Settings/Privacy"),
            Texts.Get("Onboarding/ConditionsDescription"),
            Texts.Get("Onboarding/ConditionsAgeToggle"),
            Texts.Get("General/No"),
            agrees =>
            {
                Settings.SavePrivacySettings(agrees, adsEnabled: false);
                notesToggle.SetWithoutNotify(agrees);
            }
        );
    }

    private void OnUnitSystemPressed()
    {
        gameController.unitSystemOverride = NumUtil.UsesMetric(gameController) ? 2 : 1;
        UpdateUnitSystemButton();
        Keep();
    }

    private void OnLanguagePressed()
    {
        gameController.analyticsController.Track("SettingsLanguagePressed");
        Click();
        gameController.navigationController.Present<LanguageVC>(screen => screen.requiresRestart = true);
    }

    private void OnQualityPressed()
    {
        Click();
        gameController.navigationController.Present<QualitySettingsVC>();
    }

    private void OnCreditsPressed()
    {
        gameController.sfxController.PlayClick();
        GeneralDialogVC.ShowErrorDialog(
            Texts.Get("Settings/CreditsTitle"),
            Texts.Get(
                "Settings/Credits",
                "game-icons.net: Lorc, Delapouite & co. (CC BY 3.0)",
                "Changa, Noto (SIL OFL 1.1)",
                "© OpenStreetMap contributors (ODbL), OpenMapTiles (CC BY 4.0)"
            ),
            gameController
        );
    }

    private void OnPlacePressed()
    {
        gameController.sfxController.PlayClick();
        StartPlaceVC.AskToMove(gameController);
    }

    private void OnClearCachePressed() =>
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Settings/ClearCacheButton"),
            Texts.Get("Settings/ClearCacheDescription"),
            () =>
            {
                gameController.mapController.goMap.ClearCache();
                gameController.RestartGame(returnToDefaultMode: true);
            }
        );

    private void OnContactPressed() =>
        OpenPage(
            "SettingsContactPressed",
            WebLink.ToMail(
                BuildSettings.Current.supportMail,
                $"{Texts.Get("Settings/MailTitle")} (VH-{gameController.playfabController.GetSupportCode()})"
            )
        );

    private void OnPrivacyPressed() => OpenPage("SettingsPrivacyPressed", BuildSettings.Current.privacyPage);

    private void OnTermsPressed() => OpenPage("SettingsTosPressed", BuildSettings.Current.termsPage);

    private void OnCopyUidPressed()
    {
        StringUtil.CopyToClipboard(gameController.playfabController.GetSupportCode());
        uidLabel.Play("pop");
    }

    private void OnResetPressed()
    {
        Click("SettingsReserButtonPressed");
        GeneralDialogVC
            .Present(
                gameController,
                Texts.Get("Settings/ResetButton"),
                Texts.Get("Settings/ResetDescription"),
                Texts.Get("Settings/ResetConfirmButton"),
                Texts.Get("Settings/ResetConfirm2Button"),
                Reset,
                showClose: true
            )
            .yesButton.Look = Theme.Look("battle");
    }

    private void Reset(bool deleteAccount)
    {
        if (!deleteAccount)
        {
            gameController.ResetGame(wasAccountDeleted: false);
            return;
        }
        var spinner = gameController.hudVC.simpleLoadingScreenVc;
        spinner.Show();
        gameController.playfabController.ResetCurrentAccount(isDeleted =>
        {
            spinner.Hide();
            if (isDeleted)
                gameController.ResetGame(wasAccountDeleted: true);
            else
                GeneralDialogVC.ShowErrorDialog(Texts.Get("Settings/ResetButton"), Texts.Get("General/GeneralError"), gameController);
        });
    }

    private void OpenPage(string analyticsEvent, string address)
    {
        Click(analyticsEvent);
        Links.Open(gameController, address);
    }

    private void Keep(string? analyticsEvent = null)
    {
        Click(analyticsEvent);
        gameController.Save(async: true);
    }
}
