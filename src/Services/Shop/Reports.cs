namespace Vornhollow.Services;

/// <summary>What a stand-in will tell the game, each thing when its time has come.</summary>
sealed class Reports<TListener>
{
    private readonly List<(double Due, Action<TListener> Tell)> waiting = [];
    private double now;

    public void Add(Action<TListener> tell, float afterSeconds = 0) => waiting.Add((now + afterSeconds, tell));

    public void Tell(float secondsPassed, TListener listener)
    {
        now += secondsPassed;
        // A listener may ask for more while it is told.
        for (int i = 0; i < waiting.Count; i++)
        {
            var (due, tell) = waiting[i];
            if (due > now)
                continue;
            waiting.RemoveAt(i--);
            tell(listener);
        }
    }
}
