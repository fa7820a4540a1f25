namespace Vornhollow.Game;

// One offer a day, led by an epic piece that the player needs. It is drawn once and kept, so a purchase grants what was shown.
public partial class PromotionsController
{
    public const string DailyOfferSku = IAPController.SkuPrefix + "dailyoffer";

    // Replaced, never changed in place, so a save may hold it while it is written.
    private DailyOfferSaveData dailyOffer = new();

    public bool DailyOffersLoaded { get; private set; }
    public bool HasPendingDailyOffer => dailyOffer.pending != null;
    public bool HasRecordedDailyPayment => dailyOffer.paymentPending;

    /// <summary>0 while there is no server time.</summary>
    public long Today => TimeUtil.HasServerTime(gameController) ? GetDailyOfferDay(Now) : 0;

    public static long GetDailyOfferDay(long serverTime) => Math.Max(0, serverTime) / TimeUtil.SecondsPerDay;

    public static bool IsUpgradeOffer(long day) => day % 2 == 1;

    public static bool IsUpgradeOffer(DailyOfferSnapshot offer) =>
        offer.contents?.Exists(entry => entry.objectType == ObjectType.STORAGE) == true;

    public static List<BundleEntry> CreateDailyOfferContents(bool upgradeOffer, ItemId itemId)
    {
        BundleEntry[] extras = upgradeOffer
            ?
            [
                BundleEntry.Of(ObjectType.STORAGE, 0, 25),
                BundleEntry.Of(ObjectType.ITEM, (int)ItemId.GuildPortal, 1),
                BundleEntry.Of(ObjectType.ITEM, (int)ItemId.BuildingResourceLargeStones, 5),
            ]
            :
            [
                BundleEntry.OfCurrency(Currency.MovementId, 300),
                BundleEntry.OfCurrency(Currency.TrackingTimeId, 300),
                BundleEntry.Of(ObjectType.ITEM, (int)ItemId.LargeXpPotion, 3),
            ];
        return
        [
            BundleEntry.Of(ObjectType.ITEM, (int)itemId, 1, (int)ItemRarity.Epic),
            BundleEntry.OfCurrency(Currency.DiamondsId, 100),
            .. extras,
        ];
    }

    public static Bundle GetDailyOfferBundle(DailyOfferSnapshot offer) =>
        new()
        {
            priceType = PriceType.IAP,
            iapSku = DailyOfferSku,
            bundleEntries = offer.contents ?? [],
        };

    public bool IsDailyOfferTransactionCompleted(string transactionId) => dailyOffer.completedTransactions.Contains(transactionId);

    public bool HasPurchasedDailyOffer(long day) => day > 0 && dailyOffer.lastPurchasedDay >= day;

    /// <summary>A clock that was once far ahead has drawn and sold the offer of a day that is long to come.</summary>
    public void BringBackDailyOffer()
    {
        if (dailyOffer.current?.day > Today + 1 || dailyOffer.lastPurchasedDay > Today + 1)
            dailyOffer = dailyOffer with { current = null, lastPurchasedDay = Math.Min(dailyOffer.lastPurchasedDay, Today) };
    }

    /// <summary>The one that is being paid for, however old; else today's, which the first look of the day draws.</summary>
    public DailyOfferSnapshot? GetDailyOffer()
    {
        if (!DailyOffersLoaded || HasPendingDailyOffer)
            return dailyOffer.pending;
        if (Today == 0)
            return null;
        return dailyOffer.current?.day >= Today ? dailyOffer.current : DrawDailyOffer(Today, IsUpgradeOffer(Today), GetMostNeededItemId());
    }

    /// <summary>The very piece of an offer, with its perks.</summary>
    public Item? GetDailyOfferItem(DailyOfferSnapshot? offer) =>
        offer != null && Inventory.GetItemTemplate((ItemId)offer.itemId) is { stackable: false } template
            ? new Item(template) { rarity = ItemRarity.Epic, perks = InventoryController.RestorePerks(offer.perks) }
            : null;

