namespace Vornhollow.Game.Tests;

public class EventCheatTests
{
    [TestCase("2026-12-20", "+100 event points", 100, 0, 0)]
    [TestCase("2026-12-20", "+10 present progress", 0, 10, 0)]
    [TestCase("2026-11-06", "+10 tier progress", 0, 0, 10)]
    public void EachEventButtonOfThePanelMovesOnlyItsOwnCount(string date, string name, int points, int presents, int tier)
    {
        using var game = new TestGame(date);
        game.gameController.navigationController.Present<COverlay>();
        var buttons = game.Top<COverlay>().contentPanel.Children.SelectMany(grid => grid.Children).OfType<Button>();
        buttons.Single(button => button.Name == name).Click!();

        var running = game.gameController.liveEventsController.GetCurrentLiveEvent()!;
        Assert.That(
            (running.collectedAmount, running.currentPresentProgress, running.tieredEventConfig?.currentTierProgress ?? 0),
            Is.EqualTo((points, presents, tier))
        );
    }
}
