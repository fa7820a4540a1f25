namespace Vornhollow.Game;

/// <summary>The twelve products that the store sells: their prices, and buying one.</summary>
public partial class IAPController : Controller
{
    public const string SkuPrefix = "com.tarnwick.vornhollow.",
        ExtraLargeGemsSku = SkuPrefix + "extralargegemspack",
        RemoveAdsSku = SkuPrefix + "removeads",
        PremiumRewardsSku = SkuPrefix + "premiumrewards",
        RedeemSku = "redeem";

    public static readonly IReadOnlyList<string> skuIds =
    [
        SkuPrefix + "smallgemspack",
        SkuPrefix + "mediumgemspack",
        SkuPrefix + "largegemspack",
        ExtraLargeGemsSku,
        SkuPrefix + "seriouslargegemspack",
        SkuPrefix + "extremelargegemspack",
        RemoveAdsSku,
        PromotionsController.levelUpPromotionSkuId,
        PromotionsController.startPromotionSkuId,
        PromotionsController.bigLevelUpPromotionSkuId,
        PremiumRewardsSku,
        PromotionsController.DailyOfferSku,
    ];

    public bool isPayingUser;

    // Notes are replaced, never changed: a worker may be writing them.
    private List<PurchaseNote> openPurchases = [],
        unshownPurchases = [];
    private List<string> grantedTransactions = [];

    /// <summary>The one that the player waits for behind the spinner.</summary>
    private PurchaseNote? awaited;

    public bool IsPurchasing => awaited != null;

    private IStore Store => gameController.host.AppStore;
    private PromotionsController Promotions => gameController.promotionsController;

    public void LoadSaveGame(IAPControllerSaveData? saveData)
    {
        isPayingUser = saveData?.isPayingUser ?? false;
        grantedTransactions = [.. saveData?.grantedTransactions ?? []];
        unshownPurchases = Sound(saveData?.unshownPurchases);
        openPurchases = Sound(saveData?.openPurchases);

        static List<PurchaseNote> Sound(List<PurchaseNote>? notes) =>
            notes?.FindAll(note => note is { contents: not null } && !note.contents.Contains(null!) && skuIds.Contains(note.sku)) ?? [];
    }

    public IAPControllerSaveData GetSaveData() =>
        new()
        {
            isPayingUser = isPayingUser,
            grantedTransactions = CopyOf(grantedTransactions),
            unshownPurchases = CopyOf(unshownPurchases),
            openPurchases = CopyOf(openPurchases),
        };

    public bool IsInitialized() => Store.IsConnected;

    public bool CanPurchaseProduct(string skuId) => FindProduct(skuId) is { IsAvailable: true };

    public string GetIAPPrice(string skuId) => FindProduct(skuId)?.Price ?? Texts.Get("Trading/ShopNotAvailable");

    /// <summary>
    /// Saves what the player is shown and hands over to the store, behind the spinner. An <see cref="IPurchaseScreen"/> hears the end.
    /// </summary>
    public void Purchase(PurchaseNote shown)
    {
        if (IsPurchasing)
            return;
        // Nobody shall pay twice for what can be had only once.
        bool isOnlyOnce = shown.offer != Offer.ShopRow || shown.sku == RemoveAdsSku;
        if (isOnlyOnce && openPurchases.Exists(open => open.isDeferred && IsSameOffer(open, shown)))
        {
            TellOfDeferral();
            return;
        }

        var note = shown with { reference = Guid.NewGuid().ToString("N") };
        if (IsInitialized() && skuIds.Contains(note.sku))
            gameController.analyticsController.Track("PurchaseStarted", AnalyticsParameterName.sku, note.sku);
        if (!CanPurchaseProduct(note.sku))
        {
            Fail(note);
            return;
        }

        openPurchases.Add(awaited = note);
        gameController.Save(async: false);
        gameController.hudVC.simpleLoadingScreenVc.Show(this);
        Store.Purchase(note.sku, note.reference);
    }

    /// <summary>This store has no codes.</summary>
    public void StartRedeemOfferCode()
    {
        if (IsInitialized())
            return;
        Log.Error("[RedeemOfferCode] Not initialized.");
        Fail(new PurchaseNote { sku = RedeemSku });
    }

    public void RetryPendingDailyOffer()
    {
        if (IsInitialized() && !IsPurchasing && Promotions.HasPendingDailyOffer)
            Store.FetchPurchases();
    }

    protected override void OnStart()
    {
        Log.Info(IsInitialized() ? "[IAPController] IAP already initialized" : "[IAPController] IAP InitializePurchasing Connect");
        if (IsInitialized())
            FetchProducts();
        else
            Store.Connect();
    }

    protected override void OnFrame()
    {
        Store.Advance(Scene.Clock.RealFrameSeconds, this);
        ShowResult();
    }

    private static List<T>? CopyOf<T>(List<T> list) => list.Count > 0 ? [.. list] : null;

    private static bool IsSameOffer(PurchaseNote one, PurchaseNote other) =>
        (one.offer, one.sku, one.offerExpireTime) == (other.offer, other.sku, other.offerExpireTime);

    private StoreProduct? FindProduct(string skuId) => IsInitialized() && skuIds.Contains(skuId) ? Store.GetProduct(skuId) : null;

    private void FetchProducts()
    {
        Log.Info($"[IAPController] IAP FetchProducts with num products {skuIds.Count}");
        Store.FetchProducts([.. skuIds.Select(id => new ProductDefinition(id, id != RemoveAdsSku))]);
    }
}
