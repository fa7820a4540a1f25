namespace Vornhollow.Game;

/// <summary>When to ask the backend for news: soon while there are some, ever more rarely while there are none, one question at a time.</summary>
public sealed class PollTimer(Clock clock, float active, float firstInactive, float maxInactive)
{
    private float interval;
    private double nextPollTime = double.PositiveInfinity;
    private bool isInProgress;

    /// <summary>Begins with the shortest wait, counted from now. Nothing is due before the first call.</summary>
    public void Reset() => Wait(active);

    /// <summary>True when it is time to ask. <see cref="End"/> must follow.</summary>
    public bool TryBegin()
    {
        if (isInProgress || clock.RealTime < nextPollTime)
            return false;
        return isInProgress = true;
    }

    /// <summary>A failure keeps the wait as it is.</summary>
    public void End(bool success, bool hasNews)
    {
        isInProgress = false;
        if (!success)
            Wait(interval);
        else if (hasNews)
            Reset();
        else
            Wait(interval <= active ? firstInactive : maxInactive);
    }

    private void Wait(float seconds)
    {
        interval = seconds;
        nextPollTime = clock.RealTime + seconds;
    }
}
