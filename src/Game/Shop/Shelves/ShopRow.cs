using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>A row of shop.json: one thing on the shop's shelves.</summary>
public class ShopRow : ICheckedRow
{
    public const string DyePackTag = "DyePack";

    /// <summary>Names it in the analytics.</summary>
    public string name = "";
    public ShopSection section;

    /// <summary>Its role: "RemoveAds", "Storage", "Movement", the name of a pack. Empty for a plain amount of one currency.</summary>
    public string tag = "";
    public AnalyticsCurrencyReason analyticsReason;
    public PriceType priceType;

    /// <summary>None for bag space, whose price rises with what was bought before.</summary>
    public int gems;
    public string? iapSku;
    public List<BundleEntry> contents = [];

    /// <summary>The name of a thing. A pack of items has none and shows the items.</summary>
    public string picture = "";

    /// <summary>How much of its place the picture fills.</summary>
    public float pictureSize = 1;

    public static IReadOnlyList<ShopRow> All => field ??= Table.Load<ShopRow>("shop");

    /// <summary>Into the browser or the mail.</summary>
    public bool LeadsOut => priceType is PriceType.OFFER_WALL or PriceType.SOCIAL_FOLLOW or PriceType.PROMOTE_GAME;

    public bool IsStorage => tag.StartsWith("Storage", StringComparison.Ordinal);
    public bool IsRemoveAds => tag == "RemoveAds";
    public bool IsPack => contents is [{ objectType: ObjectType.ITEM }, ..];
    public bool IsTrackingTimePack => CurrencyId == Currency.TrackingTimeId;
    public bool IsSoldForCoins => priceType == PriceType.CURRENCY && CurrencyId != Currency.CoinsId;

    /// <summary>For a plain amount of one currency.</summary>
    public int? CurrencyId => contents is [{ objectType: ObjectType.CURRENCY } only] ? only.objectId : null;

    /// <summary>What it holds and costs just now: bag space gets dearer, and a discount event makes gem packs larger.</summary>
    public Bundle GetBundle(GameController gameController)
    {
        var bundle = Bundle.Of(contents);
        bundle.priceType = priceType;
        bundle.iapSku = iapSku;
        bundle.priceObjectId = Currency.DiamondsId;
        bundle.priceObjectAmount = IsStorage
            ? ShopPrices.GetStoragePrice(gameController.inventoryController.boughtInventoryCapacity, contents[0].objectAmount)
            : gems;
        if (CurrencyId == Currency.DiamondsId && gameController.liveEventsController.GetActiveStoreDiscountLiveEvent() is { } sale)
            bundle.bundleEntries[0] = BundleEntry.OfCurrency(
                Currency.DiamondsId,
                (int)MathF.Round(sale.storeDiscountMultiplier * contents[0].objectAmount)
            );
        return bundle;
    }

    public void Check(RowErrors errors)
    {
        bool isSold = priceType is PriceType.CURRENCY or PriceType.IAP;
        if (isSold && (contents.Count == 0 || contents.Exists(entry => entry.objectAmount < 1)))
            errors.Add($"{name} sells nothing");
        if (priceType == PriceType.CURRENCY && gems < 1 && !IsStorage)
            errors.Add($"{name} costs {gems} gems; the shop can only sell it for 1 or more");
        if (priceType == PriceType.IAP && !IAPController.skuIds.Contains(iapSku))
            errors.Add($"{name} names the product '{iapSku}', which the store does not have");
        if (picture != "" && !Things.Has(picture))
            errors.Add($"{name} shows '{picture}', but there is no such thing");
        if (IsPack && !Texts.Has($"Trading/Shop{tag}"))
            errors.Add($"{name} has no name: add Trading/Shop{tag} to English.json");
    }
}

/// <summary>In the order of the shop's tabs.</summary>
public enum ShopSection
{
    All,
    Packs,
    Companions,
    Coins,
    Gems,
    GemOffers,
    Health,
    Mana,
    Storage,
    Movement,
}
