namespace Vornhollow.Game;

/// <summary>
/// The hero's own screen: the overview of his values, the editor of his looks, and for a new player the place where he is created.
/// </summary>
public partial class AccountVC : ViewController
{
    public const int OverviewTab = 0,
        AppearanceTab = 1,
        SetupTab = 2;

    public Label titleText = null!,
        levelLabel = null!,
        experienceBarText = null!,
        languageButtonText = null!,
        loginButtonText = null!;
    public Label tosAndPrivacyLabel = null!,
        tosLabel = null!,
        privacyLabel = null!;
    public Widget overviewNode = null!,
        appearanceNode = null!,
        statsColumn = null!,
        newPlayerNode = null!;
    public Button closeButton = null!,
        levelButton = null!,
        loginButton = null!,
        tosButton = null!,
        statisticsButton = null!,
        settingsButton = null!;
    public Tabs tabs = null!;
    public Image experienceBar = null!;
    public ScrollView statsScroll = null!;
    public int tabIdx;

    private bool IsNewPlayer => tabIdx == SetupTab;
    private CharacterController Character => gameController.characterController;

    public static void Present(GameController gameController, int tabIdx)
    {
        gameController.navigationController.Present<AccountVC>(account => account.Setup(tabIdx));
    }

    public void Setup(int tabIdx) => this.tabIdx = tabIdx;

    public override bool CanBeClosedByBackground() => !IsNewPlayer;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
        {
            ConnectFeatures();
            LoadLook();
        }
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        cheatPressed = 0;
        if (!newlyPresented)
            return;

        TrackOnboarding("OnboardingAccountStart");
        Track("AccountScreenOpened");
        if (IsNewPlayer && Character.playerName == "")
            nameField.Focus();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("AccountScreenClosed");

    private void RefreshDisplay()
    {
        titleText.Text = Texts.Get(
            IsNewPlayer ? "Account/SetupTitle"
            : tabIdx == AppearanceTab ? "Account/AppearanceTitle"
            : "General/Hero"
        );
        levelLabel.Text = $"{Texts.Get("Account/Level")} {gameController.progressController.level.GetValue()}";
        closeButton.Active = levelButton.Active = tabs.Active = !IsNewPlayer;
        newPlayerNode.Active = IsNewPlayer;
        overviewNode.Active = tabIdx == OverviewTab;
        appearanceNode.Active = tabIdx != OverviewTab;
        if (IsNewPlayer)
            RefreshNewPlayerTexts();
        else
            tabs.Show(tabIdx);

        RefreshName();
        if (tabIdx == OverviewTab)
            RefreshOverview();
        else
            RefreshLook();
    }

    /// <summary>A new player can change the language while this screen waits underneath.</summary>
    private void RefreshNewPlayerTexts()
    {
        nameField.Placeholder = Texts.Get("Account/NamePlaceholder");
        languageButtonText.Text = StringUtil.GetCurrentLanguageName();
        loginButtonText.Text = Texts.Get("Onboarding/LoginToExistingAccount");
        tosAndPrivacyLabel.Active = tosButton.Active = BuildSettings.Current.HasTerms;
        tosAndPrivacyLabel.Text = Texts.Get("Account/TosAndPrivacy");
        tosLabel.Text = Texts.Get("Settings/TOSButton");
        privacyLabel.Text = Texts.Get("Onboarding/DataPrivacyPolicyButton");
    }

    private void RefreshOverview()
    {
        experienceBar.Fill = gameController.progressController.GetCurrentLevelProgress();
        experienceBarText.Text = AccountOverview.GetExperienceLine(gameController.progressController);
        statsColumn.Clear();
        foreach (var stat in new AccountOverview(gameController).GetStats())
            statsColumn.Add(AccountCell.For(stat));
        statsScroll.Offset = 0;
    }

    private void Track(string eventName) => gameController.analyticsController.Track(eventName);

    private void TrackOnboarding(string eventName)
    {
        if (IsNewPlayer)
            Track(eventName);
    }

    private void PlayClick(string? onboardingEvent = null)
    {
        gameController.sfxController.PlayClick();
        if (onboardingEvent != null)
            TrackOnboarding(onboardingEvent);
    }

    private void OnTabPressed(int index)
    {
        PlayClick();
        tabIdx = index;
        LoadLook();
        RefreshDisplay();
    }

    private void OnStatisticsButtonPressed()
    {
        PlayClick();
        gameController.navigationController.Present<StatisticsVC>();
    }

    private void OnSettingsButtonPressed()
    {
        PlayClick();
        gameController.navigationController.Present<SettingsVC>();
    }

    private void OnLanguageButtonPressed()
    {
        PlayClick("OnboardingAccountEditLanguage");
        gameController.navigationController.Present<LanguageVC>();
    }

    private void OnLoginButtonPressed()
    {
        PlayClick("OnboardingLoginStart");
        Track("AccountLoginButtonPressed");
        gameController.navigationController.Present<LoginScreenVC>();
    }

    private void OnTosPressed()
    {
        PlayClick("OnboardingAccountOpenTos");
        Track("AccountTosPressed");
        Links.Open(gameController, BuildSettings.Current.termsPage);
    }

    private void OnPrivacyPolicyPressed()
    {
        PlayClick("OnboardingAccountOpenPrivacyPolicy");
        Track("AccountPrivacyPolicyPressed");
        Links.OpenPrivacyPolicy(gameController);
    }
}
