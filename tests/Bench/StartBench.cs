/*
 * Measures what saving costs inside this process, then how long the real program takes from its
 * start to the map. For the second part Measure prepares a data folder with a saved game, and
 * RunUntil starts the program on it, reads its output until the expected words appear, and kills
 * it. A start that only prints its help is the yardstick, as it contains the runtime's own share.
 */
using System.Diagnostics;
using Vornhollow.Desktop;

namespace Vornhollow.Bench;

/// <summary>From the command to the map in the real program, and what saving costs.</summary>
sealed class StartBench : IMeasurement
{
    private const int Starts = 5;

    public void Measure(Window window, Report report)
    {
        MeasureSaving(report);
        // The programs started below take a screen if there is one.
        if (OperatingSystem.IsLinux())
            Environment.SetEnvironmentVariable("SDL_VIDEO_DRIVER", "wayland,x11,offscreen");

        string folder = Directory.CreateTempSubdirectory("vornhollow").FullName;
        using (var game = new HeadlessGame(new Options { DataFolder = folder }))
        {
            game.Start(TimeUtil.GetLocalUnixTime());
            // Saved with the character marked as set up, and written synchronously, so the file is
            // complete before another process reads it.
            game.gameController.characterController.wasCharacterSetup = true;
            game.gameController.Save(async: false);
        }
        string[] play = ["--data", folder, "--mute", "--at", "48.2,16.37"];
        double bare = Report.Median(() => RunUntil("Vornhollow:", "--help"), times: 3);
        // Run once and before the others, because later starts use the same folder and find what
        // this one left there.
        report.Row("start to map, no model made yet", RunUntil(LoadingScreenVC.ReadyMessage, play), "--help", bare);
        // The median of five: sorted, the element at index 2.
        report.Row(
            "start to map",
            Enumerable.Range(0, Starts).Select(_ => RunUntil(LoadingScreenVC.ReadyMessage, play)).Order().ElementAt(Starts / 2),
            "--help",
            bare
        );
        Directory.Delete(folder, recursive: true);
    }

    private static void MeasureSaving(Report report)
    {
        using var game = new TestGame();
        var hub = game.gameController;
        hub.inventoryController.LoadDemonstrationKit();
        // The yardstick writes exactly as many bytes as a save has in JSON, and flushes them to
        // the disk.
        byte[] bytes = System.Text.Encoding.UTF8.GetBytes(hub.GatherSaveGame().ToJson());
        double disk = Report.Median(() =>
        {
            using var file = File.Create(Path.Combine(game.Host.DataFolder, "plain"));
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        });
        report.Row(
            $"a save of {bytes.Length / 1024} KB: the frame's share",
            Report.Median(() => hub.GatherSaveGame()),
            "a plain write",
            disk
        );
        report.Row("the same, until it is on the disk", Report.Median(() => hub.Save(async: false)), "a plain write", disk);
        report.Row("restart without the map", Report.Median(game.Restart, times: 15), "a plain write", disk);
        report.Row("a new game for a test", Report.Median(() => new TestGame().Dispose(), times: 15), "a plain write", disk);
    }

    /// <summary>Milliseconds until the program says so; it is then ended.</summary>
    private static double RunUntil(string words, params string[] arguments)
    {
        long start = Stopwatch.GetTimestamp();
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, .. arguments]) { RedirectStandardOutput = true }
        )!;
        // Kills a program that stays silent for a minute. Its output then ends, ReadLine returns
        // null, and the exception below is thrown where the loop would otherwise wait forever.
        using var patience = new Timer(_ => program.Kill(), null, TimeSpan.FromMinutes(1), Timeout.InfiniteTimeSpan);
        while (
            !(program.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"The game never said \"{words}\"")).StartsWith(
                words,
                StringComparison.Ordinal
            )
        ) { }
        double taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // The time is already taken, so ending the program does not count. Waiting for the exit
        // keeps it from overlapping with the next start or with the deletion of the folder.
        program.Kill();
        program.WaitForExit();
        return taken;
    }
}
