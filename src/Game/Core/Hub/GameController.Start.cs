/*
 * Takes the scene from its creation to a running game. OnCreate puts most controllers to sleep and
 * lays the loading screen over the hub; OnStart calls ContinueToGame at once or puts the privacy
 * screen before it. ContinueToGame wakes the controllers, loads the save into them and begins the
 * loading screen, whose end is handled by OnLoadingScreenWillClose and OnLoadingScreenClosed.
 * LoadingScreen is the state they share: it is set in OnCreate and emptied in
 * OnLoadingScreenClosed, so ContinueToGame has to run between the two.
 */
namespace Vornhollow.Game;

// From the first frame to play: the question about privacy, waking the controllers, the loading screen, what follows it.
public partial class GameController
{
    /// <summary>A new player sees the picture before he is asked anything.</summary>
    private const double SecondsOfTitle = 1.8;

    /// <summary>None once it has slid away.</summary>
    public LoadingScreenVC? LoadingScreen { get; private set; }

    public bool IsLoading => LoadingScreen != null;

    /// <summary>
    /// Children without a controller drop out, as OfType passes over null. The map and battle nodes
    /// are excepted by hand, so neither the waking nor the switching off below touches them.
    /// </summary>
    private IEnumerable<Controller> Controllers =>
        Node.Children.Except([mapNode, battleNode]).Select(node => node.Get<Controller>()).OfType<Controller>();

    /// <summary>They are needed before there is a game, and when there is none to load.</summary>
    private Controller[] AlwaysAwake =>
        [
            navigationController,
            sfxController,
            playfabController,
            azureController,
            adController,
            iapController,
            nativePluginController,
            saveWriter,
        ];

    /// <summary>The order is behaviour: each may count on those before it when it wakes.</summary>
    private Controller[] WakingOrder =>
        [
            analyticsController,
            walletController,
            inventoryController,
            settingsController,
            skillController,
            abilityController,
            progressController,
            statsController,
            monthlyChallengesController,
            gnomeController,
            tutorialController,
            fortuneWheelController,
            promotionsController,
            localPushNotificationsController,
            liveEventsController,
            enemyController,
            guildController,
            characterController,
            horseController,
            enemyCollectController,
            friendsController,
            settlementsController,
            challengesController,
            dailyRewardsController,
        ];

    protected override void OnCreate()
    {
        SwitchControllersOff();
        LoadingScreen = hudVC.ShowLoadingScreen();
    }

    protected override void OnStart()
    {
        // With a save on the disk, neither the pause for the title nor the question about privacy
        // comes first.
        if (SaveGameUtil.HasLocalSavegame(host.Store))
        {
            ContinueToGame();
            return;
        }

        analyticsController.TrackOnboardingStart();
        sfxController.StartBgLoop(sfxController.upperLoop);
        sfxController.SetBgLoop(true);
        if (settingsController.HasPrivacyChoice || host.StartsWithoutMap || host.IsForShow)
            ContinueToGame();
        else
            After(SecondsOfTitle, () => navigationController.Present<PrivacyScreen>());
    }

    /// <summary>Wakes the controllers, loads the save into them and lets the loading screen do its work.</summary>
    public void ContinueToGame()
    {
        // The map and the location wait for the loading screen.
        foreach (var controller in Controllers.Except([.. WakingOrder, mapController, locationManager]).Concat(WakingOrder))
            controller.Node.Active = true;

        // By now everything but the map and the location is awake, controllers outside WakingOrder
        // first. When Load returns false, only AlwaysAwake stays on and the loading screen is not
        // begun, so IsLoading remains true.
        if (!Load())
        {
            SwitchControllersOff();
            return;
        }
        // ShowLoadingScreen hid it in OnCreate; it comes back underneath while the loading screen
        // is still there.
        hudVC.defaultHudNode.Active = true;
        StartMapMusic();
        playfabController.EnableAutoSave();
        LoadingScreen!.Begin();
    }

    public void OnLoadingScreenWillClose()
    {
        if (!characterController.wasCharacterSetup)
            mapController.orbitCamera.StartIntro();
    }

    public void OnLoadingScreenClosed()
    {
        LoadingScreen = null;
        if (host.StartsWithoutMap)
            return;

        challengesController.Initialize();
        if (host.IsForShow)
            return;
        if (characterController.wasCharacterSetup)
        {
            // Returning from here skips all that follows, from the welcome tutorial and the
            // notifications to the error dialogs, and not just the other popups.
            if (
                loadMode == LoadMode.Default
                && !isSaveInQuestion
                && BuildSettings.Current.showCelebrationPopup
                && !changelogController.wasCelebrationGiftGiven
            )
            {
                navigationController.Present<CelebrationBonusVC>();
                return;
            }
            // After travelling, as with LoadMode.Portal, no popup greets the player, but the
            // tutorial and the notifications are still seen to.
            if (loadMode == LoadMode.Default)
                PresentPopupAfterLoading();
            tutorialController.TriggerId(TutorialId.Welcome); // for whoever left the game before he had read it
            localPushNotificationsController.Initialize();
            pushNotificationsController.Initialize();
        }
        else
            changelogController.MarkCurrentAppVersionAsSeen();

        if (loadMode == LoadMode.Settlement)
            tutorialController.TriggerId(TutorialId.SettlementIntroduction);
        TellOfRefusedMapSetting();
        if (configController.ingameDialogEnabled)
            GeneralDialogVC.ShowErrorDialog(configController.ingameDialogTitle, configController.ingameDialogMessage, this);
    }

    private void TellOfRefusedMapSetting()
    {
        if (host.RefusedMapSetting is not { } reason)
            return;
        // Emptied before the dialog opens, so the same refusal is not told again when the next
        // loading screen closes.
        host.RefusedMapSetting = null;
        GeneralDialogVC.ShowErrorDialog($"{Texts.Get("Loading/MapSettingRefused")}\n<size=70%>{Texts.Quote(reason)}</size>", this);
    }

    /// <summary>At most one: the first that applies.</summary>
    private void PresentPopupAfterLoading()
    {
        if (isSaveInQuestion)
            return;
        // The order decides what waits: while today's reward is unclaimed, an unseen changelog is
        // not marked as seen, so a later start can still show it.
        if (!dailyRewardsController.currentDayClaimed)
            navigationController.Present<DailyRewardsVC>();
        else if (changelogController.HasUnseenAutoChangelogForCurrentAppVersion())
        {
            changelogController.MarkCurrentAppVersionAsSeen();
            navigationController.Present<ChangelogVC>();
        }
        else if (!discordInviteShown && BuildSettings.Current.HasCommunity)
        {
            // Noted and saved before the invitation opens, so it does not matter how the player
            // leaves it.
            discordInviteShown = true;
            Save(async: true);
            navigationController.Present<DiscordInviteVC>();
        }
    }

    private void SwitchControllersOff()
    {
        // Runs at creation, and again after a failed Load to undo the waking.
        foreach (var controller in Controllers.Except(AlwaysAwake))
            controller.Node.Active = false;
    }
}
