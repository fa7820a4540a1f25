namespace Vornhollow.Game;

/// <summary>One reward of the month's free or premium track, and the points it takes.</summary>
public class MonthlyChallengeRewardCell : GameWidget
{
    private const float Dimmed = .55f;

    public RewardCell rewardCell = null!;
    public Widget progressNode = null!;
    public Image progressBar = null!;
    public Icon checkImage = null!,
        lockIcon = null!;
    public Label titleLabel = null!,
        progressBarText = null!;
    public Button claimButton = null!;

    private MonthlyChallengeRewardsVC? parent;
    private int rewardIndex;
    private bool isPremium;

    public void Setup(int index, bool premium, MonthlyChallengeRewardsVC? screen)
    {
        (rewardIndex, isPremium, parent) = (index, premium, screen);
        var month = gameController.monthlyChallengesController;
        if (month.GetReward(index, premium) is not { } reward)
            return;
        int points = month.totalPointsCollected,
            required = month.activeRewards[index].pointsRequired;

        rewardCell.Setup(reward, premium);
        rewardCell.HideLabels();
        string track = premium ? $"{Texts.Get("General/Premium")}: " : "";
        titleLabel.Text = $"{track}{rewardCell.nameText.Text} <color=orange>{rewardCell.amountText.Text}</color>";
        progressBar.Fill = points >= required ? 1 : points / (float)required;
        progressBarText.Text = $"{NumUtil.Format(Math.Min(points, required))} / {NumUtil.Format(required)}";

        claimButton.Active = month.CanClaimReward(index, premium);
        checkImage.Active = reward.claimed;
        lockIcon.Active = !reward.claimed && !claimButton.Active;
        rewardCell.Alpha = progressNode.Alpha = reward.claimed ? Dimmed : 1;
    }

    private void OnClaimButtonPressed() => parent?.OnClaimRewardPressed(rewardIndex, isPremium);

    [Sample]
    private void FirstReward()
    {
        gameController.monthlyChallengesController.UpdateChallenges();
        Setup(0, premium: false, null);
    }
}
