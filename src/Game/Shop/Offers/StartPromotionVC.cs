namespace Vornhollow.Game;

/// <summary>The starter offer, which follows the second victory.</summary>
public class StartPromotionVC() : OfferVC("StartPromotion")
{
    protected override string Description => StringUtil.ReplaceTags(Texts.Get("Trading/StartOfferSubTitle"));
    protected override string Thing => "Heap of coins 4";
    protected override string ComparedSku => IAPController.RemoveAdsSku;

    protected override void ChooseReward(bool newlyPresented)
    {
        if (newlyPresented)
            reward = Offers.GetStarter(gameController);
    }

    [Sample]
    private void JustOpened() => gameController.promotionsController.OpenStartOffer();
}
