using System.Runtime.InteropServices;

namespace Vornhollow.Desktop;

/// <summary>On Windows a program with a window has no console of its own, but may join that of whoever started it.</summary>
static partial class WindowsConsole
{
    private const uint OfTheParent = uint.MaxValue;

    /// <summary>Whether anybody can read what is logged: in a terminal, or as a program that has started this one and listens.</summary>
    public static bool IsThere =>
        OperatingSystem.IsLinux()
            ? !Console.IsErrorRedirected
                || new FileInfo("/proc/self/fd/2").LinkTarget?.StartsWith("pipe:", StringComparison.Ordinal) == true
            : Console.OpenStandardError() != Stream.Null;

    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfTheParent);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
