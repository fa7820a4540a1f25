namespace Vornhollow.Game;

// How a purchase has ended is told by the screen that sells it, or else when the player next sees the map.
public partial class IAPController
{
    /// <summary>What follows a purchase unless a screen has words of its own for it.</summary>
    public void PresentResult(PurchaseNote purchase)
    {
        bool isTimedOffer = purchase.offer is Offer.Starter or Offer.LevelUp;
        if (purchase.hasFailed)
        {
            string term =
                purchase.sku == RedeemSku ? "Trading/ShopRedeemFailed"
                : purchase.offer == Offer.PremiumTrack ? "Quests/MonthlyPremiumFailed"
                : isTimedOffer || purchase.offer == Offer.Premium ? "Trading/SpecialOfferFailed"
                : "Trading/ShopPaymentFailed";
            string title = Texts.Get(purchase.wasCancelled ? "Trading/NothingBought" : "General/Oops");
            GeneralDialogVC.Tell(gameController, title, Texts.Get(term));
            return;
        }

        gameController.sfxController.PlayCollect();
        if (purchase.offer == Offer.PremiumTrack)
        {
            GeneralDialogVC.Tell(gameController, Texts.Get("General/Success"), Texts.Get("Quests/MonthlyPremiumSuccess"));
            return;
        }
        gameController.navigationController.Present<RewardsVC>(rewards =>
        {
            if (purchase.offer == Offer.ShopRow)
                rewards.CountTowardsPremiumOffer();
            rewards.Setup(
                Bundle.Of(purchase.contents),
                Texts.Get(isTimedOffer ? "Trading/SpecialOfferSuccess" : "Trading/ShopPaymentSuccess"),
                checkInventorySpace: false,
                alreadyGranted: true,
                exactItem: Promotions.GetDailyOfferItem(purchase.dailyOffer)
            );
        });
    }

    private void Report(PurchaseNote result)
    {
        unshownPurchases.Add(result);
        gameController.Save(async: true);
        ShowResult();
    }

    private void ShowResult()
    {
        if (unshownPurchases.Count == 0 || !IsGameReady || gameController.hudVC.simpleLoadingScreenVc.Active)
            return;
        var seller = gameController.navigationController.GetTopMostViewController() as IPurchaseScreen;
        if (unshownPurchases.Find(note => seller?.Sells(note) ?? gameController.IsMapUncovered) is not { } result)
            return;

        unshownPurchases.Remove(result);
        gameController.Save(async: true);
        if (seller != null)
            seller.OnPurchaseCompleted(!result.hasFailed, result);
        else
            PresentResult(result);
    }

    private void TellOfDeferral() =>
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get("Trading/DailyOfferPending"),
            Texts.Get("Trading/ShopPaymentDeferred"),
            SpritePath.Icon("sands-of-time", "gold", "goldDark")
        );
}
