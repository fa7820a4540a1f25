/*
 * Takes screenshots in two settings, a settlement and fifty fights, and times how long each holds
 * up its frame. Both go through Take, which times the capture and then waits for the finished
 * picture outside the clock; the medians stand beside an ordinary frame of the same scene. The
 * fights also show what accumulates, in files and in memory. Some pictures are put into a
 * temporary folder, which stays after the run so that they can be looked at.
 */
using System.Diagnostics;
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>Pictures to share: how long one holds up its frame, what many leave behind, and some of them to look at.</summary>
sealed class ScreenshotBench : IMeasurement
{
    private const float Frame = 1 / 30f;
    private const int Fights = 50;

    private readonly string folder = Directory.CreateTempSubdirectory("screenshots").FullName;

    public void Measure(Window window, Report report)
    {
        MeasureSettlement(window, report);
        MeasureFights(window, report);
        report.Note($"pictures are in {folder}");
    }

    private void MeasureSettlement(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        game.FoundSettlement(new Coordinates(48.66406, 13.49250), new BuiltInWorld(7));
        List<double> captures = [];
        Photograph("founded");
        foreach (var (i, config) in game.Settlement.GetSettlementBuildingConfigs().Take(16).Index())
        {
            // Turning by 2.4 radians, about 137.5 degrees, and growing with the square root
            // spreads the buildings evenly in a spiral: the first stands at distance 34, the
            // sixteenth at 99.
            var (north, east) = MathF.SinCos(i * 2.4f);
            float distance = 24 * MathF.Sqrt(i + 2);
            game.Raise((BuildingId)config.buildingId, level: 4, east * distance, north * distance);
        }
        Photograph("grown");
        // Nine more for the median, which with the two photographs makes eleven. They are released
        // at once, as nobody looks at them.
        for (int i = 0; i < 9; i++)
            Take(game, "Settlement", ScreenshotTool.TallHeight, captures).Release();
        report.Row("drawing the settlement's picture", Median(captures), "a frame of it", Report.Frame(window, Play, times: 15));

        void Photograph(string name)
        {
            // At least 60 frames, two seconds of the game, because figures and map may look idle
            // before their work has begun; then until both really are.
            for (
                int frame = 0;
                frame < 60 || !game.Host.Figures.IsIdle || !game.gameController.mapController.goMap.Streamer!.IsSettled;
                frame++
            )
                Report.Frame(window, Play, times: 1);
            File.Move(Take(game, "Settlement", ScreenshotTool.TallHeight, captures).FilePath!, Path.Combine(folder, $"{name}.jpg"));
        }

        void Play()
        {
            game.Loop.Advance(Frame);
            game.Loop.Draw(window.Picture, Frame);
        }
    }

    private void MeasureFights(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        game.TakeSword();
        var creatures = game.gameController.enemyController.enemyConfigs;
        List<double> frames = [],
            captures = [];
        long memoryAtFirst = 0;
        for (int fight = 0; fight < Fights; fight++)
        {
            // Few kinds, so that the store of figures is full early and what still grows is the pictures'.
            var creature = creatures[fight % 8 * 19 % creatures.Count];
            var setup = new BattleSetup(BattleKind.Creature, game.PointOf(PoiType.Enemy, creature), [creature], 1);
            game.Battle.battleControllerScene.Prepare(setup);
            StepUntil(game, () => game.Battle.battleControllerScene.IsReady);
            game.StartFight(setup);
            // Draws without advancing, so the fight stands still and the pictures below show the
            // same moment as the baseline.
            frames.Add(Report.Frame(window, () => game.Loop.Draw(window.Picture, Frame), times: 3));
            // The battle is handed every screenshot and none is released here, so that what it
            // keeps shows in the memory row.
            foreach (var moment in Enum.GetValues<BattleScreenshotMoment>())
                game.Battle.SetBattleScreenshot(moment, Take(game, $"Battle_{moment}", ScreenshotTool.ShortHeight, captures));
            game.Battle.screenshotStart!.GetPreviewSprite();
            // One for each kind of creature. Copied rather than moved, since the files in the
            // cache are counted at the end.
            if (fight < 8)
                File.Copy(game.Battle.screenshotStart.FilePath!, Path.Combine(folder, $"fight{fight}.jpg"));
            game.gameController.SwitchToMap();
            game.Scene.StepUntil(() => !game.gameController.hudVC.fadeTransition.transitioning);
            // True at fight 24, when 25 are done. The second half then shows whether memory still
            // grows once the figures are loaded.
            if (fight == Fights / 2 - 1)
                memoryAtFirst = Memory();
        }
        report.Row("drawing a fight's picture", Median(captures), "a frame of it", Median(frames));
        report.Row($"files after {Fights} fights", $"{Directory.GetFiles(game.Host.CacheFolder("screenshots")).Length}");
        report.Row($"memory after {Fights} fights", $"{Memory()} MB", $"{memoryAtFirst} MB after {Fights / 2}");
    }

    private static ShareableScreenshot Take(TestGame game, string name, int height, List<double> times)
    {
        long start = Stopwatch.GetTimestamp();
        var taking = game.gameController.screenshotScript.Take(name, height);
        // Waits for the graphics card before the clock is read, otherwise only the issuing of the
        // commands would be timed.
        game.Host.Graphics!.Window.Finish();
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return game.Await(taking)!;
    }

    /// <summary>Modelling takes real time, of which a game stepped by hand knows nothing.</summary>
    private static void StepUntil(TestGame game, Func<bool> isTrue)
    {
        // The pause gives the modelling real time between steps. There is no limit, so the
        // condition must come true eventually.
        for (; !isTrue(); Thread.Sleep(10))
            game.Scene.Step();
    }

    /// <summary>
    /// For times already taken, in contrast to Report.Median, which runs the work itself. The list
    /// must not be empty; of an even number it takes the upper middle one.
    /// </summary>
    private static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);

    private static long Memory()
    {
        // Collects first, so that the figure is not swollen by garbage, and lets finalizers give
        // back what they hold outside the managed heap.
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        return Environment.WorkingSet >> 20;
    }
}
