namespace Vornhollow.Game;

// When a reward closes, the game makes at most one offer or asks at most one question.
public partial class RewardsVC
{
    private const int LevelsBetweenOffers = 5,
        WinsBeforeStartOffer = 2;

    private bool showStartOfferAfterClose,
        showLevelUpOfferAfterClose,
        showPremiumOfferAfterClose;

    private PromotionsController Promotions => gameController.promotionsController;

    /// <summary>For a reward that a video or the shop has brought: after enough of them, a game without videos is offered.</summary>
    public void CountTowardsPremiumOffer()
    {
        Promotions.DidWatchRegularAd();
        showPremiumOfferAfterClose = Promotions.IsPremiumOfferDue();
    }

    private void PlanFollowUp(BattleOutcome outcome)
    {
        // The count of won fights stands still after a defeat, and after a raid that nobody has fought off.
        if (!outcome.success || outcome.IsUnguarded)
            return;
        int wins = gameController.statsController.GetStatAmountInt(StatType.BattlesCompleted);
        showStartOfferAfterClose = wins == WinsBeforeStartOffer;
        if (showStartOfferAfterClose)
            Promotions.OpenStartOffer();
    }

    private void PlanFollowUp(LevelUp completed)
    {
        int reached = completed.level + 1;
        showLevelUpOfferAfterClose = reached % LevelsBetweenOffers == 0;
        if (showLevelUpOfferAfterClose)
            Promotions.OpenLevelUpOffer(reached);
    }

    private void CheckForSpecialPopupsAfterClosing()
    {
        var screens = gameController.navigationController;
        if (showStartOfferAfterClose)
            screens.Present<StartPromotionVC>();
        else if (showLevelUpOfferAfterClose)
            screens.Present<LevelUpPromotionVC>();
        else if (showPremiumOfferAfterClose)
            PremiumPromotionVC.Begin(gameController);
    }
}