    /// <summary>Offers another piece if the player has come by today's in the meantime.</summary>
    public bool RefreshDailyOfferEquipment()
    {
        if (HasPendingDailyOffer || GetDailyOffer() is not { } offer || HasPurchasedDailyOffer(offer.day))
            return false;
        if (!OwnsEpicItem((ItemId)offer.itemId))
            return false;
        var needed = GetMostNeededItemId();
        return needed != (ItemId)offer.itemId && DrawDailyOffer(offer.day, IsUpgradeOffer(offer), needed) != null;
    }

    public bool PrepareDailyOfferPurchase(long displayedDay)
    {
        bool isOnSale = displayedDay > 0 && displayedDay == Today && dailyOffer.current?.day == displayedDay;
        if (!isOnSale || HasPendingDailyOffer || HasPurchasedDailyOffer(displayedDay))
            return false;
        Keep(dailyOffer with { pending = dailyOffer.current, paymentPending = false });
        return true;
    }

    public void CancelDailyOfferPurchase() => Keep(dailyOffer with { pending = null, paymentPending = false });

    public void MarkDailyOfferPaymentPending()
    {
        if (HasPendingDailyOffer && !HasRecordedDailyPayment)
            Keep(dailyOffer with { paymentPending = true });
    }

    /// <summary>Grants the pending offer, or today's if none is noted. The caller saves, together with its own record of the order.</summary>
    /// <param name="granted">None when this payment was granted before.</param>
    public bool FulfilDailyOffer(string transactionId, out DailyOfferSnapshot? granted)
    {
        granted = null;
        if (!DailyOffersLoaded || transactionId == "")
            return false;
        if (IsDailyOfferTransactionCompleted(transactionId))
            return true;
        if (GetDailyOffer() is not { contents.Count: > 0 } offer || GetDailyOfferItem(offer) is not { } shown)
            return false;
        if (
            offer.contents.Exists(entry => entry.objectType == ObjectType.ITEM && Inventory.GetItemTemplate((ItemId)entry.objectId) == null)
        )
            return false;

        var piece = Inventory.Add(shown.id, 1)!;
        piece.rarity = shown.rarity;
        piece.perks = shown.perks;
        new BundleReward(gameController, Bundle.Of(offer.contents.Where(entry => !offer.IsPiece(entry)))).GrantAll();
        dailyOffer = dailyOffer with
        {
            pending = null,
            paymentPending = false,
            lastPurchasedDay = Math.Max(dailyOffer.lastPurchasedDay, offer.day),
            completedTransactions = [.. dailyOffer.completedTransactions, transactionId],
        };
        granted = offer;
        return true;
    }

    /// <summary>For the developer panel: an offer of the other kind, which can be bought today.</summary>
    public bool AdvanceDailyOfferForTesting()
    {
        if (HasPendingDailyOffer || GetDailyOffer() is not { } offer)
            return false;
        dailyOffer = dailyOffer with { lastPurchasedDay = Math.Min(dailyOffer.lastPurchasedDay, Today - 1) };
        return DrawDailyOffer(Today, !IsUpgradeOffer(offer), GetMostNeededItemId()) != null;
    }

    private void LoadDailyOffer(DailyOfferSaveData? saved)
    {
        dailyOffer = saved == null ? new() : saved with { completedTransactions = saved.completedTransactions ?? [] };
        DailyOffersLoaded = true;
    }

    private DailyOfferSnapshot? DrawDailyOffer(long day, bool upgradeOffer, ItemId itemId)
    {
        if (Inventory.GetItemTemplate(itemId) is not { stackable: false } template)
            return null;
        var piece = new Item(template);
        Inventory.AddRandomPerkToUniqueItem(piece, ItemRarity.Epic);
        var offer = new DailyOfferSnapshot
        {
            day = day,
            itemId = (int)itemId,
            perks = InventoryController.SavePerks(piece),
            contents = CreateDailyOfferContents(upgradeOffer, itemId),
        };
        Keep(dailyOffer with { current = offer });
        return offer;
    }

    /// <summary>A purchase waits for the disk before the store is asked; nothing here needs to.</summary>
    private void Keep(DailyOfferSaveData changed)
    {
        dailyOffer = changed;
        gameController.Save(async: true);
    }
}
