namespace Vornhollow.Game;

/// <summary>What the month's points unlock, step by step on both tracks, and the offer of the premium one.</summary>
public class MonthlyChallengeRewardsVC : ViewController, IPurchaseScreen
{
    public ListView list = null!;
    public Label totalPointsLabel = null!;
    public PremiumTrackOffer premiumOffer = null!;

    private bool isScrolled;
    private string? shownMonth;

    private MonthlyChallengesController Month => gameController.monthlyChallengesController;
    private IEnumerable<int> Steps => Enumerable.Range(0, Month.activeRewards.Count);

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "MonthlyChallengeRewardsOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("MonthlyChallengeRewardsClosed");

    /// <summary>The reward screen covers this one, which is drawn anew when that closes.</summary>
    public void OnClaimRewardPressed(int index, bool premium)
    {
        gameController.sfxController.PlayClick();
        if (!Month.TryClaimReward(index, premium))
            RefreshDisplay();
    }

    public bool Sells(PurchaseNote purchase) => purchase.offer == Offer.PremiumTrack;

    public void OnPurchaseCompleted(bool success, PurchaseNote purchase) => premiumOffer.OnPurchaseCompleted(success, purchase);

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (Month.currentMonth != shownMonth)
            RefreshDisplay();
        // How far the list can be scrolled is known only once it is laid out.
        if (isScrolled || list.Range <= 0)
            return;
        isScrolled = true;
        // The first step with something to claim, or else the last one reached.
        int wanted = Steps.FirstOrDefault(
            step => Month.CanClaimReward(step, premium: false) || Month.CanClaimReward(step, premium: true),
            Month.activeRewards.FindLastIndex(reward => reward.pointsRequired <= Month.totalPointsCollected)
        );
        float rowPitch = (list.Range + list.Size.Y + list.RowGap) / Month.activeRewards.Count;
        list.Offset = Math.Clamp((wanted - 1) * rowPitch, 0, list.Range);
    }

    private void RefreshDisplay()
    {
        shownMonth = Month.currentMonth;
        list.Replace([.. Steps.Select(step => ListRow.Of<MonthlyChallengeRewardCell>(cell => cell.Setup(step, this)))]);
        totalPointsLabel.Text = NumUtil.Format(Month.totalPointsCollected);
        premiumOffer.Refresh();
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
        Month.totalPointsCollected = 120;
        Month.premiumUnlocked = true;
        Month.activeRewards[0].claimed = Month.activePremiumRewards[0].claimed = true;
    }
}
