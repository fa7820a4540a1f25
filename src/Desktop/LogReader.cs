using System.Runtime.InteropServices;

namespace Vornhollow.Desktop;

/// <summary>Who has started the game, and may read what it logs.</summary>
static partial class LogReader
{
    private const uint OfTheParent = uint.MaxValue;

    /// <summary>He sits at a terminal, or is a program that listens.</summary>
    public static bool IsThere =>
        OperatingSystem.IsLinux()
            ? !Console.IsErrorRedirected
                || new FileInfo("/proc/self/fd/2").LinkTarget?.StartsWith("pipe:", StringComparison.Ordinal) == true
            : Console.OpenStandardError() != Stream.Null;

    /// <summary>On Windows a program with a window has no console of its own, but may join that of whoever started it.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfTheParent);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
