namespace Vornhollow.Game;

// Reading the save and handing it out, as one step that succeeds or leaves the stored text alone.
public partial class GameController
{
    private const string VersionWithLongLevels = "1.0.0";

    private static readonly Version firstWithWeaponsForLater = new(1, 2),
        firstWithLastingArrow = new(1, 2, 2);

    /// <summary>Why the save could not be loaded.</summary>
    public Exception? LoadFailure { get; private set; }

    /// <summary>False when the save is damaged or from a newer version; the player has been told then.</summary>
    public bool Load()
    {
        var store = host.Store;
        try
        {
            string json = SaveGameUtil.GetLocalSavegame(store);
            var save = json == "" ? new SaveGameData() : SaveGameData.FromJson(json);
            if (save.gameController?.gameStateVersion > SaveGameData.GetMostRecentVersion())
            {
                AskForUpdate(Texts.Get("Hud/SaveNotCompatibleDescription"), () => RestartGame());
                return false;
            }

            bool wasMigrated = save.CheckForMigration(this);
            HandOut(save);
            if (save.gameController is { } own)
                CatchUpFrom(own.appVersion);
            if (host.IsForShow)
                SkipIntroduction();
            if (DEMO_MODE && json == "")
                LoadDemoValues();
            ShowLoadedGame();
            if (json == "")
                friendsController.specialUsers = resetMaintainInfo?.specialUsers ?? [];
            else
            {
                SaveGameUtil.KeepAsGood(store, wasMigrated);
                playfabController.latestSaveGame = json;
            }
        }
        catch (Exception e) when (SaveGameUtil.HasLocalSavegame(store)) // a wrong value may break any controller in any way
        {
            Log.Error($"[GameController] The save cannot be loaded: {(e is InvalidDataException ? e.Message : e)}");
            LoadFailure = e;
            SaveGameUtil.KeepAsDamaged(store);
            FlushStore();
            navigationController.Present<DamagedSaveVC>();
            return false;
        }

        return CanSave = true;
    }

    public void LoadSaveGame(GameControllerSaveData? data)
    {
        data ??= new();
        gameStateVersion = data.gameStateVersion;
        lastSaveDate = data.lastSaveDate ?? "";
        linkedEmail = data.linkedEmail ?? "";
        discordInviteShown = data.discordInviteShown;
        unitSystemOverride = data.unitSystemOverride;
        lastServerTime = data.serverTime;
    }

    /// <summary>What has changed for heroes since the version that saved this one.</summary>
    private void CatchUpFrom(string? version)
    {
        // The first versions did not write theirs.
        var saved = Version.TryParse(version, out var known) ? known : new Version();
        if (saved < firstWithLastingArrow)
            questController.TrackStartedStoryStep();
        if (saved >= firstWithWeaponsForLater)
            return;
        inventoryController.AddWeaponsForLater();
        if (changelogController.lastSeenChangelog == VersionWithLongLevels)
            progressController.ShortenLevel();
    }

    /// <summary>Leads to the newer version, where there is a page for it.</summary>
    public static void OpenStorePage()
    {
        if (BuildSettings.Current.HasStore)
            Current.host.Apps.Open(BuildSettings.Current.storePage);
    }

    /// <summary>This version can do nothing but wait for the newer one.</summary>
    public void AskForUpdate(string why, Action again) =>
        GeneralDialogVC.Tell(
            this,
            Texts.Get("General/Oops"),
            why,
            then: () =>
            {
                OpenStorePage();
                again();
            },
            button: Texts.Get(BuildSettings.Current.HasStore ? "Hud/SaveNotCompatibleOpenStore" : "General/Retry")
        );

    /// <summary>The order is behaviour: each may count on those before it.</summary>
    private void HandOut(SaveGameData save)
    {
        LoadSaveGame(save.gameController);
        iapController.LoadSaveGame(save.iapController);
        progressController.LoadSaveGame(save.progressController);
        regionTowerController.LoadSaveGame(save.regionTowerController);
        mapController.LoadSaveGame(save.mapController);
        questController.LoadSaveGame(save.questController);
        walletController.LoadSaveGame(save.walletController);
        inventoryController.LoadSaveGame(save.inventoryController);
        settingsController.LoadSaveGame(save.settingsController);
        monthlyChallengesController.LoadSaveGame(save.monthlyChallengesController);
        gnomeController.LoadSaveGame(save.gnomeController);
        tutorialController.LoadSaveGame(save.tutorialController);
        adController.LoadSaveGame(save.adController);
        fortuneWheelController.LoadSaveGame(save.fortuneWheelController);
        promotionsController.LoadSaveGame(save.promotionsController);
        liveEventsController.LoadSaveGame(save.liveEventsController);
        skillController.LoadSaveGame(save.skillController);
        abilityController.LoadSaveGame(save.abilityController);
        buildController.LoadSaveGame(save.buildController);
        guildController.LoadSaveGame(save.guildController);
        horseController.LoadSaveGame(save.horseController);
        characterController.LoadSaveGame(save.characterController);
        enemyCollectController.LoadSaveGame(save.enemyCollectController);
        friendsController.LoadSaveGame(save.friendsController);
        settlementsController.LoadSaveGame(save.settlementsController);
        statsController.LoadSaveGame(save.statsController);
        achievementsController.LoadSaveGame(save.achievementsController);
        referralController.LoadSaveGame(save.referralController);
        weatherController.LoadSaveGame(save.weatherController);
        challengesController.LoadSaveGame(save.challengesController);
        dailyRewardsController.LoadSaveGame(save.dailyRewardsController);
        changelogController.LoadSaveGame(save.changelogController);
        azureController.LoadSaveGame(save.azureController);
        dailyStepsChallengeController.LoadSaveGame(save.dailyStepsChallengeController);
        stepsController.LoadSaveGame(save.stepsController);
        stepsController.SetTrackingEnabled(configController.featureExplorationPoints);
        explorationController.LoadSaveGame(save.explorationController);
    }

    private void ShowLoadedGame()
    {
        hudVC.OnCurrencyUpdated(null, 0);
        hudVC.OnExperienceUpdated(0);
        hudVC.OnSkillPointsUpdated();
        hudVC.OnAbilityPointsUpdated();
        mapController.UpdatePlayerModel();
        mapController.UpdateCompanionModel();
        mapController.SwitchWorld(mapController.darkTheme, refreshTiles: false);
    }
}
