using System.Diagnostics;

namespace Vornhollow.Engine;

/// <summary>
/// Windows neither moves nor replaces what another program has open, and virus scanners, backups and the search look into every new file
/// for a moment. Other systems don't mind, and there nothing is waited for.
/// </summary>
public static class BusyFile
{
    private const int MillisecondsBetweenTries = 20,
        OfWindows = unchecked((int)0x80070000);

    /// <summary>Access denied, shared, locked, and the three ways in which a file is not replaced.</summary>
    private static readonly int[] passing = [5, 32, 33, 1175, 1176, 1177];

    /// <summary>Tries again while the file is busy. When the time is up, the last failure is thrown.</summary>
    public static T Await<T>(Func<T> step, double seconds = 2)
    {
        for (long began = Stopwatch.GetTimestamp(); ; Thread.Sleep(MillisecondsBetweenTries))
        {
            try
            {
                return step();
            }
            catch (Exception e) when (IsBusy(e) && Stopwatch.GetElapsedTime(began).TotalSeconds < seconds) { }
        }
    }

    public static void Await(Action step) =>
        Await(() =>
        {
            step();
            return true;
        });

    private static bool IsBusy(Exception failure) =>
        // .NET gives this one the number of Windows on every system. Elsewhere a file that is denied stays so.
        (failure is IOException || failure is UnauthorizedAccessException && OperatingSystem.IsWindows())
        && passing.Contains(failure.HResult - OfWindows);
}
