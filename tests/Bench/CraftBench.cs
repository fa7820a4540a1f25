using System.Diagnostics;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A forge and a bag of 2,000 things: from a press to the finished picture that shows what came of it.</summary>
sealed class CraftBench : IMeasurement
{
    private const int Things = 2000,
        Pieces = 200,
        Ore = 4000,
        Rounds = 9;
    private const float FrameSeconds = 1 / 60f;

    private TestGame game = null!;
    private Window window = null!;

    public void Measure(Window window, Report report)
    {
        this.window = window;
        using (game = new TestGame(window: window))
        {
            game.SkipTutorials();
            Compare(report, "opening the forge", Reopen);
            foreach (var tab in Enum.GetValues<CraftVCMode>())
                Compare(report, $"opening the tab {tab}", forge => () => forge.tabs.Select((int)tab));
            Compare(report, $"taking {Pieces} pieces apart", forge => Confirm(forge.OnDeconstructAllButtonPressed));
            Compare(report, $"refining {Ore} materials", forge => Confirm(forge.OnRefineAllButtonPressed));
        }
    }

    /// <param name="prepare">Answers with the press that is timed.</param>
    private void Compare(Report report, string what, Func<CraftVC, Action> prepare)
    {
        double little = Median(prepare, divisor: 100);
        report.Row(what, Median(prepare, divisor: 1), "a hundredth of the bag", little);
    }

    private Action Reopen(CraftVC forge)
    {
        var screens = game.gameController.navigationController;
        screens.PopAllViewController();
        return () => screens.Present<CraftVC>(again => again.Setup(forge.poi));
    }

    private Action Confirm(Action ask)
    {
        ask();
        return game.Top<GeneralDialogVC>().OnYesPressed;
    }

    private double Median(Func<CraftVC, Action> prepare, int divisor) =>
        Enumerable.Range(0, Rounds).Select(_ => Time(prepare, divisor)).Order().ElementAt(Rounds / 2);

    private double Time(Func<CraftVC, Action> prepare, int divisor)
    {
        var bag = game.gameController.inventoryController;
        var armor = bag.GetItemTemplates(ItemCategory.Armor);
        bag.items.Clear();
        bag.rewardedInventoryCapacity = 1_000_000;
        for (int i = 0; i < Things / divisor; i++)
            bag.Add(i % (Things / Pieces) == 0 ? ItemId.Tier1Bow : armor[i * 7 % armor.Count].id, 1);
        bag.Add(ItemId.Tier1WeaponIngredient0, Ore / divisor);

        var press = prepare(game.VisitStation(BuildingId.WeaponCraftStation, level: 5));
        Play();
        long start = Stopwatch.GetTimestamp();
        press();
        Play();
        double taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        game.gameController.navigationController.PopAllViewController();
        return taken;
    }

    private void Play()
    {
        window.NextFrame();
        game.Loop.Advance(FrameSeconds);
        game.Loop.Draw(window.Picture, FrameSeconds);
        window.Finish();
    }
}
