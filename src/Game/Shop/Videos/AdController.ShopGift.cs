namespace Vornhollow.Game;

// The shop's gift for a video: two gems and one of six things in turn, every twenty minutes.
public partial class AdController
{
    public const int ShopRewardCooldownSeconds = 1200,
        ShopRewardCount = 6;

    public long lastShopRewardedVideoAdShown;
    public int shopRewardIndex;

    public bool ShopRewardInProgress { get; private set; }

    /// <summary>Whether there is a way to the gift at all.</summary>
    public bool OffersShopReward => noAds || rewardedVideoLoaded;

    public long SecondsUntilShopReward =>
        lastShopRewardedVideoAdShown == 0
            ? 0
            : Math.Max(0, ShopRewardCooldownSeconds - TimeUtil.GetTimeSince(lastShopRewardedVideoAdShown, gameController));

    public static int NormalizeShopRewardIndex(int index) => Math.Max(0, index) % ShopRewardCount;

    public bool CanClaimShopReward() => !ShopRewardInProgress && TimeUtil.HasServerTime(gameController) && SecondsUntilShopReward == 0;

    public Bundle GetShopRewardBundle() =>
        new()
        {
            priceType = PriceType.REWARDED_VIDEO,
            bundleEntries =
            [
                BundleEntry.OfCurrency(Currency.DiamondsId, 2),
                shopRewardIndex switch
                {
                    1 => BundleEntry.OfCurrency(Currency.EnergyId, 100),
                    2 => BundleEntry.OfCurrency(Currency.CompanionEssenceId, 1),
                    3 => BundleEntry.Of(ObjectType.STORAGE, 0, 1),
                    4 => BundleEntry.OfCurrency(Currency.MovementId, 75),
                    5 => BundleEntry.OfCurrency(Currency.TrackingTimeId, 60),
                    _ => BundleEntry.OfCurrency(Currency.TrainingPointsId, 50),
                },
            ],
        };

    /// <param name="expectedIndex">The gift that the player sees.</param>
    public bool TryBeginShopReward(int expectedIndex)
    {
        if (expectedIndex != shopRewardIndex || !CanClaimShopReward())
            return false;
        return ShopRewardInProgress = true;
    }

    public void CancelShopReward() => ShopRewardInProgress = false;

    public bool TryCompleteShopReward(int expectedIndex, out Bundle granted)
    {
        granted = new Bundle();
        if (!ShopRewardInProgress || expectedIndex != shopRewardIndex)
            return false;
        ShopRewardInProgress = false;
        if (!TimeUtil.HasServerTime(gameController))
            return false;

        granted = GetShopRewardBundle();
        lastShopRewardedVideoAdShown = TimeUtil.GetServerUnixTime(gameController);
        shopRewardIndex = NormalizeShopRewardIndex(shopRewardIndex + 1);
        new BundleReward(gameController, granted).GrantAll();
        gameController.Save(async: false);
        return true;
    }
}
