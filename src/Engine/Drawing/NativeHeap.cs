using System.Runtime.InteropServices;

namespace Vornhollow.Engine;

/// <summary>The memory that drivers and native libraries get from the C library.</summary>
public static unsafe class NativeHeap
{
    private const int TrimThresholdOption = -1,
        Megabyte = 1 << 20;

    /// <summary>
    /// A graphics driver takes megabytes for each frame and frees them again. The GNU C library hands them back to the
    /// system at once, and getting them anew page by page can take longer than the frame itself.
    /// The threshold for pieces with a mapping of their own stays at the library's 128 KB. Were it higher, textures and pictures would lie
    /// between small things, and what screens leave behind could not be given back.
    /// </summary>
    internal static void KeepBetweenFrames()
    {
        var mallopt = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (mallopt != null)
            mallopt(TrimThresholdOption, 64 * Megabyte);
    }

    /// <summary>Hands what is free back to the system now. Any thread may do it.</summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address
            : 0;
}
