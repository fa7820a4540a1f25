using System.Runtime.InteropServices;
using Vornhollow.Engine;

namespace Vornhollow.WorldMap;

/// <summary>
/// Megabytes to work in while tiles are made, filled with whatever was there. Arrays of that size would stay in the program long after;
/// these are handed on from tile to tile, and back to the system once all are made.
/// </summary>
sealed unsafe class Workspace(int bytes) : IDisposable
{
    private static readonly List<(int Bytes, nint Place)> spare = [];

    private void* place = Take(bytes);

    ~Workspace() => HandOn();

    /// <summary>Valid until <see cref="Dispose"/>, and only as long as somebody holds the workspace.</summary>
    public Span<T> Of<T>()
        where T : unmanaged
    {
        ObjectDisposedException.ThrowIf(place == null, this);
        return new Span<T>(place, bytes / sizeof(T));
    }

    public void Dispose()
    {
        HandOn();
        GC.SuppressFinalize(this);
    }

    /// <summary>Gives back what no tile works in any more.</summary>
    public static void FreeSpare()
    {
        lock (spare)
        {
            foreach (var (_, place) in spare)
                NativeMemory.Free((void*)place);
            spare.Clear();
        }
    }

    private static void* Take(int bytes)
    {
        lock (spare)
        {
            int found = spare.FindIndex(one => one.Bytes == bytes);
            if (found >= 0)
            {
                nint place = spare[found].Place;
                spare.RemoveAt(found);
                return (void*)place;
            }
        }
        return NativeHeap.Take((nuint)bytes);
    }

    private void HandOn()
    {
        if (place == null)
            return;
        lock (spare)
            spare.Add((bytes, (nint)place));
        place = null;
    }
}
