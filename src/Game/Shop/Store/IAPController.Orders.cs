namespace Vornhollow.Game;

// What the store reports. A paid order is granted, saved and only then confirmed, so the game may end at any point in between.
public partial class IAPController : IStoreListener
{
    private const int TransactionsRemembered = 200;

    /// <summary>Until then the store's reports wait.</summary>
    private bool IsGameReady => gameController.CanSave && !gameController.IsLoading && TimeUtil.HasServerTime(gameController);

    public void OnStoreConnected()
    {
        Log.Info("[IAPController] OnStoreConnected: PASS");
        FetchProducts();
    }

    public void OnStoreDisconnected(string message)
    {
        Log.Info($"[IAPController] OnStoreDisconnected message:{message}");
        if (awaited is not { } note)
            return;
        // The payment may have gone through all the same, so the note stays.
        EndWait(note);
        Report(note with { hasFailed = true });
    }

    public void OnProductsFetched(int count)
    {
        Log.Info($"[IAPController] OnProductsFetched: {count}");
        Store.FetchPurchases();
    }

    public void OnPurchasesFetchFailed(string message) => Log.Error($"[IAPController] OnPurchasesFetchFailed: {message}");

    public void OnPurchasesFetched(IReadOnlyList<StoreOrder> open, IReadOnlyList<string> owned) => WhenReady(() => Reconcile(open, owned));

    public void OnPurchasePending(StoreOrder order) => WhenReady(() => Fulfil(order));

    public void OnPurchaseDeferred(StoreOrder order) =>
        WhenReady(() =>
        {
            if (FindNote(order) is not { } note)
                return;
            EndWait(note);
            openPurchases[openPurchases.IndexOf(note)] = note with { isDeferred = true };
            if (note.offer == Offer.Daily)
                Promotions.MarkDailyOfferPaymentPending();
            gameController.Save(async: true);
            TellOfDeferral();
        });

    public void OnPurchaseFailed(StoreOrder order, PurchaseFailureReason reason) =>
        WhenReady(() =>
        {
            Log.Info($"[IAPController] OnPurchaseFailed: FAIL. Product: '{order.ProductId}', PurchaseFailureReason: {reason}");
            if (order.ProductId != null)
                gameController.analyticsController.Track(
                    "PurchaseFailed",
                    AnalyticsParameterName.sku,
                    order.ProductId,
                    AnalyticsParameterName.tag,
                    reason
                );
            if (FindNote(order) is { } note)
                Fail(note, wasCancelled: reason == PurchaseFailureReason.UserCancelled);
        });

    private void WhenReady(Action handle)
    {
        if (IsGameReady)
            handle();
        else
            Run(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.Until(() => IsGameReady);
            handle();
        }
    }

    /// <summary>A report that names neither purchase nor product can only mean the one that is waited for.</summary>
    private PurchaseNote? FindNote(StoreOrder order) =>
        order.Reference != null ? openPurchases.Find(note => note.reference == order.Reference)
        : order.ProductId == null || order.ProductId == awaited?.sku ? awaited
        : null;

    private void Fulfil(StoreOrder order)
    {
        var note = FindNote(order);
        if (order.ProductId is not { } sku || !skuIds.Contains(sku) || order.TransactionId == "" || !Store.IsPaid(order))
        {
            if (order.ProductId == null)
                Store.Confirm(order);
            else if (!grantedTransactions.Contains(order.TransactionId))
                Log.Info($"[IAPController] Ignoring an unregistered purchase: {order.ProductId}");
            if (note != null && note == awaited)
                Fail(note);
            return;
        }

        EndWait(note);
        if (
            !grantedTransactions.Contains(order.TransactionId)
            && !TryGrant(order, note?.sku == sku ? note : Offers.GetUsual(sku, gameController))
        )
            return;
        gameController.Save(async: false);
        if (!gameController.saveWriter.HasFailed)
            Store.Confirm(order);
        ShowResult();
    }

    private bool TryGrant(StoreOrder order, PurchaseNote note)
    {
        var result = note;
        if (note.offer == Offer.Daily)
        {
            if (!Promotions.FulfilDailyOffer(order.TransactionId, out var granted))
            {
                Log.Error($"[IAPController] The daily offer of {order.TransactionId} cannot be granted yet");
                Report(note with { hasFailed = true });
                return false;
            }
            result = granted == null ? null : note with { dailyOffer = granted, contents = granted.contents! };
            gameController.analyticsController.Track("DailyOfferPurchased", AnalyticsParameterName.sku, note.sku);
        }
        else if (note.offer == Offer.PremiumTrack)
            gameController.monthlyChallengesController.UnlockPremium();
        else
        {
            new BundleReward(gameController, Bundle.Of(note.contents)).GrantAll();
            Promotions.EndOffer(note.offer, note.offerExpireTime);
        }

        isPayingUser = true;
        grantedTransactions = [.. grantedTransactions.TakeLast(TransactionsRemembered), order.TransactionId];
        openPurchases.Remove(note);
        if (result != null)
            unshownPurchases.Add(result);
        gameController.analyticsController.Track("PurchaseCompleted", AnalyticsParameterName.sku, note.sku);
        return true;
    }

    private void Fail(PurchaseNote note, bool wasCancelled = false)
    {
        EndWait(note);
        openPurchases.Remove(note);
        if (note.offer == Offer.Daily)
            Promotions.CancelDailyOfferPurchase();
        Report(note with { hasFailed = true, wasCancelled = wasCancelled });
    }

    /// <summary>What the store does not know will never be paid.</summary>
    private void Reconcile(IReadOnlyList<StoreOrder> open, IReadOnlyList<string> owned)
    {
        // An order without its reference might belong to any note of its product.
        int forgotten = openPurchases.RemoveAll(note =>
            note != awaited && !open.Any(order => order.ProductId == note.sku && (order.Reference ?? note.reference) == note.reference)
        );
        bool restoresNoAds = owned.Contains(RemoveAdsSku) && !gameController.adController.noAds;
        gameController.adController.noAds |= restoresNoAds;
        if (forgotten > 0 || restoresNoAds)
            gameController.Save(async: true);

        if (open.Any(order => order.ProductId == PromotionsController.DailyOfferSku))
            Promotions.MarkDailyOfferPaymentPending();
        else if (awaited?.offer != Offer.Daily && Promotions.HasPendingDailyOffer)
            Promotions.CancelDailyOfferPurchase();
    }

    private void EndWait(PurchaseNote? note)
    {
        if (note == null || note != awaited)
            return;
        awaited = null;
        gameController.hudVC.simpleLoadingScreenVc.Hide(this);
    }
}
