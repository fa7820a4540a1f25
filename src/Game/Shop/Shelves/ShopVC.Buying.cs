namespace Vornhollow.Game;

// Paying: with gems or coins, in the store, with a video, or not at all.
public partial class ShopVC : IPurchaseScreen
{
    private bool ownsShopRewardClaim;

    public void OnBuyWithGemsButtonPressed(ShopCell cell) =>
        AskToPay(cell, Currency.DiamondsId, cell.bundle.priceObjectAmount, "ShopBoughtWithGems");

    public void OnBuyWithCoinsButtonPressed(ShopCell cell) =>
        AskToPay(cell, Currency.CoinsId, ShopPrices.GetCoinPrice(cell.bundle.priceObjectAmount), "ShopBoughtWithCoins");

    public void OnStoreButtonPressed(ShopCell cell)
    {
        switch (cell.Row.priceType)
        {
            case PriceType.IAP:
                OnBuyWithIAPPressed(cell);
                break;
            case PriceType.REFERRALS:
                Click();
                gameController.navigationController.Present<ReferralsVC>();
                break;
            case PriceType.SOCIAL_FOLLOW:
                Click();
                gameController.navigationController.Present<SocialFollowVC>();
                break;
            case PriceType.PROMOTE_GAME:
                Click("PromoteGameShopButtonPressed");
                gameController.navigationController.Present<PromoteGameVC>();
                break;
            case PriceType.OFFER_WALL:
                Track("ShopOfferwall" + StringUtil.Capitalize(cell.Row.tag), cell.Row.name);
                break;
        }
    }

    public void OnBuyWithIAPPressed(ShopCell cell)
    {
        if (gameController.iapController.IsPurchasing)
            return;
        Click();
        gameController.analyticsController.Track("ShopIAPStarted", AnalyticsParameterName.sku, cell.bundle.iapSku);
        gameController.iapController.Purchase(PurchaseNote.Of(Offer.ShopRow, cell.bundle.iapSku!, cell.bundle.bundleEntries));
    }

    public void OnBuyWithAdButtonPressed(ShopCell cell)
    {
        if (ownsShopRewardClaim || Ads.noAds)
            return;
        Click();
        if (Ads.rewardedVideoLoaded && Ads.TryBeginShopReward(cell.displayedShopRewardIndex))
            Ads.Run(ShowRewardBasedVideo(cell.displayedShopRewardIndex));
    }

    public void OnBuyFreeButtonPressed(ShopCell cell)
    {
        int index = cell.displayedShopRewardIndex;
        if (!Ads.noAds || !Ads.TryBeginShopReward(index) || !Ads.TryCompleteShopReward(index, out var granted))
            return;
        Track("ShopBoughtFree", cell.Row.name);
        PresentReward(granted, Texts.Get("Trading/ShopYourFreeReward"), alreadyGranted: true);
    }

    public bool Sells(PurchaseNote purchase) => purchase.offer is Offer.ShopRow or Offer.Daily;

    public void OnPurchaseCompleted(bool success, PurchaseNote purchase)
    {
        var analytics = gameController.analyticsController;
        if (purchase.offer == Offer.ShopRow)
            analytics.Track(success ? "ShopBoughtWithIAP" : "ShopIAPFailed", AnalyticsParameterName.gems, purchase.sku);
        if (purchase.offer == Offer.ShopRow && success)
        {
            bool isSale = gameController.liveEventsController.GetActiveStoreDiscountLiveEvent() != null;
            if (purchase.contents is [{ objectType: ObjectType.CURRENCY }, ..])
                analytics.Track(isSale ? "ShopLiveEventBought" : "ShopRegularBought");
            ReturnToCaller();
        }
        gameController.iapController.PresentResult(purchase);
    }

    public void GrantBundleContent(Bundle bundle, string message) => PresentReward(bundle, message, alreadyGranted: false);

    private void AskToPay(ShopCell cell, int currencyId, int cost, string analyticsEvent)
    {
        // The cell shows something else once the list has moved.
        var (row, bundle) = (cell.Row, cell.bundle);
        Click();
        gameController.navigationController.Present<RushDialogVC>(dialog =>
            dialog.Setup(
                Texts.Get("Trading/ShopConfirmPurchase"),
                Texts.Get("Trading/ShopPurchaseConfirm", cell.titleLabel.Text),
                cost,
                currencyId,
                Texts.Get("General/Yes"),
                Texts.Get("General/No"),
                OnAnswered,
                row.analyticsReason
            )
        );

        void OnAnswered(bool isPaid)
        {
            if (!isPaid)
                return;
            Track(analyticsEvent, row.name);
            ReturnToCaller();
            GrantBundleContent(bundle, StringUtil.Heading("Trading/ShopYouBought"));
        }
    }

    private IEnumerator<Wait> ShowRewardBasedVideo(int index)
    {
        try
        {
            ownsShopRewardClaim = true;
            Track("ShopRewardedVideoStarted", $"{index}");
            yield return Ads.Run(Ads.WatchVideo());
            if (!Ads.rewardedVideoRewarded)
            {
                Track("ShopRewardedVideoCanceled", $"{index}");
                GeneralDialogVC.ShowErrorDialog(Texts.Get("Trading/ShopVideoFailed"), gameController);
            }
            else if (Ads.TryCompleteShopReward(index, out var granted))
            {
                Track("ShopRewardedVideoFinished", $"{index}");
                PresentReward(granted, StringUtil.Heading("Trading/ShopYourReward"), alreadyGranted: true);
            }
        }
        finally
        {
            Ads.CancelShopReward();
            ownsShopRewardClaim = false;
        }
    }

    /// <summary>Whoever came for something that another screen needs goes back there with it.</summary>
    private void ReturnToCaller()
    {
        if (gameController.navigationController.GetStackCount() > 1)
            Close();
    }

    private void PresentReward(Bundle bundle, string message, bool alreadyGranted)
    {
        gameController.sfxController.PlayCollect();
        var rewards = RewardsVC.Create(gameController, bundle, message, checkInventorySpace: false, alreadyGranted);
        rewards.CountTowardsPremiumOffer();
        gameController.navigationController.PresentViewController(rewards);
    }

    private void Track(string analyticsEvent, string tag) =>
        gameController.analyticsController.Track(analyticsEvent, AnalyticsParameterName.tag, tag);
}
