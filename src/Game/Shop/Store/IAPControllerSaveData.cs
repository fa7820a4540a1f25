namespace Vornhollow.Game;

/// <summary>Whether the player has ever paid in the store, and the purchases that are under way.</summary>
public class IAPControllerSaveData
{
    public bool isPayingUser;
    public List<string>? grantedTransactions;
    public List<PurchaseNote>? unshownPurchases;
    public List<PurchaseNote>? openPurchases;
}

/// <summary>What was on the screen when a purchase began: that is what its payment grants, whenever it comes.</summary>
public sealed record PurchaseNote
{
    /// <summary>The store hands it back with the order.</summary>
    public string reference = "";
    public string sku = "";
    public Offer offer;
    public List<BundleEntry> contents = [];

    /// <summary>Tells a timed offer from a later one of its kind.</summary>
    public long offerExpireTime;
    public DailyOfferSnapshot? dailyOffer;
    public bool isDeferred,
        hasFailed,
        wasCancelled;

    public static PurchaseNote Of(Offer offer, string sku, IEnumerable<BundleEntry> contents) =>
        new()
        {
            offer = offer,
            sku = sku,
            contents = [.. contents],
        };
}

/// <summary>Where a product was offered. Saves carry the numbers.</summary>
public enum Offer
{
    ShopRow,
    Daily,
    Starter,
    LevelUp,
    Premium,
    PremiumTrack,
}
