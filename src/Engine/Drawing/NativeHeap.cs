using System.Runtime.InteropServices;

namespace Vornhollow.Engine;

/// <summary>The memory that drivers and native libraries get from the C library.</summary>
static unsafe class NativeHeap
{
    private const int TrimThresholdOption = -1,
        MapThresholdOption = -3,
        Megabyte = 1 << 20;

    /// <summary>
    /// A graphics driver takes megabytes for each frame and frees them again. The GNU C library hands them back to the
    /// system at once, and getting them anew page by page can take longer than the frame itself.
    /// </summary>
    public static void KeepBetweenFrames()
    {
        if (
            !OperatingSystem.IsLinux()
            || !NativeLibrary.TryLoad("libc.so.6", out nint library)
            || !NativeLibrary.TryGetExport(library, "mallopt", out nint address)
        )
            return;
        var mallopt = (delegate* unmanaged<int, int, int>)address;
        mallopt(TrimThresholdOption, 64 * Megabyte);
        mallopt(MapThresholdOption, 16 * Megabyte);
    }
}
