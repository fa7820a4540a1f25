namespace Vornhollow.Game.Tests;

/// <summary>Whoever waits for the other threads after each frame gets their answers in the next, however busy the computer is.</summary>
public static class Workers
{
    private static readonly TimeSpan LongestWork = TimeSpan.FromSeconds(30);

    /// <summary>The test runner may keep some threads for itself.</summary>
    private static int alwaysBusy = int.MaxValue;

    public static void WaitUntilIdle()
    {
        if (!SpinWait.SpinUntil(IsIdle, LongestWork))
            alwaysBusy = int.MaxValue;
    }

    private static bool IsIdle()
    {
        if (ThreadPool.PendingWorkItemCount > 0)
            return false;
        ThreadPool.GetMaxThreads(out int most, out _);
        ThreadPool.GetAvailableThreads(out int free, out _);
        alwaysBusy = Math.Min(alwaysBusy, most - free);
        return most - free == alwaysBusy;
    }
}
