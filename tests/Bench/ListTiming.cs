using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>What it costs to open a screen with a long list and to scroll through it, beside the bag of the same game.</summary>
sealed class ListTiming(TestGame game, Window window, Report report)
{
    private const float FrameSeconds = 1 / 60f;

    private double? bagOpening;

    /// <param name="isFilled">Asked every frame from the opening on, until the rows are there.</param>
    /// <param name="setUp">Called before the screen is presented.</param>
    public void Print<TScreen>(string what, Func<TScreen, ListView> listOf, Func<TScreen, bool> isFilled, Action<TScreen>? setUp = null)
        where TScreen : ViewController
    {
        bagOpening ??= Take<InventoryVC>(screen => screen.itemList, _ => true, null).Opening;
        var taken = Take(listOf, isFilled, setUp);
        report.Row($"opening {what}, up to their first picture", taken.Opening, "the bag", bagOpening.Value);
        report.Row("  a frame while they scroll", taken.Scrolling, "a frame while they rest", taken.Resting);
    }

    private (double Opening, double Resting, double Scrolling) Take<TScreen>(
        Func<TScreen, ListView> listOf,
        Func<TScreen, bool> isFilled,
        Action<TScreen>? setUp
    )
        where TScreen : ViewController
    {
        var hub = game.gameController;
        TScreen screen = null!;
        double opening = Report.Frame(window, Open, times: 9);
        double resting = Report.Frame(window, Play);
        return (opening, resting, Report.Frame(window, Scroll, times: 100));

        void Open()
        {
            hub.navigationController.PopAllViewController();
            screen = ResourcesUtil.LoadGUI<TScreen>(hub);
            setUp?.Invoke(screen);
            hub.navigationController.PresentViewController(screen, animated: false);
            game.Scene.StepUntil(() => isFilled(screen));
            Play();
        }

        void Scroll()
        {
            listOf(screen).Offset += 40;
            Play();
        }
    }

    private void Play()
    {
        game.Loop.Advance(FrameSeconds);
        game.Loop.Draw(window.Picture, FrameSeconds);
    }
}
