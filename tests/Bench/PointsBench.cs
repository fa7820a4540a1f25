/*
 * Loads a town until nine tiles have their points, then measures two things on that one game.
 * First it refills the town's tile thirty times, timing each step of the game by itself. Then it
 * compares steps, garbage and whole frames with the points in place and with the tiles' lists
 * emptied. The order matters, since the second part copies the lists that the first has left
 * filled.
 */
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>What the points of interest cost in a town: filling a tile, and a frame with nine tiles full of them.</summary>
sealed class PointsBench : IMeasurement
{
    private const int Rounds = 7,
        Steps = 500;

    public void Measure(Window window, Report report)
    {
        var world = new BuiltInWorld(seed: 7);
        using var game = new TestGame(window: window);
        var map = game.LoadMap(world.TownNear(TestGame.Meadow), world);
        while (map.activeTiles.Count(tile => tile.spawnedAllPois) < 9)
            Frame();
        var town = map.GetMapTileForCoord(game.gameController.locationManager.currentLocation)!;
        report.Note($"{map.GetAllPOIs().Count} on nine tiles, {town.spawnedPOIs.Count} in the town's");

        // The least total of thirty fillings counts, as the one least disturbed by the rest of the
        // machine.
        var fillings = Enumerable.Range(0, 30).Select(_ => Fill()).ToList();
        report.Row(
            "filling the town's tile",
            fillings.Min(steps => steps.Sum()),
            "drawing its slots alone",
            Report.Median(() => town.GetSelectedPoiLocations())
        );
        report.Row(
            $"  the longest of its {fillings[0].Count} steps",
            fillings.Min(steps => steps.Max()),
            "a step without",
            Report.Median(() => game.Scene.Step())
        );

        // With and without in turns, so that both meet the same load on the machine.
        var points = map.activeTiles.ToDictionary(tile => tile, tile => tile.spawnedPOIs.ToList());
        // The lists are copied, because clearing a tile's own list would otherwise empty what has
        // to be put back.
        List<(double Step, double Frame, long Garbage)> with = [],
            without = [];
        for (int round = 0; round < Rounds; round++)
        {
            with.Add(Take());
            foreach (var tile in points.Keys)
                tile.spawnedPOIs.Clear();
            without.Add(Take());
            // Restored at the end of each round, so that the next one starts with points again.
            foreach (var (tile, own) in points)
                tile.spawnedPOIs.AddRange(own);
        }
        report.Row("a step of the game, its picture composed", with.Min(run => run.Step), "without points", without.Min(run => run.Step));
        report.Row("garbage of that step", $"{with.Min(run => run.Garbage)} B", $"without points {without.Min(run => run.Garbage)} B");
        report.Row("a whole frame", with.Min(run => run.Frame), "without points", without.Min(run => run.Frame));

        List<double> Fill()
        {
            List<double> steps = [];
            // With times: 1 Report.Median warms up 1 / 3 = 0 times, so each entry is exactly one
            // step and none goes by untimed.
            for (town.UpdatePOIs(); !town.spawnedAllPois; )
                steps.Add(Report.Median(() => game.Scene.Step(), times: 1));
            return steps;
        }

        (double, double, long) Take()
        {
            // 30 steps to warm up and 500 timed ones, before another 500 are run for their garbage
            // alone.
            double step = Report.Median(Step, Steps);
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < Steps; i++)
                Step();
            // Bytes per step, rounded down, and of this thread only: what other threads allocate
            // is not in it.
            long garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / Steps;
            return (step, Report.Frame(window, Frame, times: 20), garbage);
        }

        void Step()
        {
            game.Scene.Step();
            map.ComposePicture();
        }

        void Frame()
        {
            game.Scene.Step();
            game.Loop.Draw(window.Picture, 0.02f);
        }
    }
}
