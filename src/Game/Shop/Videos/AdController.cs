namespace Vornhollow.Game;

/// <summary>Videos that pay a reward, the consent they need, and whether the player has bought himself free of them.</summary>
public partial class AdController : Controller, IVideoListener
{
    private const double SecondsForReward = 2,
        SecondsForLoading = 3;

    public bool noAds,
        hasAdConsent;

    /// <summary>How the last video ended. Both are false while it runs.</summary>
    public bool rewardedVideoCompleted,
        rewardedVideoRewarded;

    private bool hasLoaded,
        restsMusic;

    /// <summary>From the first video that was loaded until one fails to: buttons do not flicker between two videos.</summary>
    public bool rewardedVideoLoaded => hasLoaded && HasNetwork;

    public bool IsRewardedVideoShowing => Videos.IsShowing;

    private static bool HasNetwork => ConfigController.adNetwork == AdNetwork.IronSource;
    private IVideoService Videos => gameController.host.Videos;

    public void LoadSaveGame(AdControllerSaveData? saveData)
    {
        lastShopRewardedVideoAdShown = Math.Max(0, saveData?.lastShopRewardedVideoAdShown ?? 0);
        shopRewardIndex = NormalizeShopRewardIndex(saveData?.shopRewardIndex ?? 0);
        noAds = saveData?.noAds ?? noAds;
        ShopRewardInProgress = false;
    }

    public AdControllerSaveData GetSaveData() =>
        new()
        {
            lastShopRewardedVideoAdShown = lastShopRewardedVideoAdShown,
            shopRewardIndex = shopRewardIndex,
            noAds = noAds,
        };

    /// <summary>Calls back however it ends: a failure counts as a refusal and stops nobody.</summary>
    public void StartConsentFlow(Action completed) => Watch(AskForConsent(completed));

    /// <summary>
    /// Wait for <see cref="rewardedVideoCompleted"/>: it comes whenever no video is on screen any more, also if there was none.
    /// </summary>
    public void ShowRewardBasedVideo()
    {
        if (IsRewardedVideoShowing)
            return;
        gameController.statsController.OnAdWatched();
        rewardedVideoRewarded = false;
        rewardedVideoCompleted = !HasNetwork || !Videos.IsReady;
        if (rewardedVideoCompleted)
        {
            LoadVideo();
            return;
        }

        if (gameController.host.IsDeveloper)
            gameController.analyticsController.Track("RewardedVideoShown");
        restsMusic = gameController.sfxController.bgLoopEnabled;
        gameController.sfxController.SetBgLoop(false);
        Videos.Show();
    }

    /// <summary>
    /// Shows a video and waits behind the spinner until it is over, however that comes. Then <see cref="rewardedVideoRewarded"/> tells.
    /// Run it and what follows here, not on a screen: a message that covers the screen meanwhile would end it there.
    /// </summary>
    public IEnumerator<Wait> WatchVideo()
    {
        var spinner = gameController.hudVC.simpleLoadingScreenVc;
        try
        {
            spinner.Show(this);
            // Right after a video the next is still loading.
            yield return UntilOrFor(() => Videos.IsReady || !rewardedVideoLoaded, SecondsForLoading);
            ShowRewardBasedVideo();
            yield return Wait.Until(() => !IsRewardedVideoShowing);
            yield return UntilOrFor(() => rewardedVideoRewarded, SecondsForReward);
        }
        finally
        {
            spinner.Hide(this);
        }
    }

    /// <summary>It also holds for the video that waits already.</summary>
    public void OnConsentChanged() => LoadVideo();

    public void OpenTestSuite()
    {
        if (HasNetwork)
            Videos.LaunchTestSuite();
    }

    public void OnVideoLoaded(string network)
    {
        hasLoaded = true;
        gameController.analyticsController.Track("RewardedVideoLoaded", AnalyticsParameterName.tag, network);
    }

    public void OnVideoLoadFailed()
    {
        hasLoaded = false;
        gameController.analyticsController.Track("RewardedVideoNotLoaded");
    }

    public void OnVideoDisplayFailed() => EndVideo();

    public void OnVideoClosed()
    {
        gameController.analyticsController.Track("RewardedVideoCompleted");
        EndVideo();
    }

    public void OnVideoRewarded() => rewardedVideoRewarded = true;

    protected override void OnFrame() => Videos.Advance(Scene.Clock.RealFrameSeconds, this);

    private Wait UntilOrFor(Func<bool> isTrue, double seconds)
    {
        double end = Scene.Clock.GameTime + seconds;
        return Wait.Until(() => isTrue() || Scene.Clock.GameTime >= end);
    }

    private async Task AskForConsent(Action completed)
    {
        try
        {
            hasAdConsent = false;
            var consent = await Videos.AskForConsent();
            hasAdConsent = consent is AdConsent.Given or AdConsent.NotRequired;
            Log.Info($"[AdController] a OnConsentFormCompleted: {consent}, hasAdConsent: {hasAdConsent}");
        }
        finally
        {
            if (!IsDestroyed)
            {
                hasLoaded = Videos.IsReady;
                LoadVideo();
                completed();
            }
        }
    }

    private void EndVideo()
    {
        rewardedVideoCompleted = true;
        if (restsMusic)
            gameController.sfxController.SetBgLoop(true);
        restsMusic = false;
        LoadVideo();
    }

    private void LoadVideo()
    {
        if (HasNetwork)
            Videos.Load(hasAdConsent && !gameController.settingsController.LimitAdsTracking());
    }
}
