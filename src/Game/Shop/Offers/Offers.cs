using static Vornhollow.Game.PromotionsController;

namespace Vornhollow.Game;

/// <summary>What the three timed offers hold.</summary>
public static class Offers
{
    private const int DiscountAfterSeconds = TimeUtil.SecondsPerHour;

    public static PurchaseNote GetStarter(GameController gameController) =>
        PurchaseNote.Of(Offer.Starter, startPromotionSkuId, [Coins(2000), Gems(300), Health(200), Storage(25)]) with
        {
            offerExpireTime = gameController.promotionsController.startPromotionExpireTime,
        };

    public static PurchaseNote GetPremium(GameController gameController) =>
        PurchaseNote.Of(Offer.Premium, IAPController.RemoveAdsSku, [BundleEntry.Of(ObjectType.NO_ADS, 0, 1), Gems(1000)]) with
        {
            offerExpireTime = gameController.promotionsController.premiumPromotionExpireTime,
        };

    /// <summary>The tag names the variant. Round levels and paying players get a larger one, long players who never paid a cheaper one.</summary>
    public static (PurchaseNote Purchase, string Tag) GetLevelUp(GameController gameController)
    {
        int level = gameController.promotionsController.levelUpPromotionLevel;
        bool isPaying = gameController.iapController.isPayingUser;
        if (level % 10 == 0)
            return (GetBigLevelUp(gameController), "item_storage");
        if (isPaying && level % 15 == 0)
            return (
                LevelUp(gameController, bigLevelUpPromotionSkuId, [Coins(5000), Gems(1000), Health(400), EpicPiece(gameController)]),
                "default_plus"
            );
        return !isPaying && gameController.statsController.GetStatAmountInt(StatType.TotalPlayTime) > DiscountAfterSeconds
            ? (GetPlainLevelUp(gameController, startPromotionSkuId), "default_discount")
            : (GetPlainLevelUp(gameController, levelUpPromotionSkuId), "default");
    }

    /// <summary>For a payment of which this game has no note, as after a new start.</summary>
    public static PurchaseNote GetUsual(string sku, GameController gameController) =>
        sku switch
        {
            DailyOfferSku => PurchaseNote.Of(Offer.Daily, sku, []),
            IAPController.PremiumRewardsSku => PurchaseNote.Of(Offer.PremiumTrack, sku, []),
            startPromotionSkuId => GetStarter(gameController),
            levelUpPromotionSkuId => GetPlainLevelUp(gameController, sku),
            bigLevelUpPromotionSkuId => GetBigLevelUp(gameController),
            _ => PurchaseNote.Of(Offer.ShopRow, sku, ShopRow.All.FirstOrDefault(row => row.iapSku == sku)?.contents ?? []),
        };

    private static PurchaseNote GetPlainLevelUp(GameController gameController, string sku) =>
        LevelUp(gameController, sku, [Coins(2500), Gems(500), Health(200), BundleEntry.OfCurrency(Currency.ManaId, 250)]);

    private static PurchaseNote GetBigLevelUp(GameController gameController) =>
        LevelUp(gameController, bigLevelUpPromotionSkuId, [Coins(5000), Gems(1000), EpicPiece(gameController), Storage(75)]);

    private static PurchaseNote LevelUp(GameController gameController, string sku, BundleEntry[] contents) =>
        PurchaseNote.Of(Offer.LevelUp, sku, contents) with
        {
            offerExpireTime = gameController.promotionsController.levelUpPromotionExpireTime,
        };

    private static BundleEntry EpicPiece(GameController gameController) =>
        BundleEntry.Of(
            ObjectType.ITEM,
            (int)gameController.promotionsController.GetLevelUpPromotionItemId(refreshOwnedItem: true),
            1,
            (int)ItemRarity.Epic
        );

    private static BundleEntry Coins(int amount) => BundleEntry.OfCurrency(Currency.CoinsId, amount);

    private static BundleEntry Gems(int amount) => BundleEntry.OfCurrency(Currency.DiamondsId, amount);

    private static BundleEntry Health(int amount) => BundleEntry.OfCurrency(Currency.EnergyId, amount);

    private static BundleEntry Storage(int amount) => BundleEntry.Of(ObjectType.STORAGE, 0, amount);
}
