namespace Vornhollow.Game;

/// <summary>The offer of a game without videos, with gems on top.</summary>
public class PremiumPromotionVC() : OfferVC("PremiumPromotion")
{
    protected override string Description => Texts.Get("Trading/OfferPremiumDescription");
    protected override string Thing => "Crown on a cushion";
    protected override string ComparedSku => IAPController.ExtraLargeGemsSku;

    /// <summary>Starts the offer's time and shows it.</summary>
    public static void Begin(GameController gameController)
    {
        gameController.promotionsController.OpenPremiumOffer();
        gameController.Save(async: true);
        gameController.navigationController.Present<PremiumPromotionVC>();
    }

    protected override void ChooseReward(bool newlyPresented)
    {
        if (newlyPresented)
            reward = Offers.GetPremium(gameController);
    }

    [Sample]
    private void JustOpened() => gameController.promotionsController.OpenPremiumOffer();
}
