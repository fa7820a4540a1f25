/*
 * Opens the screens one after another over a town and then runs twenty fights, for three rounds on
 * the same game. TryOpen gives a screen's time or null, Fight plays through a battle's beginning
 * and back to the map, and both leave the bare map behind for whatever comes next. Play is the one
 * frame that everything is driven by, and Settle repeats it until loading has died down. The
 * process's memory is read before the first round and after each, so growth from round to round
 * shows what stays behind.
 */
using System.Diagnostics;
using System.Reflection;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>
/// Every screen, filled by its first sample, over a town, and twenty fights; three times over. The memory means something only when
/// nothing else was measured before.
/// </summary>
sealed class ScreensBench : IMeasurement
{
    private const int Rounds = 3,
        Fights = 20;
    private const float FrameSeconds = 1 / 60f;

    private static readonly Coordinates Town = new(48.66406, 13.49250);

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        game.LoadMap(Town, new BuiltInWorld(7));
        game.SkipTutorials();
        // The measurements need the whole neighbourhood of nine tiles, which arrives over several
        // frames.
        while (game.gameController.mapController.activeTiles.Count < 9)
            Play();
        Settle();
        // As the program does when it arrives on the map.
        game.Host.Graphics!.TidyUp();
        var screens = ScreenCheck.ClassesWithFile(typeof(Hud).Assembly).Where(type => type.IsSubclassOf(typeof(ViewController))).ToList();
        Dictionary<string, double> opening = [];
        // A set, since a screen that fails does so in each round but should be named once.
        SortedSet<string> leftOut = [];
        List<long> memory = [MegabytesOnTheMap()];

        for (int round = 0; round < Rounds; round++)
        {
            // Round 0 only warms up and its times are dropped; of the later two the shorter is
            // kept. A screen that took 90, 40 and 35 ms is reported with 35.
            foreach (var type in screens)
                if (TryOpen(type) is not { } taken)
                    leftOut.Add(type.Name);
                else if (round > 0)
                    opening[type.Name] = Math.Min(taken, opening.GetValueOrDefault(type.Name, double.MaxValue));
            for (int fight = 0; fight < Fights; fight++)
                Fight(fight);
            memory.Add(MegabytesOnTheMap());
        }

        report.Row(
            $"opening one of {opening.Count} screens again, the median",
            $"{opening.Values.Order().ElementAt(opening.Count / 2):0} ms"
        );
        foreach (var (name, milliseconds) in opening.OrderByDescending(screen => screen.Value).Take(6))
            report.Row($"  {name}", $"{milliseconds:0} ms");
        report.Row("MB of the process: on the map, and after each round", "", string.Join("  ", memory));
        if (leftOut.Count > 0)
            report.Note($"their samples need a game of their own: {string.Join(", ", leftOut)}");

        // From its file to its first picture, without the time that making up its content takes.
        double? TryOpen(Type type)
        {
            var stack = game.gameController.navigationController;
            try
            {
                var clock = Stopwatch.StartNew();
                var screen = (ViewController)ScreenLoader.Load(type);
                clock.Stop();
                // Unwrapped exceptions matter here: a TargetInvocationException would slip past
                // the filter below and end the whole measurement.
                Sample.FillersOf(type)[0]?.Invoke(screen, BindingFlags.DoNotWrapExceptions, null, null, null);
                // One of them travels, and in another town the whole game would begin anew.
                game.Host.Phone.PlaceAt(Town.latitude, Town.longitude);
                // Resumes the same clock, so loading and presenting add up while the filling in
                // between is left out.
                clock.Start();
                stack.PresentViewController(screen, animated: false);
                Play();
                clock.Stop();
                // After the clock has stopped, so that pictures still loading neither count for
                // this screen nor burden the next.
                Settle();
                return clock.Elapsed.TotalMilliseconds;
            }
            catch (Exception e) when (e is InvalidOperationException or NullReferenceException or ArgumentException)
            {
                return null;
            }
            finally
            {
                // Runs after a failure too, or a half-opened screen would lie beneath the next
                // one.
                stack.PopAllViewController();
                Play(); // the bare map, from which the next one is opened
            }
        }

        void Fight(int number)
        {
            // Every seventh creature, from 0 to 133, so the list must hold at least 134.
            var creature = game.gameController.enemyController.enemyConfigs[number * 7];
            game.Health = 1000;
            var setup = new BattleSetup(BattleKind.Creature, game.PointOf(PoiType.Enemy, creature), [creature], 1);
            game.Battle.battleControllerScene.Prepare(setup);
            // Preparing goes on over several frames, and the fight may start only when the scene
            // is ready.
            while (!game.Battle.battleControllerScene.IsReady)
                Play();
            game.StartFight(setup);
            Settle();
            game.gameController.SwitchToMap();
            // The stack is cleared only once the fade back to the map is over.
            game.Scene.StepUntil(() => !game.gameController.hudVC.fadeTransition.transitioning);
            game.gameController.navigationController.PopAllViewController();
        }

        void Settle()
        {
            // Ends as soon as sprites and figures are at rest, but after five real seconds at the
            // latest, so that something that never rests cannot hang the run.
            for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < 5; )
            {
                Play();
                if (game.Host.Sprites.IsSettled && game.Host.Figures.IsIdle)
                    break;
            }
        }

        long MegabytesOnTheMap()
        {
            // 300 frames are five seconds of the game, time for it to come to rest before the
            // reading.
            for (int frame = 0; frame < 300; frame++)
                Play();
            return Environment.WorkingSet >> 20;
        }

        void Play()
        {
            // Game time moves by a fixed sixtieth however long the frame really takes. Finish
            // waits for the graphics card, whose work thus falls within the time measured by
            // TryOpen.
            window.NextFrame();
            game.Loop.Advance(FrameSeconds);
            game.Loop.Draw(window.Picture, FrameSeconds);
            window.Finish();
        }
    }
}
