using System.Diagnostics;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>
/// The map in a town: a standing frame, then a long run. RUN_MINUTES says how long; it is played three frames to the second.
/// </summary>
sealed class MapBench : IMeasurement
{
    private const int FramesPerMinute = 180,
        Neighbours = 20;

    private static readonly Coordinates Town = new(48.66406, 13.49250);

    public void Measure(Window window, Report report)
    {
        var source = new BuiltInWorld(7);
        report.Row("building a tile of the town, on a worker", BuildTile(source), "one of bare land", BuildTile(new TestGame.PlainLand()));

        using var game = new TestGame(window: window);
        var map = game.LoadMap(Town, source);
        var world = game.Host.Graphics!.World;
        for (var clock = Stopwatch.StartNew(); map.activeTiles.Count < 9 || clock.Elapsed.TotalSeconds < 4; )
            Report.Frame(window, () => Play(1 / 60f), times: 1);

        double empty = Report.EmptyFrame(window);
        var (land, whole) = Report.FramesInTurn(
            window,
            () =>
            {
                world.Begin(window.Picture, map.goMap.Streamer!, map.orbitCamera, seconds: 0);
                world.End(window.Picture);
            },
            () => Play(1 / 60f)
        );
        report.Row("the land alone", land, "an empty frame", empty);
        report.Row("a frame on the map, the whole game on nine tiles", whole, "the land alone", land);
        report.Row("its rules alone", Report.Median(() => game.Loop.Advance(1 / 60f)), "the whole frame", whole);
        Run(int.TryParse(Environment.GetEnvironmentVariable("RUN_MINUTES"), out int minutes) ? minutes : 10);

        void Play(float seconds)
        {
            game.Loop.Advance(seconds);
            game.Loop.Draw(window.Picture, seconds);
        }

        void Run(int minutes)
        {
            var (times, memory) = (new double[minutes * FramesPerMinute], new List<string>());
            double[] ownTimes = new double[times.Length];
            int late = 0,
                tiles = 0;
            var atFirst = Memory();
            map.goMap.TileLoaded += _ => tiles++;
            foreach (var key in (Key[])[Key.W, Key.Shift])
                game.Loop.Handle(new KeyPressed(0, key, default, IsRepeat: false));
            for (int frame = 0; frame < times.Length; frame++)
            {
                map.orbitCamera.Yaw = MathF.Tau * frame / (30 * FramesPerMinute); // once round in half an hour
                // Processor time over all cores: what other programs do meanwhile does not count.
                double ownBefore = OwnMilliseconds();
                var before = Environment.CpuUsage.TotalTime;
                window.NextFrame();
                Play(60f / FramesPerMinute);
                window.Finish();
                window.Present();
                times[frame] = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
                ownTimes[frame] = OwnMilliseconds() - ownBefore;
                if (map.GetMapTileForCoord(game.gameController.locationManager.currentLocation) is not { spawnedAllPois: true })
                    late++;
                if ((frame + 1) % (times.Length / 6) == 0)
                    memory.Add($"{GC.GetTotalMemory(false) >> 20}/{Environment.WorkingSet >> 20}");
            }
            game.Scene.Step(); // throws what has failed on the way

            report.Row(
                $"running for {minutes} minutes: processor time of a frame",
                $"{Middle(times):0} ms",
                $"{tiles} new tiles, {late} frames on a tile that was not ready"
            );
            ReportSlowest("  slowest hundredth, and worst, to their neighbours", times);
            if (OperatingSystem.IsLinux())
                ReportSlowest("  the same without workers and the compiler", ownTimes);
            report.Row("  MB of heap/process along the way", "", string.Join("  ", memory));
            report.Row("  figures that hold graphics memory", $"{game.Host.Figures.CountOnCard}");
            var atLast = Memory();
            report.Row($"memory after {minutes} minutes: heap", $"{atLast.Heap} MB", $"{atFirst.Heap} MB before them");
            report.Row("  the whole process", $"{atLast.Process} MB", $"{atFirst.Process} MB before them");
        }

        // Town and open country cost differently, so each frame is held against those around it.
        void ReportSlowest(string what, double[] times)
        {
            double[] ratios =
            [
                .. times
                    .Select((time, i) => time / Middle(times[Math.Max(0, i - Neighbours)..Math.Min(times.Length, i + Neighbours)]))
                    .Order(),
            ];
            report.Row(
                what,
                $"{ratios[ratios.Length * 99 / 100]:0.00} ×, {ratios[^1]:0.00} ×",
                $"{ratios.Count(ratio => ratio > 1.6)} of {ratios.Length} above 1.6 ×"
            );
        }
    }

    private static double Middle(double[] values) => values.Order().ElementAt(values.Length / 2);

    /// <summary>
    /// Processor time of the threads that a frame waits for: the main one and a software driver's. Only Linux tells it so finely.
    /// </summary>
    private static double OwnMilliseconds()
    {
        if (!OperatingSystem.IsLinux())
            return 0;
        double nanoseconds = 0;
        foreach (string thread in Directory.GetDirectories("/proc/self/task"))
            try
            {
                bool isOwn =
                    Path.GetFileName(thread) == $"{Environment.ProcessId}"
                    || File.ReadAllText($"{thread}/comm").StartsWith("llvmpipe", StringComparison.Ordinal);
                if (isOwn)
                    nanoseconds += long.Parse(File.ReadAllText($"{thread}/schedstat").Split(' ')[0]);
            }
            catch (IOException)
            {
                // A worker has ended meanwhile.
            }
        return nanoseconds / 1e6;
    }

    private static (long Heap, long Process) Memory() => (GC.GetTotalMemory(forceFullCollection: true) >> 20, Environment.WorkingSet >> 20);

    /// <summary>
    /// The one that the player stands on, at its best of many times: the runtime takes a good second to make this code fast.
    /// </summary>
    private static double BuildTile(ITileSource source) =>
        Enumerable
            .Range(0, 40)
            .Min(_ =>
            {
                using var streamer = new TileStreamer(source, new MapFrame(Town), isDrawn: false);
                streamer.Update(Vector3.Zero);
                return streamer.TileAt(Vector3.Zero)!.BuildMilliseconds;
            });
}
