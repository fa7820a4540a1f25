using Vornhollow.WorldMap;

namespace Vornhollow.Game;

// The steps that find the player and wait for the land around him.
public partial class LoadingScreenVC
{
    private const string FirstLocationKey = "FirstLocationReceived";
    private const int SecondsToFindPlayer = 9;

    private bool explainsLocation,
        isCountingTiles;

    private bool IsFirstLocation => gameController.host.Store.GetNumber(FirstLocationKey) == 0;

    private void FindPlace()
    {
        gameController.dailyRewardsController.UpdateDailyReward();
        gameController.azureController.RefreshPlayerProfile(forceUpdate: true);
        gameController.settingsController.CheckForRedeemableCoupons();
        gameController.achievementsController.Initialize();
        if (GameController.loadMode != GameController.LoadMode.Default)
        {
            Travel();
            return;
        }

        Show(.25f, "Loading/StatusWaitingForGPS");
        isWaitingForPlayer = true;
        // Half of all new players get the explanation, to learn whether it helps.
        explainsLocation = IsFirstLocation && !gameController.host.Phone.HasPlace && RandomUtil.Next(2) == 0;
        TrackFirstLocation(explainsLocation ? "OnboardingLocationStartWithPopup" : "OnboardingLocationStartWithoutPopup");
        if (!explainsLocation)
            EnableLocation();
        else
            GeneralDialogVC.Tell(
                gameController,
                Texts.Get("Loading/LocationAccessTitle"),
                StringUtil.ReplaceTags(
                    Texts.Get(gameController.host.HasInventedStreets ? "Loading/LocationAccessInvented" : "Loading/LocationAccessSubtitle")
                ),
                then: EnableLocation,
                icon: MapIcon,
                button: Texts.Get("Loading/LocationAccessButton")
            );
    }

    private static string MapIcon => SpritePath.Icon("treasure-map", "gold", "goldDark");

    private void Travel()
    {
        if (GameController.loadMode == GameController.LoadMode.Portal && GameController.loadBuilding is { } tower)
            GameController.loadBuilding = gameController.buildController.GetTower(tower);
        gameController.locationManager.useLocationServices = false;
        SwitchMapOn();
        gameController.locationManager.SetOrigin(GameController.loadLocation);
        Show(.25f, "Loading/StatusTraveling");
        Run(WaitForLand());
    }

    private void EnableLocation() =>
        gameController.locationManager.RequestPermission(() =>
        {
            isWaitingForPlayer = false;
            gameController.weatherController.StartUpdates();
            SwitchMapOn();
            Run(WaitForLocation());
        });

    private void SwitchMapOn() =>
        gameController.mapController.Node.Active = gameController.locationManager.Node.Active = gameController.mapNode.Active = true;

    private IEnumerator<Wait> WaitForLocation()
    {
        var service = gameController.host.Location;
        service.Start(gameController.settingsController.GetGPSAccuracy());
        for (double end = Now + SecondsToFindPlayer; service is not { IsEnabledByUser: true, Status: LocationStatus.Running }; )
        {
            if (Now > end)
            {
                TrackFirstLocation(explainsLocation ? "OnboardingLocationWithPopupError" : "OnboardingLocationWithoutPopupError");
                GeneralDialogVC.Tell(
                    gameController,
                    Texts.Get("Loading/LocationUnavailableTitle"),
                    Texts.Get("Loading/LocationUnavailableSubtitle"),
                    then: EnableLocation,
                    icon: MapIcon,
                    button: Texts.Get("General/Retry")
                );
                yield break;
            }
            yield return Wait.Frame;
        }

        TrackFirstLocation(explainsLocation ? "OnboardingLocationWithPopupFinished" : "OnboardingLocationWithoutPopupFinished");
        gameController.nativePluginController.InitializeAfterFirstLocationReceived();
        gameController.host.Store.Set(FirstLocationKey, 1);
        gameController.FlushStore();
        Show(.25f, "Loading/StatusLoadingMap");
        Run(WaitForLand());
    }

    private IEnumerator<Wait> WaitForLand()
    {
        var map = gameController.mapController;
        isCountingTiles = true;
        while (true)
        {
            var tiles = map.goMap.tiles;
            if (tiles.Any(tile => tile.Status == TileStatus.Error))
            {
                OfferMapAgain();
                yield break;
            }
            int done = tiles.Count(tile => tile.Status == TileStatus.Done);
            if (done > 0)
                Show(.25f + .6f * done / tiles.Count);
            if (done > 0 && done == tiles.Count)
                break;
            yield return Wait.Frame;
        }

        gameController.host.FailedMapLoads = 0;
        Show(.85f, "Loading/StatusPopulatingMap");
        yield return Wait.Until(() => everythingReady && map.activeTiles.TrueForAll(tile => tile.spawnedAllPois));
        Run(SlideOut());
    }

    /// <summary>A journey whose land does not come ends at home: trying it again and again would trap the player.</summary>
    private void OfferMapAgain()
    {
        var dialog = GeneralDialogVC.Present(
            gameController,
            Texts.Get("Loading/ErrorFailedMapLoadTitle"),
            Texts.Get("Loading/ErrorFailedMapLoad"),
            Texts.Get("General/Retry"),
            Texts.Get("Loading/ClearCacheButton"),
            keepsCache =>
            {
                if (!keepsCache)
                    gameController.mapController.goMap.ClearCache();
                gameController.RestartGame(returnToDefaultMode: true);
            },
            MapIcon
        );
        // The land at home may be damaged for good.
        if (GameController.loadMode == GameController.LoadMode.Default && gameController.host.FailedMapLoads++ > 0)
            dialog.OfferOtherWay(Texts.Get("Loading/ChooseAnotherPlace"), () => StartPlaceVC.AskToMove(gameController));
    }

    private void TrackFirstLocation(string eventName)
    {
        if (IsFirstLocation)
            gameController.analyticsController.Track(eventName);
    }
}
