namespace Vornhollow.Game;

/// <summary>What the month's points unlock, step by step, and the offer of the premium track where a store sells it.</summary>
public class MonthlyChallengeRewardsVC : ViewController, IPurchaseScreen
{
    public ListView list = null!;
    public Label totalPointsLabel = null!,
        buyPremiumButtonText = null!,
        premiumUnlockedLabel = null!;
    public Button buyPremiumButton = null!;

    private List<(int Index, bool IsPremium)> steps = [];
    private bool isScrolled;

    private MonthlyChallengesController Month => gameController.monthlyChallengesController;

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("MonthlyChallengeRewardsOpened");
    }

    public override void OnCloseButtonPressed() => CloseWithClick("MonthlyChallengeRewardsClosed");

    /// <summary>The reward screen covers this one, which is drawn anew when that closes.</summary>
    public void OnClaimRewardPressed(int index, bool premium)
    {
        gameController.sfxController.PlayClick();
        if (!Month.TryClaimReward(index, premium))
            RefreshDisplay();
    }

    public void OnBuyPremiumPressed()
    {
        if (gameController.iapController.IsPurchasing)
            return;
        Click("QuestsPremiumStart");
        gameController.iapController.Purchase(PurchaseNote.Of(Offer.PremiumTrack, MonthlyChallengesController.premiumSkuId, []));
    }

    public bool Sells(PurchaseNote purchase) => purchase.offer == Offer.PremiumTrack;

    public void OnPurchaseCompleted(bool success, PurchaseNote purchase)
    {
        string outcome = success ? "QuestsPremiumFINISHED" : "QuestsPremiumFAILED";
        gameController.analyticsController.Track(outcome, AnalyticsParameterName.sku, purchase.sku);
        gameController.iapController.PresentResult(purchase);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        // How far the list can be scrolled is known only once it is laid out.
        if (isScrolled || list.Range <= 0)
            return;
        isScrolled = true;
        int wanted = steps.FindIndex(step => Month.CanClaimReward(step.Index, step.IsPremium));
        if (wanted < 0)
            wanted = steps.FindLastIndex(step => Month.activeRewards[step.Index].pointsRequired <= Month.totalPointsCollected);
        float rowPitch = (list.Range + list.Size.Y + list.RowGap) / steps.Count;
        list.Offset = Math.Clamp((wanted - 1) * rowPitch, 0, list.Range);
    }

    private void RefreshDisplay()
    {
        bool[] tracks = Month.IsPremiumShown ? [false, true] : [false];
        steps = [];
        for (int index = 0; index < Month.activeRewards.Count; index++)
            foreach (bool premium in tracks)
                if (Month.GetReward(index, premium) != null)
                    steps.Add((index, premium));
        list.Replace(
            steps.ConvertAll(step => ListRow.Of<MonthlyChallengeRewardCell>(cell => cell.Setup(step.Index, step.IsPremium, this)))
        );

        totalPointsLabel.Text = NumUtil.Format(Month.totalPointsCollected);
        premiumUnlockedLabel.Active = Month.premiumUnlocked;
        buyPremiumButton.Active = Month.IsPremiumShown && !Month.premiumUnlocked;
        string price = gameController.iapController.GetIAPPrice(MonthlyChallengesController.premiumSkuId);
        buyPremiumButtonText.Text = $"{Texts.Get("Quests/MonthlyUnlockPremium")} <color=orange>{price}</color>";
    }

    [Sample]
    private void UnderWay()
    {
        Month.UpdateChallenges();
        Month.totalPointsCollected = 280;
        Month.activeRewards[0].claimed = Month.activeRewards[1].claimed = true;
    }

    [Sample]
    private void Premium()
    {
        Month.UpdateChallenges();
        (Month.totalPointsCollected, Month.premiumUnlocked) = (70, true);
    }
}
