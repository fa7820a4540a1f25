using System.Diagnostics.CodeAnalysis;

namespace Vornhollow.Engine;

/// <summary>Keeps what was asked for lately. When the whole grows beyond its limit, what was not asked for the longest goes.</summary>
/// <param name="mostSize">In the unit of the sizes given to <see cref="Add"/>.</param>
/// <param name="letGo">For what must be disposed of.</param>
/// <param name="mayGo">Whether it can be let go yet; without this, anything can.</param>
public sealed class RecentlyUsed<TKey, TValue>(long mostSize, Action<TValue>? letGo = null, Predicate<TValue>? mayGo = null)
    where TKey : notnull
{
    private sealed record Entry(TKey Key, TValue Value, long Size);

    private readonly Dictionary<TKey, LinkedListNode<Entry>> entries = [];
    private readonly LinkedList<Entry> order = []; // the latest first

    public long Size { get; private set; }

    public IEnumerable<TValue> Values => order.Select(entry => entry.Value);

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        if (!entries.TryGetValue(key, out var node))
        {
            value = default;
            return false;
        }
        order.Remove(node);
        order.AddFirst(node);
        value = node.Value.Value;
        return true;
    }

    /// <summary>The newest always stays, however large it is.</summary>
    public void Add(TKey key, TValue value, long size = 1)
    {
        entries.Add(key, order.AddFirst(new Entry(key, value, size)));
        Size += size;
        ShrinkTo(mostSize);
    }

    /// <summary>For a moment in which memory is to become free. The newest stays all the same.</summary>
    public void ShrinkTo(long size)
    {
        for (var node = order.Last; Size > size && node != order.First; )
        {
            var next = node!.Previous;
            if (mayGo == null || mayGo(node.Value.Value))
                LetGo(node);
            node = next;
        }
    }

    public void Clear()
    {
        while (order.Last is { } oldest)
            LetGo(oldest);
    }

    private void LetGo(LinkedListNode<Entry> node)
    {
        var (key, value, size) = node.Value;
        order.Remove(node);
        entries.Remove(key);
        Size -= size;
        letGo?.Invoke(value);
    }
}
