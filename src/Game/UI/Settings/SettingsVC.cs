namespace Vornhollow.Game;

/// <summary>The account, sound, language and graphics, the ways to the community and to help, and starting over.</summary>
public class SettingsVC : ViewController
{
    public ScrollView scroll = null!;
    public Toggle sfxToggle = null!,
        musicToggle = null!,
        notToggle = null!,
        notesToggle = null!,
        videosToggle = null!;
    public Label languageButtonLabel = null!,
        unitSystemButtonValue = null!,
        targetIconsButtonValue = null!,
        uidLabel = null!,
        linkDescriptionLabel = null!,
        communityLabel = null!,
        emailButtonLabel = null!;
    public Button emailButton = null!,
        unitSystemButton = null!,
        targetIconsButton = null!,
        clearCacheButton = null!,
        communityButton = null!,
        rateButton = null!,
        contactButton = null!,
        privacyButton = null!,
        termsButton = null!,
        resetButton = null!,
        uidButton = null!;
    public Icon emailButtonWarning = null!,
        emailButtonCheck = null!;

    private SettingsController Settings => gameController.settingsController;
    private string PlayerId => gameController.playfabController.uid;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            RefreshLoginState();
        sfxToggle.SetWithoutNotify(Settings.sfxEnabled);
        musicToggle.SetWithoutNotify(Settings.musicEnabled);
        notToggle.SetWithoutNotify(Settings.notificationsEnabled);
        RefreshConsent();
        languageButtonLabel.Text = StringUtil.GetCurrentLanguageName();
        communityLabel.Active = communityButton.Active = BuildSettings.Current.HasCommunity;
        rateButton.Active = BuildSettings.Current.HasStore;
        contactButton.Active = BuildSettings.Current.HasSupport;
        termsButton.Active = BuildSettings.Current.HasTerms;
        clearCacheButton.Active = gameController.host.Tiles is WorldMap.ServiceTiles;
        // Set apart, the version doesn't decide in which direction an Arabic line runs. Without the left-to-right mark, the id's
        // first digits would go with the word before them.
        uidLabel.Text =
            $"\u2068v{StringUtil.AppVersion}\u2069"
            + (PlayerId == "" ? "" : $"{StringUtil.Comma}{StringUtil.Caption("Settings/UserId")}\u200E{PlayerId}");
        Refresh();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "SettingsOpened");

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    public override void OnCloseButtonPressed() => CloseWithClick("SettingsClosed");

    public void OnAccountLinkedToEmail() => Refresh();

    private void RefreshLoginState() => gameController.playfabController.RefreshLinkedEmail(found: UpdateEmailStateUI);

    private void Refresh()
    {
        unitSystemButtonValue.Text = Texts.Get(NumUtil.UsesMetric(gameController) ? "Settings/UnitMetric" : "Settings/UnitImperial");
        targetIconsButtonValue.Text = Texts.Get(
            Settings.poiTargetIconsDisabled ? "Settings/PoiTargetIconsOff" : "Settings/PoiTargetIconsOn"
        );
        UpdateEmailStateUI();
    }

    private void UpdateEmailStateUI()
    {
        var account = gameController.playfabController;
        bool isLinked = gameController.emailLinked;
        emailButton.Interactable = !isLinked;
        emailButtonWarning.Active = !isLinked && account.AddressKeepsHeroSafe;
        emailButtonCheck.Active = isLinked;
        emailButtonLabel.Text = Texts.Get(isLinked ? "Account/Email" : "Account/Signup");
        linkDescriptionLabel.Text = account.GetSafetyText();
    }

    private void OnEmailPressed() => Open<EmailSignupVC>();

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

    private void OnNotificationsToggle(bool isOn)
    {
        Settings.notificationsEnabled = isOn;
        Keep("SettingsNotificationsPressed");
        gameController.localPushNotificationsController.OnPNSettingChanged(isOn);
    }

    private void OnTargetIconsPressed() =>
        Choose(
            "Settings/PoiTargetIconsButton",
            "Settings/PoiTargetIconsDescription",
            "General/Yes",
            "General/No",
            "direction-signs",
            isYes => Settings.poiTargetIconsDisabled = !isYes
        );

    private void OnNotesToggle(bool isOn) =>
        ChangeConsent(
            isOn,
            "Settings/PlayNotes",
            "Onboarding/ConditionsDescription",
            allowed => Settings.SavePrivacySettings(allowed, !Settings.LimitAdsTracking())
        );

    private void OnVideosToggle(bool isOn) =>
        ChangeConsent(
            isOn,
            "Settings/MatchingVideos",
            "Onboarding/DataAdsSubtitle",
            allowed =>
            {
                Settings.SavePrivacySettings(!Settings.LimitDataTracking(), allowed);
                gameController.adController.OnConsentChanged();
            }
        );

    /// <summary>Consent can be taken back here at once. It is given only where the player's age is asked.</summary>
    private void ChangeConsent(bool isWanted, string titleTerm, string questionTerm, Action<bool> allow)
    {
        Answer(false);
        if (!isWanted)
            return;
        var question = GeneralDialogVC.Present(
            gameController,
            Texts.Get(titleTerm),
            Texts.Get(questionTerm),
            Texts.Get("Onboarding/ConditionsAgeToggle"),
            Texts.Get("General/No"),
            Answer
        );
        question.yesButtonText.Wrap = true; // a whole sentence

        void Answer(bool isAllowed)
        {
            allow(isAllowed);
            RefreshConsent();
        }
    }

    private void RefreshConsent()
    {
        notesToggle.SetWithoutNotify(!Settings.LimitDataTracking());
        videosToggle.SetWithoutNotify(!Settings.LimitAdsTracking());
    }

    private void OnUnitSystemPressed() =>
        Choose(
            "Settings/UnitButton",
            "Settings/UnitDescription",
            "Settings/UnitMetric",
            "Settings/UnitImperial",
            "path-distance",
            isMetric => gameController.unitSystemOverride = isMetric ? 1 : 2
        );

    private void OnLanguagePressed()
    {
        Click("SettingsLanguagePressed");
        gameController.navigationController.Present<LanguageVC>(screen => screen.requiresRestart = true);
    }

    private void OnQualityPressed() => Open<QualitySettingsVC>();

    private void OnGpsInfoPressed() => Open<TechInfoVC>();

    private void OnChangelogPressed() => Open<ChangelogVC>();

    private void OnDiscordPressed() => OpenPage("SettingsDiscordButtonPressed", BuildSettings.Current.communityInvite);

    private void OnRatePressed()
    {
        Click("SettingsRatePressed");
        RateAppVC.OpenStoreRatePopup(gameController, fromSettings: true);
    }

    private void OnCreditsPressed()
    {
        Click();
        GeneralDialogVC.ShowErrorDialog(
            Texts.Get("Settings/CreditsTitle"),
            Texts.Get(
                "Settings/Credits",
                "game-icons.net: Lorc, Delapouite & co. (CC BY 3.0)",
                "Changa, Noto (SIL OFL 1.1)",
                "© OpenStreetMap contributors (ODbL), OpenMapTiles (CC BY 4.0)",
                "SDL, Silk.NET, Skia, HarfBuzz, SQLite, Json.NET, Bouncy Castle, .NET"
            ),
            gameController
        );
    }

    private void OnPlacePressed()
    {
        Click();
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

    private void OnContactPressed()
    {
        Click("SettingsContactPressed");
        Links.Mail(gameController, PlayFabController.MailSubject(Texts.Get("Settings/MailTitle"), PlayerId));
    }

    private void OnPrivacyPressed()
    {
        Click("SettingsPrivacyPressed");
        if (gameController.adController.noAds || !gameController.host.Videos.NeedsPrivacyOptions)
            Answer(true);
        else
            GeneralDialogVC.Present(
                gameController,
                Texts.Get("Settings/Privacy"),
                Texts.Get("Settings/PrivacyDialogDescription"),
                Texts.Get("Onboarding/DataPrivacyPolicyButton"),
                Texts.Get("Settings/ManageAdSettings"),
                Answer,
                showClose: true
            );

        void Answer(bool wantsPolicy)
        {
            if (wantsPolicy)
                Links.OpenPrivacyPolicy(gameController);
            else
                gameController.host.Videos.ShowPrivacyOptions();
        }
    }

    private void OnTermsPressed() => OpenPage("SettingsTosPressed", BuildSettings.Current.termsPage);

    private void OnCopyUidPressed() => Links.Copy(gameController, PlayerId);

    private void OnResetPressed()
    {
        Click("SettingsReserButtonPressed");
        var question = GeneralDialogVC
            .Present(
                gameController,
                Texts.Get("Settings/ResetButton"),
                Texts.Get("Settings/ResetDescription"),
                Texts.Get("Settings/ResetConfirmButton"),
                Texts.Get("Settings/ResetConfirm2Button"),
                Reset,
                showClose: true
            )
            .ConfirmInRed();
        question.noButton.Look = question.yesButton.Look;
    }

    private void Reset(bool deleteAccount)
    {
        if (!deleteAccount)
        {
            gameController.ResetGame(wasAccountDeleted: false);
            return;
        }
        gameController.playfabController.ResetCurrentAccount(
            gameController.hudVC.simpleLoadingScreenVc.ShowUntil(
                () => gameController.ResetGame(wasAccountDeleted: true),
                Texts.Get("General/GeneralError"),
                Texts.Get("Settings/ResetButton")
            )
        );
    }

    private void Open<T>()
        where T : ViewController
    {
        Click();
        gameController.navigationController.Present<T>();
    }

    /// <summary>A setting with two values, both of which are an answer.</summary>
    private void Choose(string titleTerm, string questionTerm, string yesTerm, string noTerm, string symbol, Action<bool> set) =>
        GeneralDialogVC.Present(
            gameController,
            Texts.Get(titleTerm),
            Texts.Get(questionTerm),
            Texts.Get(yesTerm),
            Texts.Get(noTerm),
            isYes =>
            {
                set(isYes);
                gameController.Save(async: true);
                Refresh();
            },
            SpritePath.Icon(symbol, "gold", "goldDark")
        );

    private void OpenPage(string analyticsEvent, string address)
    {
        Click(analyticsEvent);
        Links.Open(gameController, address);
    }

    private void Keep(string analyticsEvent)
    {
        Click(analyticsEvent);
        gameController.Save(async: true);
    }

    [Sample]
    private void NewPlayer() { }

    [Sample]
    private void Linked() => (gameController.emailLinked, gameController.linkedEmail) = (true, "ida@example.org");

    [Sample]
    private void AtItsEnd() => scroll.Offset = 1000;
}
