namespace Vornhollow.Game;

/// <summary>The offers that run for a limited time, and how often sharing a picture pays.</summary>
public partial class PromotionsController : Controller
{
    private const int BonusSharesPerDay = 3;

    public long startPromotionExpireTime,
        levelUpPromotionExpireTime,
        premiumPromotionExpireTime;
    public int levelUpPromotionLevel,
        regularAdsShown,
        numPremiumPromotionTriggered;
    public int levelUpPromotionItemId = -1,
        levelUpPromotionItemLevel;
    public long levelUpPromotionItemExpireTime;
    public bool hideCrossPromo0;
    public List<long> latestBonusShares = [];
    public long latestSettlementShare,
        latestArModeShare;

    // Never changed in place, so a save may hold it while it is written.
    private DailyOfferSaveData dailyOffer = new();

    private long Now => TimeUtil.GetServerUnixTime(gameController);

    public void LoadSaveGame(PromotionsControllerSaveData? saveData)
    {
        saveData ??= new();
        dailyOffer = saveData.dailyOffer ?? new();
        dailyOffer.completedTransactions ??= [];
        (levelUpPromotionExpireTime, levelUpPromotionLevel) = (saveData.levelUpPromotionExpireTime, saveData.levelUpPromotionLevel);
        (levelUpPromotionItemId, levelUpPromotionItemLevel) = (saveData.levelUpPromotionItemId, saveData.levelUpPromotionItemLevel);
        levelUpPromotionItemExpireTime = saveData.levelUpPromotionItemExpireTime;
        (startPromotionExpireTime, premiumPromotionExpireTime) = (saveData.startPromotionExpireTime, saveData.premiumPromotionExpireTime);
        (numPremiumPromotionTriggered, regularAdsShown) = (saveData.numPremiumPromotionTriggered, saveData.regularAdsShown);
        hideCrossPromo0 = saveData.hideCrossPromo0;
        latestBonusShares = [.. saveData.latestBonusShares ?? []];
        (latestSettlementShare, latestArModeShare) = (saveData.latestSettlementShare, saveData.latestArModeShare);
    }

    public PromotionsControllerSaveData GetSaveData() =>
        new()
        {
            dailyOffer = dailyOffer,
            levelUpPromotionExpireTime = levelUpPromotionExpireTime,
            levelUpPromotionLevel = levelUpPromotionLevel,
            levelUpPromotionItemId = levelUpPromotionItemId,
            levelUpPromotionItemLevel = levelUpPromotionItemLevel,
            levelUpPromotionItemExpireTime = levelUpPromotionItemExpireTime,
            startPromotionExpireTime = startPromotionExpireTime,
            premiumPromotionExpireTime = premiumPromotionExpireTime,
            numPremiumPromotionTriggered = numPremiumPromotionTriggered,
            regularAdsShown = regularAdsShown,
            hideCrossPromo0 = hideCrossPromo0,
            latestBonusShares = [.. latestBonusShares],
            latestSettlementShare = latestSettlementShare,
            latestArModeShare = latestArModeShare,
        };

    public bool IsLevelUpDiscountAvailable() => IsRunningUntil(levelUpPromotionExpireTime);

    public bool IsStartDiscountAvailable() => IsRunningUntil(startPromotionExpireTime);

    public bool IsPremiumDiscountAvailable() => !gameController.adController.noAds && IsRunningUntil(premiumPromotionExpireTime);

    public void DidWatchRegularAd() => regularAdsShown++;

    public int NumRegularAdsBeforePremiumOffer() => 2 * Math.Min(numPremiumPromotionTriggered, 4) + 2;

    /// <summary>Whether enough videos were watched to offer the player a game without them.</summary>
    public bool IsPremiumOfferDue() =>
        !gameController.adController.noAds && !IsPremiumDiscountAvailable() && regularAdsShown >= NumRegularAdsBeforePremiumOffer();

    public void OpenStartOffer() => startPromotionExpireTime = Now + 6 * TimeUtil.SecondsPerHour;

    public void OpenLevelUpOffer(int level) =>
        (levelUpPromotionExpireTime, levelUpPromotionLevel) = (Now + 2 * TimeUtil.SecondsPerHour, level);

    public void OpenPremiumOffer()
    {
        premiumPromotionExpireTime = Now + 6 * TimeUtil.SecondsPerHour;
        regularAdsShown = 0;
        numPremiumPromotionTriggered++;
    }

    /// <summary>One time in three it looks at armour first.</summary>
    public ItemId GetMostNeededItemId() =>
        new MostNeededItem(gameController.inventoryController, gameController.skillController).Find(
            prefersArmor: RandomUtil.Range(0, 3) == 2
        );

    public bool HasBonusSharesAvailable() => latestBonusShares.Count(IsWithinADay) < BonusSharesPerDay;

    public bool HasSettlementShareAvailable() => !IsWithinADay(latestSettlementShare);

    public bool HasArModeShareAvailable() => !IsWithinADay(latestArModeShare);

    public void AddBonusShareClaim() => latestBonusShares = [.. latestBonusShares.Where(IsWithinADay), Now];

    public void AddSettlementShareClaim() => latestSettlementShare = Now;

    public void AddArModeShareClaim() => latestArModeShare = Now;

    private bool IsWithinADay(long time) => Now - time < TimeUtil.SecondsPerDay;

    private bool IsRunningUntil(long expireTime) => TimeUtil.HasServerTime(gameController) && expireTime > Now;
}
