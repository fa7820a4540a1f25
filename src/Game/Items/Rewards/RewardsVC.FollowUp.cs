namespace Vornhollow.Game;

// When a reward closes, the game makes at most one offer or asks at most one question.
public partial class RewardsVC
{
    private const int WinsBeforeRating = 1,
        WinsBeforeStartOffer = 2,
        LevelsBetweenOffers = 5;

    // Levels that were completed, not reached.
    private const int SocialLoginCheckLevel = 3,
        ReviewLevel = 5,
        ShareLevel = 10;

    private bool showRatePopupAfterClose,
        showStartOfferAfterClose,
        showLevelUpOfferAfterClose,
        showPremiumOfferAfterClose,
        showSocialLoginPopupAfterClose,
        showReviewPopupAfterClose,
        showSharePopupAfterClose;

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
        showRatePopupAfterClose =
            BuildSettings.Current.HasStore && wins == WinsBeforeRating && !gameController.progressController.didSeeRatePopup;
        showStartOfferAfterClose = wins == WinsBeforeStartOffer;
        if (showStartOfferAfterClose)
            Promotions.OpenStartOffer();
    }

    private void PlanFollowUp(LevelUp completed)
    {
        showSocialLoginPopupAfterClose = completed.level == SocialLoginCheckLevel;
        showReviewPopupAfterClose =
            BuildSettings.Current.HasStore && completed.level >= ReviewLevel && !gameController.progressController.didSeeReviewPopup;
        showSharePopupAfterClose = completed.level >= ShareLevel && !gameController.progressController.didSeeSharePopup;
        int reached = completed.level + 1;
        showLevelUpOfferAfterClose = reached % LevelsBetweenOffers == 0;
        if (showLevelUpOfferAfterClose)
            Promotions.OpenLevelUpOffer(reached);
    }

    private void CheckForSpecialPopupsAfterClosing()
    {
        if (showRatePopupAfterClose)
            Prompt<RateAppVC>("ShowReviewPopup");
        else if (showStartOfferAfterClose)
            gameController.navigationController.Present<StartPromotionVC>();
        else if (showLevelUpOfferAfterClose)
            gameController.navigationController.Present<LevelUpPromotionVC>();
        else if (showPremiumOfferAfterClose)
            PremiumPromotionVC.Begin(gameController);
        else if (showSocialLoginPopupAfterClose)
            RemindOfAccount();
        else if (showReviewPopupAfterClose)
            Prompt<ReviewAppVC>("ShowReviewPopup");
        else if (showSharePopupAfterClose)
            Prompt<ShareAppVC>("ShowSharePopup");
    }

    private void Prompt<T>(string analyticsEvent)
        where T : FavourVC
    {
        gameController.navigationController.Present<T>();
        gameController.analyticsController.Track(analyticsEvent);
    }

    private void RemindOfAccount()
    {
        if (gameController.emailLinked || gameController.appleLinked || !gameController.playfabController.AddressKeepsHeroSafe)
            return;
        gameController.analyticsController.Track("NotLinkedOpened");
        GeneralDialogVC.Present(
            gameController,
            Texts.Get("Account/NotConnectedTitle"),
            Texts.Get("Settings/ConnectStatusNone"),
            Texts.Get("Loading/LocationAccessButton"),
            Texts.Get("Settings/DiscordInviteNo"),
            goesOn =>
            {
                gameController.analyticsController.Track(goesOn ? "NotLinkedContinue" : "NotLinkedNo");
                if (goesOn)
                    gameController.navigationController.Present<SettingsVC>();
            },
            SpritePath.Icon("envelope", "gold", "goldDark")
        );
    }
}
