namespace Vornhollow.Game;

/// <summary>One reward of the month: its track, what it gives, and a lock while that track is not bought.</summary>
public class MonthlyRewardTile : GameWidget
{
    public RewardCell rewardCell = null!;
    public Label trackLabel = null!,
        amountLabel = null!,
        nameLabel = null!;
    public Icon lockIcon = null!;

    public void Setup(int index, bool premium)
    {
        var month = gameController.monthlyChallengesController;
        if (month.GetReward(index, premium) is { } reward)
            rewardCell.Setup(reward, premium);
        else
            rewardCell.HideEverything();
        rewardCell.HideLabels();

        Look = Theme.Look(premium ? "slipOn" : "slip");
        trackLabel.Text = Texts.Get(premium ? "General/Premium" : "General/Normal");
        amountLabel.Text = rewardCell.amountText.Text;
        nameLabel.Text = rewardCell.nameText.Text;
        lockIcon.Active = premium && !month.premiumUnlocked;
    }

    [Sample]
    private void Locked()
    {
        gameController.monthlyChallengesController.UpdateChallenges();
        Setup(0, premium: true);
    }
}
