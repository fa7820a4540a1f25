namespace Vornhollow.Game;

/// <summary>Things that are granted together, and how they are paid for if they are sold.</summary>
public class Bundle
{
    public int id;
    public List<BundleEntry> bundleEntries = [];
    public PriceType priceType;
    public int priceObjectId,
        priceObjectAmount;
    public string? iapSku;

    public static Bundle Of(params IEnumerable<BundleEntry> entries) => new() { bundleEntries = [.. entries] };
}

public enum PriceType
{
    CURRENCY,
    IAP,
    REWARDED_VIDEO,
    OFFER_WALL,
    REFERRALS,
    SOCIAL_FOLLOW,
    PROMOTE_GAME,
}
