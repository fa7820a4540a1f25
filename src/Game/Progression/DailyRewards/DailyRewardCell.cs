namespace Vornhollow.Game;

/// <summary>One day of the streak: its reward, and whether it is claimed, today's or still to come.</summary>
public class DailyRewardCell : Widget
{
    public Label dayLabel = null!;
    public RewardCell rewardCell = null!;
    public Widget dayPlate = null!,
        check = null!;

    public void Setup(int day, BundleEntry reward, bool isToday, bool isClaimed)
    {
        dayLabel.Text = Texts.Get("Quests/DailyRewardDay", $"{day}");
        dayPlate.Look = Theme.Look(isToday ? "tabGold" : "ribbonBar");
        rewardCell.Setup(reward);
        rewardCell.button.Look = Theme.Look(isToday ? "slipOn" : "slip");
        rewardCell.nameText.Color = isToday ? Theme.Color("dark") : null;
        check.Active = isClaimed;
        if (isToday && !isClaimed)
            Play("breathe");
        else
            StopPlaying();
    }

    [Sample]
    private void Today() => Setup(6, BundleEntry.OfCurrency(Currency.DiamondsId, 3), isToday: true, isClaimed: false);
}
