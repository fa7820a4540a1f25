namespace Vornhollow.Game;

/// <summary>One side of a step of the month: the reward, and below it the button that claims it or the reason why there is none.</summary>
public class MonthlyRewardClaim : GameWidget
{
    private const float Dimmed = .55f;

    public MonthlyRewardTile tile = null!;
    public Icon checkImage = null!;
    public Label stateLabel = null!;
    public Button claimButton = null!;

    private Action? claim;

    public void Setup(int index, bool premium, MonthlyChallengeRewardsVC? screen)
    {
        var month = gameController.monthlyChallengesController;
        bool isClaimed = month.GetReward(index, premium) is { claimed: true };
        claim = () => screen?.OnClaimRewardPressed(index, premium);

        tile.Setup(index, premium);
        tile.rewardCell.Alpha = isClaimed ? Dimmed : 1;
        claimButton.Active = month.CanClaimReward(index, premium);
        stateLabel.Active = !claimButton.Active;
        checkImage.Active = isClaimed;
        string term =
            isClaimed ? "Quests/MonthlyClaimedReward"
            : tile.lockIcon.Active ? "Quests/MonthlyPremiumReward"
            : "Quests/MonthlyEarnPointsToClaim";
        stateLabel.Text = Texts.Get(term);
    }

    private void OnClaimButtonPressed() => claim?.Invoke();

    [Sample]
    private void Reached()
    {
        var month = gameController.monthlyChallengesController;
        month.UpdateChallenges();
        month.totalPointsCollected = 50;
        Setup(0, premium: false, null);
    }
}
