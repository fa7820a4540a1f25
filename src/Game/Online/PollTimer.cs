namespace Vornhollow.Game;

/// <summary>When to ask the backend for news: soon while there are some, ever more rarely while there are none, one question at a time.</summary>
/// <param name="waits">Seconds from an answer to the next question. Each answer without news moves on to the next of them.</param>
public sealed class PollTimer(Clock clock, params int[] waits)
{
    private int step;
    private double since;
    private bool wasNeeded,
        isUnderWay,
        wasResetMeanwhile;

    /// <summary>Begins anew with the shortest wait, whatever a question that is under way may bring.</summary>
    public void Reset()
    {
        step = 0;
        since = clock.RealTime;
        wasResetMeanwhile = true;
    }

    /// <summary>For every frame. When it says yes, the caller asks, and calls <see cref="End"/> with the answer.</summary>
    /// <param name="isNeeded">The waiting begins when this turns true.</param>
    public bool TryBegin(bool isNeeded = true)
    {
        if (isNeeded && !wasNeeded)
            Reset();
        wasNeeded = isNeeded;
        if (!isNeeded || isUnderWay || clock.RealTime - since < waits[step])
            return false;
        wasResetMeanwhile = false;
        return isUnderWay = true;
    }

    /// <summary>A failure keeps the wait as it is.</summary>
    public void End(bool success, bool hasNews)
    {
        isUnderWay = false;
        since = clock.RealTime;
        if (success && hasNews)
            step = 0;
        else if (success && !wasResetMeanwhile)
            step = Math.Min(step + 1, waits.Length - 1);
    }
}
