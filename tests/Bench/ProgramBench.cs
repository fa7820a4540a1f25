using Vornhollow.Desktop;

namespace Vornhollow.Bench;

/// <summary>
/// The real program with sound: its start, its memory and what it takes of the processor. EARLIER_CHECKOUT names another checkout to
/// stand beside it, RUN_MINUTES how long it runs across the map. The window is worked with xdotool; minimising needs a window manager.
/// </summary>
sealed class ProgramBench : IMeasurement
{
    private const int Starts = 3;

    public void Measure(Window window, Report report)
    {
        var figures = MeasureCheckout(Path.GetFullPath(Content.PathOf("..")));
        var earlier = Environment.GetEnvironmentVariable("EARLIER_CHECKOUT") is { } folder ? MeasureCheckout(folder) : null;
        for (int i = 0; i < figures.Count; i++)
            report.Row(figures[i].What, figures[i].Figure, earlier == null ? "" : $"earlier {earlier[i].Figure}");
    }

    private static List<(string What, string Figure)> MeasureCheckout(string checkout)
    {
        string folder = Directory.CreateTempSubdirectory("vornhollow").FullName;
        SaveAHero(folder);
        // The backend's files are of this version, and would turn an earlier one away.
        foreach (string file in Directory.GetFiles(folder))
            File.Delete(file);
        string[] script = ["bash", Path.Combine(checkout, "play")],
            program = ["dotnet", Path.Combine(checkout, "src/Desktop/bin/Release/net10.0/Vornhollow.dll")];
        new RunningProgram(script, until: "Vornhollow:", "--help").Dispose(); // builds it

        List<(string, string)> figures = [];
        using (var first = Start(program))
        {
            figures.Add(("start to map, nothing cached yet", $"{first.Milliseconds:0} ms"));
            Thread.Sleep(5000);
        }
        figures.Add(("start to map", MedianStart(program)));
        figures.Add(("the same through ./play", MedianStart(script)));
        if (Environment.GetEnvironmentVariable("DISPLAY") != null)
            using (var running = Start(program))
                figures.AddRange(Watch(running));
        Directory.Delete(folder, recursive: true);
        return figures;

        RunningProgram Start(string[] command) => new(command, LoadingScreenVC.ReadyMessage, "--data", folder, "--at", "48.66406,13.4925");

        string MedianStart(string[] command) =>
            $"{Enumerable.Range(0, Starts).Select(_ => StartOnce(command)).Order().ElementAt(Starts / 2):0} ms";

        double StartOnce(string[] command)
        {
            using var running = Start(command);
            Thread.Sleep(2000); // the loading screen's slide, after which the notes for the next start are written
            return running.Milliseconds;
        }
    }

    private static IEnumerable<(string, string)> Watch(RunningProgram program)
    {
        program.XDoTool("windowfocus %1");
        yield return ("memory on arrival", $"{program.Megabytes} MB");
        yield return ("processor on the map", $"{program.ProcessorPercent():0} %");

        int minutes = int.TryParse(Environment.GetEnvironmentVariable("RUN_MINUTES"), out int given) ? given : 10;
        List<long> memory = [];
        program.XDoTool("keydown shift keydown w");
        for (int i = 0; i < 5; i++)
        {
            Thread.Sleep(TimeSpan.FromMinutes(minutes) / 5);
            memory.Add(program.Megabytes);
        }
        program.XDoTool("keyup w keyup shift");
        yield return ($"memory while running for {minutes} minutes", $"{string.Join(" ", memory)} MB");

        program.XDoTool("key Escape");
        yield return ("processor behind a still screen", $"{program.ProcessorPercent():0} %");
        program.XDoTool("windowminimize %1");
        yield return ("processor when minimised", $"{program.ProcessorPercent():0} %");
    }

    /// <summary>One who has seen everything, so that no screen opens by itself.</summary>
    private static void SaveAHero(string folder)
    {
        using var game = new HeadlessGame(new Options { DataFolder = folder });
        game.Start(TimeUtil.GetLocalUnixTime());
        var hub = game.gameController;
        hub.characterController.wasCharacterSetup = hub.discordInviteShown = true;
        hub.changelogController.MarkCurrentAppVersionAsSeen();
        hub.dailyRewardsController.UpdateDailyReward();
        hub.dailyRewardsController.TryClaim();
        hub.Save(async: false);
    }
}
