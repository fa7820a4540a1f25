namespace Vornhollow.Game;

/// <summary>One step of the month: the points it takes, between its free and its premium reward.</summary>
public class MonthlyChallengeRewardCell : GameWidget
{
    public MonthlyRewardClaim free = null!,
        premium = null!;
    public Icon pointsIcon = null!,
        checkImage = null!;
    public Label progressLabel = null!;
    public Image progressBar = null!;

    public void Setup(int index, MonthlyChallengeRewardsVC? screen)
    {
        var month = gameController.monthlyChallengesController;
        if (month.GetReward(index, premium: false) is not { pointsRequired: int required })
            return;
        int points = month.totalPointsCollected;
        bool isReached = points >= required;

        free.Setup(index, premium: false, screen);
        premium.Setup(index, premium: true, screen);
        Look = Theme.Look(isReached ? "stepReached" : "stepAhead");
        pointsIcon.Active = !isReached;
        checkImage.Active = isReached;
        progressBar.Fill = isReached ? 1 : points / (float)required;
        progressLabel.Text = isReached ? StringUtil.Exclaim("General/Completed") : $"{points} / {required}";
    }

    [Sample]
    private void LastStep()
    {
        var month = gameController.monthlyChallengesController;
        month.UpdateChallenges();
        month.totalPointsCollected = 2880;
        Setup(month.activeRewards.Count - 1, null);
    }
}
