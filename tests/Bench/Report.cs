using System.Diagnostics;

namespace Vornhollow.Bench;

/// <summary>One subject of the table. Every class that implements this is found and run.</summary>
interface IMeasurement
{
    void Measure(Window window, Report report);
}

/// <summary>The table: each figure beside a baseline from the same run, so that a busy machine cannot pass for slow code.</summary>
sealed class Report(TextWriter table)
{
    public void Heading(string subject) => table.WriteLine($"\n{subject}");

    public void Note(string words) => table.WriteLine($"  ({words})");

    public void Row(string what, string figure, string beside = "") => table.WriteLine($"  {what, -60} {figure, 14}   {beside}".TrimEnd());

    public void Row(string what, double milliseconds, string baseline, double baselineMilliseconds) =>
        Row(what, $"{milliseconds:0.###} ms", $"{milliseconds / baselineMilliseconds:0.0#} × {baseline} ({baselineMilliseconds:0.###} ms)");

    /// <summary>Milliseconds that a piece of work usually takes, once the runtime has compiled it.</summary>
    public static double Median(Action work, int times = 60)
    {
        for (int i = 0; i < Math.Min(times / 3, 30); i++)
            work();
        var taken = new double[times];
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            taken[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(taken);
        return taken[times / 2];
    }

    /// <summary>Milliseconds of a whole frame, the graphics card's share included.</summary>
    public static double Frame(Window window, Action draw, int times = 60) =>
        Median(
            () =>
            {
                window.NextFrame();
                draw();
                window.Finish();
                window.Present();
            },
            times
        );

    /// <summary>The same for two kinds of frame, one after the other, so that a change of the machine's pace meets both.</summary>
    public static (double One, double Other) FramesInTurn(Window window, Action drawOne, Action drawOther)
    {
        const int Times = 120;
        double[] one = new double[Times],
            other = new double[Times];
        for (int i = 0; i < Times; i++)
            (one[i], other[i]) = (Frame(window, drawOne, times: 1), Frame(window, drawOther, times: 1));
        return (one.Order().ElementAt(Times / 2), other.Order().ElementAt(Times / 2));
    }

    public static double EmptyFrame(Window window) => Frame(window, () => window.Picture.Clear());
}
