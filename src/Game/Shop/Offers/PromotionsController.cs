namespace Vornhollow.Game;

/// <summary>The offers that run for a limited time, and how often sharing a picture pays.</summary>
public partial class PromotionsController : Controller
{
    public const string startPromotionSkuId = IAPController.SkuPrefix + "basicspecialoffer",
        levelUpPromotionSkuId = IAPController.SkuPrefix + "levelupoffer",
        bigLevelUpPromotionSkuId = IAPController.SkuPrefix + "bigspecialoffer";

    public const int OfferSeconds = 6 * TimeUtil.SecondsPerHour,
        LevelUpOfferSeconds = 2 * TimeUtil.SecondsPerHour;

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

    private InventoryController Inventory => gameController.inventoryController;
    private long Now => TimeUtil.GetServerUnixTime(gameController);

    public void LoadSaveGame(PromotionsControllerSaveData? saveData)
    {
        saveData ??= new();
        LoadDailyOffer(saveData.dailyOffer);
        levelUpPromotionExpireTime = saveData.levelUpPromotionExpireTime;
        levelUpPromotionLevel = saveData.levelUpPromotionLevel;
        levelUpPromotionItemId = saveData.levelUpPromotionItemId;
        levelUpPromotionItemLevel = saveData.levelUpPromotionItemLevel;
        levelUpPromotionItemExpireTime = saveData.levelUpPromotionItemExpireTime;
        startPromotionExpireTime = saveData.startPromotionExpireTime;
        premiumPromotionExpireTime = saveData.premiumPromotionExpireTime;
        numPremiumPromotionTriggered = saveData.numPremiumPromotionTriggered;
        regularAdsShown = saveData.regularAdsShown;
        hideCrossPromo0 = saveData.hideCrossPromo0;
        latestBonusShares = [.. saveData.latestBonusShares ?? []];
        latestSettlementShare = saveData.latestSettlementShare;
        latestArModeShare = saveData.latestArModeShare;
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

    public void OpenStartOffer() => startPromotionExpireTime = Now + OfferSeconds;

    public void OpenLevelUpOffer(int level) => (levelUpPromotionExpireTime, levelUpPromotionLevel) = (Now + LevelUpOfferSeconds, level);

    public void OpenPremiumOffer()
    {
        premiumPromotionExpireTime = Now + OfferSeconds;
        regularAdsShown = 0;
        numPremiumPromotionTriggered++;
    }

    /// <summary>It was bought. A later offer of the same kind, which ends at another time, runs on.</summary>
    public void EndOffer(Offer offer, long expireTime)
    {
        if (offer == Offer.Starter && expireTime == startPromotionExpireTime)
            startPromotionExpireTime = 0;
        else if (offer == Offer.Premium && expireTime == premiumPromotionExpireTime)
            premiumPromotionExpireTime = 0;
        else if (offer == Offer.LevelUp && expireTime == levelUpPromotionExpireTime)
            (levelUpPromotionExpireTime, levelUpPromotionLevel) = (0, 0);
    }

    /// <summary>The piece of the level-up offer, chosen once for each offer.</summary>
    /// <param name="refreshOwnedItem">Chooses anew if the player has come by it as an epic piece.</param>
    public ItemId GetLevelUpPromotionItemId(bool refreshOwnedItem)
    {
        var chosen = (ItemId)levelUpPromotionItemId;
        bool isForThisOffer =
            levelUpPromotionItemLevel == levelUpPromotionLevel
            && levelUpPromotionItemExpireTime == levelUpPromotionExpireTime
            && Inventory.GetItemTemplate(chosen) != null;
        if (isForThisOffer && !(refreshOwnedItem && OwnsEpicItem(chosen)))
            return chosen;

        levelUpPromotionItemId = (int)GetMostNeededItemId();
        levelUpPromotionItemLevel = levelUpPromotionLevel;
        levelUpPromotionItemExpireTime = levelUpPromotionExpireTime;
        gameController.Save(async: true);
        return (ItemId)levelUpPromotionItemId;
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

    private bool OwnsEpicItem(ItemId id) =>
        Inventory.items.Exists(item => item.id == id && !item.stackable && item.rarity >= ItemRarity.Epic);

    private bool IsWithinADay(long time) => Now - time < TimeUtil.SecondsPerDay;

    private bool IsRunningUntil(long expireTime) => TimeUtil.HasServerTime(gameController) && expireTime > Now;
}
