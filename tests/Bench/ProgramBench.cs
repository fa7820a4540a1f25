namespace Vornhollow.Bench;

/// <summary>
/// The real program with sound: its start, its memory and what it takes of the processor. EARLIER_CHECKOUT names another checkout to
/// stand beside it, RUN_MINUTES how long it runs across the map. The window is worked with xdotool; minimising needs a window manager.
/// </summary>
sealed class ProgramBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        using var own = new Checkout(Path.GetFullPath(Content.PathOf("..")));
        using var earlier = Environment.GetEnvironmentVariable("EARLIER_CHECKOUT") is { } folder ? new Checkout(folder) : null;
        ReportStarts("start to map, nothing cached yet", times: 1);
        ReportStarts("start to map", times: 5);
        ReportStarts("the same through ./play", times: 3, throughScript: true);
        if (Environment.GetEnvironmentVariable("DISPLAY") == null)
            return;

        var figures = Watch(own);
        var before = earlier == null ? null : Watch(earlier);
        for (int i = 0; i < figures.Count; i++)
            report.Row(figures[i].What, figures[i].Figure, before == null ? "" : $"earlier {before[i].Figure}");

        // In turn, so that a change of the machine's pace meets both.
        void ReportStarts(string what, int times, bool throughScript = false)
        {
            double[] now = new double[times],
                then = new double[times];
            for (int i = 0; i < times; i++)
            {
                now[i] = own.MeasureStart(throughScript);
                then[i] = earlier?.MeasureStart(throughScript) ?? 0;
            }
            double median = now.Order().ElementAt(times / 2);
            if (earlier == null)
                report.Row(what, $"{median:0} ms");
            else
                report.Row(what, median, "the earlier one", then.Order().ElementAt(times / 2));
        }
    }

    private static List<(string What, string Figure)> Watch(Checkout checkout)
    {
        using var running = checkout.Start();
        return [.. Watch(running)];
    }

    private static IEnumerable<(string, string)> Watch(RunningProgram program)
    {
        program.XDoTool("windowfocus %1");
        yield return ("memory on arrival", $"{program.Megabytes} MB");
        yield return ("processor on the map", $"{program.ProcessorPercent():0} %");

        int minutes = int.TryParse(Environment.GetEnvironmentVariable("RUN_MINUTES"), out int given) ? given : 1;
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
}
