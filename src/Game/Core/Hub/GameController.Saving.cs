namespace Vornhollow.Game;

// Gathering the save, and what may take its place.
public partial class GameController
{
    public int gameStateVersion;
    public string lastSaveDate = "";
    public SaveWriter saveWriter = null!;

    /// <summary>Only a game that was loaded whole is written, and not after another save has taken its place.</summary>
    public bool CanSave { get; private set; }

    /// <param name="async">False when the save must be on the disk before anything else happens.</param>
    public void Save(bool async = true)
    {
        saveWriter.Want();
        if (!async)
            saveWriter.Finish();
    }

    /// <summary>Brings the small entries of the store to the disk without holding up the frame.</summary>
    public void FlushStore() => saveWriter.WantFlush();

    /// <summary>
    /// Starts anew with another save, or with none for an empty text. False, and the player is told, when the disk did not take it.
    /// </summary>
    /// <param name="retry">For a caller who has more to do afterwards than this.</param>
    public bool RestartWithSave(string json, Action? retry = null)
    {
        playfabController.ForgetOtherClouds();
        saveWriter.Finish();
        bool couldSave = CanSave;
        CanSave = false;
        try
        {
            SaveGameUtil.Replace(host.Store, json);
        }
        catch (IOException e)
        {
            CanSave = couldSave;
            hudVC.simpleLoadingScreenVc.HideForAll();
            saveWriter.TellFailure(e, retry ?? (() => RestartWithSave(json)));
            return false;
        }
        RestartGame(returnToDefaultMode: true);
        return true;
    }

    /// <summary>
    /// Begins a new game at the player's wish. It knows the invented friends of the old one; but once his account is deleted, nothing of
    /// it is kept but his gems.
    /// </summary>
    public void ResetGame(bool wasAccountDeleted)
    {
        int gems = walletController.GetBalance(Currency.DiamondsId);
        if (!RestartWithSave("", retry: () => ResetGame(wasAccountDeleted)))
            return;
        if (wasAccountDeleted)
        {
            resetMaintainInfo = new ResetMaintainInfo { gems = gems };
            host.Store.DeleteAll();
            analyticsController.DeleteNotes();
            screenshotScript.DeletePictures();
        }
        else
        {
            resetMaintainInfo = new ResetMaintainInfo { specialUsers = friendsController.specialUsers };
            SaveGameUtil.DeleteAll(host.Store);
            playfabController.IsNewHeroWanted = true;
            host.Store.Delete(SettlementsController.CacheKey);
        }
        FlushStore();
    }

    /// <summary>A new hero gets what a deleted account had beyond the gems that everybody begins with.</summary>
    public void TakeKeptGems()
    {
        const int StartingGems = 100,
            MostKeptGems = 10_000;
        if (resetMaintainInfo is { gems: > StartingGems } kept)
            walletController.Add(Currency.DiamondsId, Math.Min(kept.gems - StartingGems, MostKeptGems));
        resetMaintainInfo = null;
    }

    public GameControllerSaveData GetSaveData() =>
        new()
        {
            lastSaveDate = Scene.Clock.DeviceTime.ToLocalTime().ToString(NumUtil.Culture),
            gameStateVersion = gameStateVersion > 0 ? gameStateVersion : SaveGameData.GetMostRecentVersion(),
            linkedEmail = linkedEmail,
            discordInviteShown = discordInviteShown,
            unitSystemOverride = unitSystemOverride,
            appVersion = StringUtil.AppVersion,
            serverTime = Math.Max(lastServerTime, TimeUtil.GetServerUnixTime(this)),
        };

    /// <summary>The whole game in new objects, which another thread may read.</summary>
    public SaveGameData GatherSaveGame() =>
        new()
        {
            gameController = GetSaveData(),
            weatherController = weatherController.GetSaveData(),
            iapController = iapController.GetSaveData(),
            progressController = progressController.GetSaveData(),
            mapController = mapController.GetSaveData(),
            statsController = statsController.GetSaveData(),
            walletController = walletController.GetSaveData(),
            inventoryController = inventoryController.GetSaveData(),
            settingsController = settingsController.GetSaveData(),
            monthlyChallengesController = monthlyChallengesController.GetSaveData(),
            gnomeController = gnomeController.GetSaveData(),
            tutorialController = tutorialController.GetSaveData(),
            fortuneWheelController = fortuneWheelController.GetSaveData(),
            adController = adController.GetSaveData(),
            promotionsController = promotionsController.GetSaveData(),
            liveEventsController = liveEventsController.GetSaveData(),
            questController = questController.GetSaveData(),
            skillController = skillController.GetSaveData(),
            abilityController = abilityController.GetSaveData(),
            buildController = buildController.GetSaveData(),
            guildController = guildController.GetSaveData(),
            horseController = horseController.GetSaveData(),
            characterController = characterController.GetSaveData(),
            enemyCollectController = enemyCollectController.GetSaveData(),
            friendsController = friendsController.GetSaveData(),
            settlementsController = settlementsController.GetSaveData(),
            achievementsController = achievementsController.GetSaveData(),
            referralController = referralController.GetSaveData(),
            challengesController = challengesController.GetSaveData(),
            dailyRewardsController = dailyRewardsController.GetSaveData(),
            changelogController = changelogController.GetSaveData(),
            azureController = azureController.GetSaveData(),
            dailyStepsChallengeController = dailyStepsChallengeController.GetSaveData(),
            stepsController = stepsController.GetSaveData(),
            regionTowerController = regionTowerController.GetSaveData(),
            explorationController = explorationController.GetSaveData(),
        };
}
