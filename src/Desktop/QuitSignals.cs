using System.Runtime.InteropServices;

namespace Vornhollow.Desktop;

/// <summary>
/// Ctrl-C, a closed terminal and a computer that shuts down would end the program on the spot. This holds them off
/// until it is disposed, so that the game can save first; one that hangs is ended all the same.
/// </summary>
sealed class QuitSignals : IDisposable
{
    private static readonly PosixSignal[] Signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(8);

    private readonly PosixSignalRegistration[] registrations;
    private readonly ManualResetEventSlim ended = new();
    private volatile bool haveCome;

    public QuitSignals() => registrations = [.. Signals.Select(signal => PosixSignalRegistration.Create(signal, OnSignal))];

    public bool HaveCome => haveCome;

    public void Dispose()
    {
        ended.Set();
        foreach (var registration in registrations)
            registration.Dispose();
    }

    /// <summary>On a thread of the system.</summary>
    private void OnSignal(PosixSignalContext signal)
    {
        haveCome = true;
        signal.Cancel = ended.Wait(Patience);
    }
}
