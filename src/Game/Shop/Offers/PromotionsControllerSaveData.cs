namespace Vornhollow.Game;

/// <summary>The running offers and the claimed share bonuses between sessions.</summary>
public class PromotionsControllerSaveData
{
    public DailyOfferSaveData? dailyOffer;
    public long levelUpPromotionExpireTime;
    public int levelUpPromotionLevel;
    public int levelUpPromotionItemId = -1;
    public int levelUpPromotionItemLevel;
    public long levelUpPromotionItemExpireTime;
    public long startPromotionExpireTime;
    public long premiumPromotionExpireTime;
    public int numPremiumPromotionTriggered;
    public int regularAdsShown;
    public bool hideCrossPromo0;
    public List<long>? latestBonusShares;
    public long latestSettlementShare;
    public long latestArModeShare;
}

/// <summary>Today's offer, the one being paid for, and what was bought before.</summary>
public sealed record DailyOfferSaveData
{
    public DailyOfferSnapshot? current;
    public DailyOfferSnapshot? pending;
    public bool paymentPending;
    public long lastPurchasedDay;
    public List<string> completedTransactions = [];
}

/// <summary>One day's offer, kept so that a purchase under way grants exactly what was shown.</summary>
public class DailyOfferSnapshot
{
    public long day;
    public int itemId;
    public ItemPerkSaveData[]? perks;
    public List<BundleEntry>? contents;

    public bool IsPiece(BundleEntry entry) => entry.objectType == ObjectType.ITEM && entry.objectId == itemId;
}
