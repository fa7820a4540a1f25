namespace Vornhollow.Game;

/// <summary>One line of the statistics. What the hero has never done is paler, so that his deeds stand out.</summary>
public class StatisticsCell : GameWidget
{
    private const float NeverDoneAlpha = .6f;

    public Label titleLabel = null!,
        amountLabel = null!;

    public void Setup(StatType type)
    {
        var stats = gameController.statsController;
        titleLabel.Text = stats.GetStatTitle(type);
        amountLabel.Text = stats.GetStatAmount(type);
        Alpha = stats.GetStatAmountInt(type) == 0 ? NeverDoneAlpha : 1;
    }

    [Sample]
    private void Walked()
    {
        gameController.statsController.SetStat(StatType.DistanceWalked, 42_195);
        Setup(StatType.DistanceWalked);
    }
}
