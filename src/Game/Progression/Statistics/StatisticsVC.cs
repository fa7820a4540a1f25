namespace Vornhollow.Game;

/// <summary>The hero's life in numbers, sorted by their names in the player's language.</summary>
public class StatisticsVC : ViewController
{
    public Widget contentRoot = null!;

    public override void OnWillAppear(bool newlyPresented)
    {
        var stats = gameController.statsController;
        contentRoot.Clear();
        foreach (var type in stats.StatTypes.Where(type => !stats.IsHiddenStat(type)).OrderBy(stats.GetStatTitle, StringComparer.Ordinal))
        {
            var cell = ScreenLoader.Load<StatisticsCell>();
            cell.Setup(type);
            contentRoot.Add(cell);
        }
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "StatisticsScreenOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("StatisticsScreenClosed");

    [Sample]
    private void Veteran()
    {
        var stats = gameController.statsController;
        foreach (var (place, type) in stats.StatTypes.Index())
            stats.SetStat(type, place % 3 * place * place * place * 17);
    }
}
