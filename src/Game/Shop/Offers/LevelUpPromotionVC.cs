namespace Vornhollow.Game;

/// <summary>The offer that comes with every fifth level.</summary>
public class LevelUpPromotionVC() : OfferVC("LevelUpPromotion")
{
    private int level;

    protected override string Description => Texts.Get("Trading/SpecialOfferSubTitle", $"{level}");
    protected override string Thing => IsBig ? "Heap of gems 6" : "Heap of gems 5";
    protected override string ComparedSku => IsBig ? IAPController.ExtraLargeGemsSku : IAPController.RemoveAdsSku;

    private bool IsBig => reward.sku == PromotionsController.bigLevelUpPromotionSkuId;

    protected override void ChooseReward(bool newlyPresented)
    {
        var promotions = gameController.promotionsController;
        if (newlyPresented)
        {
            level = promotions.levelUpPromotionLevel;
            (reward, tag) = Offers.GetLevelUp(gameController);
        }
        // The player may have come by its piece in the meantime.
        else if (IsBig && promotions.levelUpPromotionExpireTime == reward.offerExpireTime)
            reward = Offers.GetLevelUp(gameController).Purchase;
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        buyButton.Enabled = Store.CanPurchaseProduct(reward.sku);
    }

    [Sample]
    private void Level5() => gameController.promotionsController.OpenLevelUpOffer(5);

    [Sample]
    private void Level10() => gameController.promotionsController.OpenLevelUpOffer(10);
}
