namespace Vornhollow.Game;

/// <summary>What every tier of the running event brings.</summary>
public class TieredEventRewardsVC : ViewController
{
    public Label statusLabel = null!;
    public ListView list = null!;

    private TieredEventConfig? ladder;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        ladder = gameController.liveEventsController.GetActiveTieredEventConfig();
        RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "TieredEventRewardsOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("TieredEventRewardsClosed");

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        // The event's screen below sees the same, and closes too.
        if (ladder == null || ladder != gameController.liveEventsController.GetActiveTieredEventConfig())
            Close();
    }

    private void RefreshDisplay()
    {
        if (ladder == null)
            return;
        statusLabel.Text = Texts.Highlight("Events/TiersCompleted", $"{ladder.currentTier}");
        list.Show<TieredEventRewardCell>(ladder.tiers.Count, (cell, index) => cell.Setup(ladder, index));
    }

    [Sample]
    private void SecondTier() => RunningEventVC.TravelTo(gameController, LiveEventId.Diwali_2026).tieredEventConfig!.currentTier = 1;
}
