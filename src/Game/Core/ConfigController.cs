namespace Vornhollow.Game;

/// <summary>
/// What the makers can turn without a new version: feature switches, boss tuning, notices. The values here hold until the first answer.
/// </summary>
public partial class ConfigController : Controller
{
    private const string DefaultLaunchTitle = "Service Update";
    private const string DefaultLaunchMessage =
        "Some features are temporarily unavailable due to a server issue. The issue is being worked on, and they'll be back very soon!";

    public static AdNetwork adNetwork = AdNetwork.IronSource;

    public bool launchDialogEnabled,
        launchDialogIsBlocking,
        ingameDialogEnabled;
    public string launchDialogTitle = "",
        launchDialogMessage = "",
        ingameDialogTitle = "",
        ingameDialogMessage = "";
    public string minAppVersion = "",
        minBossAppVersion = "",
        minDummyGPS = "";

    public float bossFightEnemyDamageMultiplier = 2,
        bossFightEnemyHealthMultiplier = .5f;
    public float bossFightRewardCoinsMultiplier = 4,
        bossFightRewardXpMultiplier = 3,
        bossFightRewardManaMultiplier = 4,
        bossFightRewardItems = 1;
    public int bossFightRewardCompanionMultiplier = 2,
        maxBt;
    public int bossFightCooldown = 180; // minutes
    public int interSaveMinuteDelay = 30; // least minutes between two copies to the cloud

    public bool featureLiveEventsEnabled = true,
        featureFriendsEnabled = true,
        featureSettlementsEnabled = true,
        featureWeatherEnabled = true;
    public bool featurePromotionEnabled = true,
        featurePromotionIconEnabled,
        featureGuildsEnabled = true,
        featureChatEnabled = true;
    public bool featureBossesEnabled = true,
        featurePvpEnemyEnabled = true,
        featureSpecialUsersEnabled = true,
        featureRegionTowersEnabled = true;
    public bool featureOfferCodesEnabled = true,
        featureExplorationPoints = true,
        featurePhotonEnabled = true,
        featureOfferwallEnabled = true;
    public bool experimentReviewAfterFirstBattleEnabled;

    public bool useOsmBackup,
        mapTilerClearCache,
        mapTilerIgnoreErrors,
        mapTilerDisabled;
    public bool mapTilerDisableBuildings,
        mapTilerDisableRoads,
        mapTilerDisableWater,
        mapTilerDisableLanduse;
    public string arcgisApiKey = "";

    /// <summary>
    /// Takes over the backend's title data. A switch that is missing or unreadable is off; such a number keeps its value.
    /// </summary>
    public void Apply(IReadOnlyDictionary<string, string> titleData)
    {
        var data = new TitleData(titleData);
        ApplyNotices(data);
        ApplyBossFights(data);
        ApplyFeatures(data);
        ApplyMap(data);
        interSaveMinuteDelay = data.Number(nameof(interSaveMinuteDelay), 15);
        experimentReviewAfterFirstBattleEnabled = data.Flag(nameof(experimentReviewAfterFirstBattleEnabled));
    }

    private void ApplyNotices(TitleData data)
    {
        launchDialogEnabled =
            data.Flag(nameof(launchDialogEnabled)) && data.Has(nameof(launchDialogTitle)) && data.Has(nameof(launchDialogMessage));
        launchDialogTitle = launchDialogEnabled ? data.Text(nameof(launchDialogTitle)) : DefaultLaunchTitle;
        launchDialogMessage = launchDialogEnabled ? data.Text(nameof(launchDialogMessage)) : DefaultLaunchMessage;
        launchDialogIsBlocking = launchDialogEnabled && data.Flag(nameof(launchDialogIsBlocking));

        ingameDialogEnabled =
            data.Flag(nameof(ingameDialogEnabled)) && data.Has(nameof(ingameDialogTitle)) && data.Has(nameof(ingameDialogMessage));
        if (ingameDialogEnabled)
            (ingameDialogTitle, ingameDialogMessage) = (data.Text(nameof(ingameDialogTitle)), data.Text(nameof(ingameDialogMessage)));

        minAppVersion = data.Text(nameof(minAppVersion));
        minBossAppVersion = data.Text(nameof(minBossAppVersion));
        minDummyGPS = data.Text(nameof(minDummyGPS));
    }

