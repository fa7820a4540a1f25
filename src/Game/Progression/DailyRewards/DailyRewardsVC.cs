namespace Vornhollow.Game;

/// <summary>The nine days of the streak, with today's reward to claim.</summary>
public class DailyRewardsVC : ViewController
{
    public List<DailyRewardCell> days = [];
    public Label nextLabel = null!;
    public Button claimButton = null!;

    public override void OnWillAppear(bool newlyPresented)
    {
        var streak = gameController.dailyRewardsController;
        int daysClaimed = streak.currentDayIdx + (streak.currentDayClaimed ? 1 : 0);
        for (int i = 0; i < days.Count; i++)
            days[i].Setup(i + 1, streak.rewards[i], isToday: i == streak.currentDayIdx, isClaimed: i < daysClaimed);
        claimButton.Enabled = !streak.currentDayClaimed;
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "DailyRewardsOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("DailyRewardsClosed");

    /// <summary>The server's day seldom begins at the player's midnight, and whoever does not know when loses his streak.</summary>
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        long next = gameController.dailyRewardsController.NextRewardTime;
        nextLabel.Text = Texts.Highlight(
            "Quests/DailyRewardNext",
            NumUtil.FormatTimeOfDay(next),
            NumUtil.FormatRemainingTime(Math.Max(0, TimeUtil.GetTimeRemaining(next, gameController)))
        );
    }

    private void OnClaimButtonPressed()
    {
        if (gameController.dailyRewardsController.TryClaim() is not { } bundle)
            return;
        Click("DailyRewardsClaim");
        RewardsVC.Replace(gameController, bundle, Texts.Get("Quests/DailyRewardTitle"), checkInventorySpace: false);
    }

    [Sample]
    private void FifthDay() => gameController.dailyRewardsController.LoadSaveGame(new() { currentDayIdx = 4 });

    [Sample]
    private void AllClaimed() => gameController.dailyRewardsController.LoadSaveGame(new() { currentDayIdx = 8, currentDayClaimed = true });
}
