namespace Vornhollow.Game;

/// <summary>The nine days of the streak, with today's reward to claim.</summary>
public class DailyRewardsVC : ViewController
{
    public List<DailyRewardCell> days = [];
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