    /// <summary>Multipliers of the configuration come from outside and may be anything.</summary>
    public static float Sane(float multiplier) => float.IsNaN(multiplier) ? 0 : Math.Clamp(multiplier, 0, 100);

    private void ApplyBossFights(TitleData data)
    {
        bossFightEnemyDamageMultiplier = data.Number(nameof(bossFightEnemyDamageMultiplier), bossFightEnemyDamageMultiplier);
        bossFightEnemyHealthMultiplier = data.Number(nameof(bossFightEnemyHealthMultiplier), bossFightEnemyHealthMultiplier);
        bossFightRewardCoinsMultiplier = data.Number(nameof(bossFightRewardCoinsMultiplier), bossFightRewardCoinsMultiplier);
        bossFightRewardXpMultiplier = data.Number(nameof(bossFightRewardXpMultiplier), bossFightRewardXpMultiplier);
        bossFightRewardCompanionMultiplier = data.Number(nameof(bossFightRewardCompanionMultiplier), bossFightRewardCompanionMultiplier);
        bossFightRewardManaMultiplier = data.Number(nameof(bossFightRewardManaMultiplier), bossFightRewardManaMultiplier);
        bossFightRewardItems = data.Number(nameof(bossFightRewardItems), bossFightRewardItems);
        bossFightCooldown = data.Number(nameof(bossFightCooldown), bossFightCooldown);
        maxBt = data.Number(nameof(maxBt), maxBt);
    }

    private void ApplyFeatures(TitleData data)
    {
        bool hasFunctions = data.FlagIfReadable("platformAzureEnabled") != false;
        featureChatEnabled = hasFunctions;
        featureFriendsEnabled = hasFunctions && data.Flag(nameof(featureFriendsEnabled));
        featureGuildsEnabled = hasFunctions && data.Flag(nameof(featureGuildsEnabled));
        featureRegionTowersEnabled = hasFunctions && data.Flag(nameof(featureRegionTowersEnabled));

        featurePhotonEnabled = data.Flag(nameof(featurePhotonEnabled));
        featureLiveEventsEnabled = data.Flag(nameof(featureLiveEventsEnabled));
        featureSettlementsEnabled = data.Flag(nameof(featureSettlementsEnabled));
        featureWeatherEnabled = data.Flag(nameof(featureWeatherEnabled));
        featurePromotionEnabled = data.Flag(nameof(featurePromotionEnabled));
        featurePromotionIconEnabled = data.Flag(nameof(featurePromotionIconEnabled));
        featureOfferwallEnabled = data.Flag(nameof(featureOfferwallEnabled));
        featureBossesEnabled = data.Flag(nameof(featureBossesEnabled));
        featurePvpEnemyEnabled = data.Flag(nameof(featurePvpEnemyEnabled));
        featureSpecialUsersEnabled = data.Flag(nameof(featureSpecialUsersEnabled));
        featureOfferCodesEnabled = data.Flag(nameof(featureOfferCodesEnabled));
        featureExplorationPoints = data.Flag(nameof(featureExplorationPoints));
        gameController.stepsController.SetTrackingEnabled(featureExplorationPoints);
    }

    private void ApplyMap(TitleData data)
    {
        useOsmBackup = data.Flag(nameof(useOsmBackup));
        if (data.Has(nameof(useOsmBackup)) && data.FlagIfReadable(nameof(useOsmBackup)) == null)
            Log.Error("[ConfigService] Invalid useOsmBackup value. Falling back to Esri.");

        arcgisApiKey = data.Text("aKey");
        mapTilerClearCache = data.Flag(nameof(mapTilerClearCache));
        mapTilerIgnoreErrors = data.Flag(nameof(mapTilerIgnoreErrors));
        mapTilerDisabled = data.Flag(nameof(mapTilerDisabled));
        mapTilerDisableBuildings = data.Flag(nameof(mapTilerDisableBuildings));
        mapTilerDisableRoads = data.Flag(nameof(mapTilerDisableRoads));
        mapTilerDisableWater = data.Flag(nameof(mapTilerDisableWater));
        mapTilerDisableLanduse = data.Flag(nameof(mapTilerDisableLanduse));
    }
}

public enum AdNetwork
{
    None,
    IronSource,
    Admob,
}
