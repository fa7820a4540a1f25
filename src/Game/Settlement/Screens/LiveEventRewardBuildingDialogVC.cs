namespace Vornhollow.Game;

/// <summary>A monument that was won in an event. It can be moved, or pulled down for nothing.</summary>
public class LiveEventRewardBuildingDialogVC() : BuildingVC(BuildingEvents.Of("LiveEventRewardBuilding"))
{
    protected override void RefreshDisplay() => descriptionLabel.Text = Texts.Get("Events/BuildingEventCompleted");

    [Sample]
    private void Midsummer() => SetupSample(BuildingId.EventJune2022Reward, 1);
}
