using System.Runtime.InteropServices;

namespace Vornhollow.Engine;

/// <summary>The memory that drivers and native libraries get from the C library.</summary>
public static unsafe class NativeHeap
{
    private const int TrimThresholdOption = -1,
        Megabyte = 1 << 20,
        PopulateForWriting = 23;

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

    /// <summary>
    /// Zeros, for megabytes that are needed for a moment; <see cref="NativeMemory.Free"/> gives them back to the system. All pages come at
    /// once where the system can do that: one by one, as they are first touched, they may take ten times as long.
    /// </summary>
    public static void* Take(nuint bytes)
    {
        byte* zeros = (byte*)NativeMemory.AllocZeroed(bytes);
        var advise = (delegate* unmanaged<void*, nuint, int, int>)Find("madvise");
        nuint toFirstPage = (nuint)(-(nint)zeros & Environment.SystemPageSize - 1);
        if (advise != null && toFirstPage < bytes)
            advise(zeros + toFirstPage, bytes - toFirstPage, PopulateForWriting);
        return zeros;
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address
            : 0;
}
