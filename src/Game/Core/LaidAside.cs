namespace Vornhollow.Game;

/// <summary>
/// What another day or month has pushed aside. The clock may only have been wrong for an evening: once it gets back there, its owner takes
/// up again what was his. Of the rest the oldest gives way.
/// </summary>
public sealed class LaidAside<T>(int most)
    where T : class
{
    /// <summary>The latest is last.</summary>
    private readonly List<T> kept = [];

    /// <summary>For the save, where an empty list would only take up room.</summary>
    public List<T>? Save() => kept.Count == 0 ? null : [.. kept];

    public void Load(IEnumerable<T>? saved)
    {
        kept.Clear();
        kept.AddRange((saved ?? []).TakeLast(most));
    }

    public void Add(T record)
    {
        kept.Add(record);
        if (kept.Count > most)
            kept.RemoveAt(0);
    }

    /// <summary>The latest that belongs to the present.</summary>
    public T? TryTake(Predicate<T> belongsToNow)
    {
        int place = kept.FindLastIndex(belongsToNow);
        if (place < 0)
            return null;
        var record = kept[place];
        kept.RemoveAt(place);
        return record;
    }
}
