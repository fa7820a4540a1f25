namespace Vornhollow.Game;

/// <summary>The twelve products that are sold for real money: their prices, and buying one.</summary>
public class IAPController : Controller
{
    public const string SkuPrefix = "com.tarnwick.vornhollow.",
        PremiumRewardsSku = SkuPrefix + "premiumrewards";

    public static readonly IReadOnlyList<string> skuIds =
    [
        .. new[]
        {
            "smallgemspack",
            "mediumgemspack",
            "largegemspack",
            "extralargegemspack",
            "seriouslargegemspack",
            "extremelargegemspack",
            "removeads",
            "levelupoffer",
            "basicspecialoffer",
            "bigspecialoffer",
            "premiumrewards",
            "dailyoffer",
        }.Select(name => SkuPrefix + name),
    ];

    public bool isPayingUser;

    public void LoadSaveGame(IAPControllerSaveData? saveData) => isPayingUser = saveData?.isPayingUser ?? false;

    public IAPControllerSaveData GetSaveData() => new() { isPayingUser = isPayingUser };

    public bool CanPurchaseProduct(string skuId) => PriceOf(skuId) != null;

    public string GetIAPPrice(string skuId) => PriceOf(skuId) ?? Texts.Get("Trading/ShopNotAvailable");

    /// <param name="completed">Hears whether it was paid, however it ends.</param>
    public void Purchase(string skuId, Action<bool> completed)
    {
        if (CanPurchaseProduct(skuId))
            Watch(Buy(skuId, completed));
        else
            completed(false);
    }

    private string? PriceOf(string skuId) => skuIds.Contains(skuId) ? gameController.host.AppStore.GetPrice(skuId) : null;

    private async Task Buy(string skuId, Action<bool> completed)
    {
        bool isPaid = false;
        try
        {
            gameController.analyticsController.Track("PurchaseStarted", AnalyticsParameterName.sku, skuId);
            isPaid = await gameController.host.AppStore.Purchase(skuId);
        }
        finally
        {
            isPayingUser |= isPaid;
            gameController.analyticsController.Track(isPaid ? "PurchaseCompleted" : "PurchaseFailed", AnalyticsParameterName.sku, skuId);
            completed(isPaid);
        }
    }
}
