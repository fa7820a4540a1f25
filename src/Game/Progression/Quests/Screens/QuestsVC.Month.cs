namespace Vornhollow.Game;

// The third tab: the month's challenges, and below them the next step of its two reward tracks.
public partial class QuestsVC
{
    private static readonly MonthlyChallengeState[] stateOrder =
    [
        MonthlyChallengeState.Completed,
        MonthlyChallengeState.Active,
        MonthlyChallengeState.Locked,
        MonthlyChallengeState.Claimed,
    ];

    public Widget monthlyFoot = null!,
        rewardsHint = null!;
    public Label nextRewardLabel = null!,
        premiumRewardLabel = null!,
        monthlyPointsLabel = null!,
        timeLeftLabel = null!;
    public MonthlyRewardTile nextReward = null!,
        nextPremiumReward = null!;
    public Image monthlyBar = null!;
    public Button rewardsButton = null!;
    public PremiumTrackOffer premiumOffer = null!;
    public Particles pointsParticles = null!;

    private MonthlyChallengesController Month => gameController.monthlyChallengesController;

    public bool Sells(PurchaseNote purchase) => purchase.offer == Offer.PremiumTrack;

    public void OnPurchaseCompleted(bool success, PurchaseNote purchase) => premiumOffer.OnPurchaseCompleted(success, purchase);

    public void OnClaimMonthlyChallengePressed(MonthlyChallenge challenge)
    {
        if (Month.TryClaim(challenge))
        {
            gameController.analyticsController.Track("MonthlyChallengeClaimed");
            gameController.sfxController.PlaySuccess();
            pointsParticles.Burst();
        }
        RefreshDisplay();
    }

    private void OnMonthlyChallengeRewardsButtonPressed()
    {
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<MonthlyChallengeRewardsVC>();
    }

    private List<ListRow> MonthlyRows() =>
        [
            .. Month
                .activeChallenges.OrderBy(challenge => (Array.IndexOf(stateOrder, challenge.state), challenge.unlockDate, challenge.sortId))
                .Select(challenge => ListRow.Of<MonthlyChallengesCell>(cell => cell.Setup(challenge, this))),
        ];

    /// <summary>When all steps are reached, the last one stays.</summary>
    private void ShowNextRewards()
    {
        int points = Month.totalPointsCollected;
        var next = Month.activeRewards.Find(reward => reward.pointsRequired > points);
        int step = next == null ? Month.activeRewards.Count - 1 : Month.activeRewards.IndexOf(next);

        nextRewardLabel.Text = StringUtil.Heading("Quests/MonthlyNextRewards");
        premiumRewardLabel.Text = StringUtil.Heading("Quests/MonthlyPremiumRewards");
        nextReward.Setup(step, premium: false);
        nextPremiumReward.Setup(step, premium: true);
        monthlyPointsLabel.Text = next == null ? StringUtil.Exclaim("General/Completed") : $"{points} / {next.pointsRequired}";
        monthlyBar.Fill = next == null ? 1 : points / (float)next.pointsRequired;
    }

    private void ShowMonthlyFoot()
    {
        var month = Month.BoardMonth ?? Now;
        string timeLeft = CountdownThrough(new DateTime(month.Year, month.Month, DateTime.DaysInMonth(month.Year, month.Month)));
        timeLeftLabel.Text = $"{StringUtil.Heading("Quests/MonthlyTimeRemaining")}\n{timeLeft}";
        rewardsHint.Active = Month.GetImportantClaimableRewardsCount() > 0;
        premiumOffer.Refresh();
    }
}
