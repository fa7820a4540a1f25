using System.Diagnostics;

namespace Vornhollow.Bench;

/// <summary>The real program in a process of its own, from its start until it has said some words and on.</summary>
sealed class RunningProgram : IDisposable
{
    private readonly Process process;

    public RunningProgram(string[] command, string until, params string[] arguments)
    {
        var start = new ProcessStartInfo(command[0], [.. command[1..], .. arguments]) { RedirectStandardOutput = true };
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        if (OperatingSystem.IsLinux())
            start.Environment["SDL_VIDEO_DRIVER"] = "x11,wayland,offscreen";

        long began = Stopwatch.GetTimestamp();
        process = Process.Start(start)!;
        using var patience = new Timer(_ => process.Kill(), null, TimeSpan.FromMinutes(3), Timeout.InfiniteTimeSpan);
        string line;
        do line = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"The game never said \"{until}\"");
        while (!line.StartsWith(until, StringComparison.Ordinal));
        Milliseconds = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        _ = process.StandardOutput.ReadToEndAsync();
    }

    /// <summary>How long it took to say the words.</summary>
    public double Milliseconds { get; }

    public long Megabytes
    {
        get
        {
            process.Refresh();
            return process.WorkingSet64 >> 20;
        }
    }

    /// <summary>Watches it for some seconds. 100 is one core.</summary>
    public double ProcessorPercent()
    {
        const int Seconds = 5;
        var before = process.TotalProcessorTime;
        Thread.Sleep(Seconds * 1000);
        return (process.TotalProcessorTime - before).TotalSeconds * 100 / Seconds;
    }

    /// <summary>Does something to its window, which is "%1" in the command.</summary>
    public void XDoTool(string command)
    {
        using var search = Process.Start(
            new ProcessStartInfo("xdotool", $"search --sync --onlyvisible --pid {process.Id}") { RedirectStandardOutput = true }
        )!;
        Process.Start("xdotool", command.Replace("%1", search.StandardOutput.ReadLine())).WaitForExit();
        Thread.Sleep(1500);
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
