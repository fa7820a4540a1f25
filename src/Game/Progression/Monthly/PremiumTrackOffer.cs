namespace Vornhollow.Game;

/// <summary>The button that buys the month's premium track, or the mark that it is bought. Its screen is an <see cref="IPurchaseScreen"/>.</summary>
public class PremiumTrackOffer : GameWidget
{
    public Button buyPremiumButton = null!;
    public Label buyPremiumButtonLabel = null!;
    public Widget premiumBoughtNode = null!;

    private IAPController Store => gameController.iapController;

    public void Refresh()
    {
        premiumBoughtNode.Active = gameController.monthlyChallengesController.premiumUnlocked;
        buyPremiumButton.Active = !premiumBoughtNode.Active;
        string price = Store.GetIAPPrice(MonthlyChallengesController.premiumSkuId);
        buyPremiumButtonLabel.Text = $"{Texts.Get("Quests/MonthlyUnlockPremium")} <color=orange>{price}</color>";
    }

    /// <summary>Only tells of it: the track was unlocked where the store's answer arrived.</summary>
    public void OnPurchaseCompleted(bool success, PurchaseNote purchase)
    {
        string outcome = success ? "QuestsPremiumFINISHED" : "QuestsPremiumFAILED";
        gameController.analyticsController.Track(outcome, AnalyticsParameterName.sku, purchase.sku);
        Store.PresentResult(purchase);
    }

    private void OnBuyPremiumPressed()
    {
        if (Store.IsPurchasing)
            return;
        gameController.analyticsController.Track("QuestsPremiumStart");
        gameController.sfxController.PlayClick();
        Store.Purchase(PurchaseNote.Of(Offer.PremiumTrack, MonthlyChallengesController.premiumSkuId, []));
    }

    [Sample]
    private void ForSale() => Refresh();
}
