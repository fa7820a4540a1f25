using System.Runtime.InteropServices;

namespace Vornhollow.Desktop;

/// <summary>On Windows a program with a window has no console of its own, but may join that of whoever started it.</summary>
static partial class WindowsConsole
{
    private const uint OfTheParent = uint.MaxValue;

    /// <summary>Whether anybody can read what is logged.</summary>
    public static bool IsThere => !OperatingSystem.IsWindows() || Console.OpenStandardError() != Stream.Null;

    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfTheParent);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
