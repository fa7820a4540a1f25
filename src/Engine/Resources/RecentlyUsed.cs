using System.Diagnostics.CodeAnalysis;

namespace Vornhollow.Engine;

/// <summary>Keeps what was asked for lately. When the whole grows beyond its limit, what was not asked for the longest goes.</summary>
/// <param name="mostSize">In the unit of the sizes given to <see cref="Add"/>.</param>
/// <param name="letGo">For what must be disposed of.</param>
public sealed class RecentlyUsed<TKey, TValue>(long mostSize, Action<TValue>? letGo = null)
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
        while (Size > mostSize && order.Count > 1)
            LetGoOldest();
    }

    public void Clear()
    {
        while (order.Count > 0)
            LetGoOldest();
    }

    private void LetGoOldest()
    {
        var oldest = order.Last!.Value;
        order.RemoveLast();
        entries.Remove(oldest.Key);
        Size -= oldest.Size;
        letGo?.Invoke(oldest.Value);
    }
}
