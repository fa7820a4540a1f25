namespace Vornhollow.Game;

/// <summary>Videos that pay a reward, the consent they need, and whether the player has bought himself free of them.</summary>
public class AdController : Controller
{
    public const int ShopRewardCooldownSeconds = 1200,
        ShopRewardCount = 6;

    public bool noAds,
        hasAdConsent;

    /// <summary>How the last video ended. Both are false while it runs.</summary>
    public bool rewardedVideoCompleted,
        rewardedVideoRewarded;

    public long lastShopRewardedVideoAdShown;
    public int shopRewardIndex;

    public bool rewardedVideoLoaded => gameController.host.Videos.IsLoaded;
    public bool IsRewardedVideoShowing { get; private set; }

    public void LoadSaveGame(AdControllerSaveData? saveData)
    {
        lastShopRewardedVideoAdShown = Math.Max(0, saveData?.lastShopRewardedVideoAdShown ?? 0);
        shopRewardIndex = NormalizeShopRewardIndex(saveData?.shopRewardIndex ?? 0);
        noAds = saveData?.noAds ?? noAds;
    }

    public AdControllerSaveData GetSaveData() =>
        new()
        {
            lastShopRewardedVideoAdShown = lastShopRewardedVideoAdShown,
            shopRewardIndex = shopRewardIndex,
            noAds = noAds,
        };

    public static int NormalizeShopRewardIndex(int index) => Math.Max(0, index) % ShopRewardCount;

    public bool CanClaimShopReward() =>
        TimeUtil.HasServerTime(gameController)
        && (
            lastShopRewardedVideoAdShown == 0
            || TimeUtil.GetTimeSince(lastShopRewardedVideoAdShown, gameController) >= ShopRewardCooldownSeconds
        );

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
        (rewardedVideoCompleted, rewardedVideoRewarded) = (!rewardedVideoLoaded, false);
        if (rewardedVideoLoaded)
            Watch(ShowVideo());
    }

    /// <summary>
    /// Shows a video and waits behind the spinner until none is on screen. Then <see cref="rewardedVideoRewarded"/> tells.
    /// </summary>
    public IEnumerator<Wait> WatchVideo()
    {
        var spinner = gameController.hudVC.simpleLoadingScreenVc;
        try
        {
            spinner.Show();
            ShowRewardBasedVideo();
            yield return Wait.Until(() => rewardedVideoCompleted);
        }
        finally
        {
            spinner.Hide();
        }
    }

    private async Task AskForConsent(Action completed)
    {
        try
        {
            hasAdConsent = false;
            hasAdConsent = await gameController.host.Videos.AskForConsent();
        }
        finally
        {
            if (!IsDestroyed)
                completed();
        }
    }

    private async Task ShowVideo()
    {
        try
        {
            IsRewardedVideoShowing = true;
            rewardedVideoRewarded = await gameController.host.Videos.Show();
            gameController.analyticsController.Track("RewardedVideoCompleted");
        }
        finally
        {
            (IsRewardedVideoShowing, rewardedVideoCompleted) = (false, true);
        }
    }
}
