using System.Globalization;

namespace Vornhollow.Engine;

/// <summary>Turns walked metres into steps and remembers when they were taken, for the last days.</summary>
public sealed class StepDiary : IStepCounter
{
    private const double StepLength = 0.75;
    private const long SecondsKept = 3 * 86400;

    private readonly List<(long Second, int Steps)> entries = [];
    private double metresLeft;

    public void Walk(double metres, DateTime now)
    {
        metresLeft += metres;
        int steps = (int)(metresLeft / StepLength);
        if (steps == 0)
            return;
        metresLeft -= steps * StepLength;
        // A second counts at its end, so that a question asked in the middle of it misses no steps that follow.
        long second = SecondOf(now) + 1;
        if (entries is [.., var last] && last.Second == second)
            entries[^1] = (second, last.Steps + steps);
        else
            entries.Add((second, steps));
    }

    public int Between(DateTime from, DateTime to)
    {
        long first = SecondOf(from),
            last = SecondOf(to);
        return entries.Where(entry => entry.Second > first && entry.Second <= last).Sum(entry => entry.Steps);
    }

    /// <summary>One entry for each minute of walking.</summary>
    internal string Write()
    {
        if (entries is [.., var newest])
            entries.RemoveAll(entry => entry.Second < newest.Second - SecondsKept);
        return string.Join(
            ' ',
            entries.GroupBy(entry => entry.Second / 60).Select(minute => $"{minute.First().Second}:{minute.Sum(entry => entry.Steps)}")
        );
    }

    /// <summary>What cannot be read is left out.</summary>
    internal void Read(string text)
    {
        foreach (string entry in text.Split(' '))
            if (
                entry.Split(':') is [var when, var count]
                && long.TryParse(when, CultureInfo.InvariantCulture, out long second)
                && ushort.TryParse(count, CultureInfo.InvariantCulture, out ushort steps)
            )
                entries.Add((second, steps));
    }

    private static long SecondOf(DateTime time) => (time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
}
