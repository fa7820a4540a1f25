namespace Vornhollow.Game;

/// <summary>When to ask for news again. Each answer without any moves on to the next of the intervals, which are seconds.</summary>
internal sealed class BackgroundPoll(params int[] intervals)
{
    private int step;
    private double since;
    private bool wasNeeded,
        isUnderWay,
        wasResetMeanwhile;

    public void Reset(double now) => (step, since, wasResetMeanwhile) = (0, now, true);

    /// <summary>For every frame. When it says yes, the caller asks, and ends the poll with the answer.</summary>
    public bool TryBegin(double now, bool isNeeded)
    {
        if (isNeeded && !wasNeeded)
            Reset(now);
        wasNeeded = isNeeded;
        if (!isNeeded || isUnderWay || now - since < intervals[step])
            return false;
        (isUnderWay, since, wasResetMeanwhile) = (true, now, false);
        return true;
    }

    public void End(double now, bool success, bool hadNews)
    {
        isUnderWay = false;
        if (success && hadNews)
            Reset(now);
        else if (success && !wasResetMeanwhile)
            step = Math.Min(step + 1, intervals.Length - 1);
    }
}

/// <summary>A screen that asks for shared data itself. While it is on the stack, the background leaves that data alone.</summary>
public interface IPollingScreen
{
    bool Polls(SharedData data);
}

public enum SharedData
{
    Chat,
    Portals,
    Board,
}
