namespace Vornhollow.Game;

/// <summary>Picking and shuffling by chance.</summary>
public static class CSUtils
{
    public const int NoSeed = -1;

    /// <summary>
    /// A key with the chance of its weight, walking the entries in the order they were added. The first if all weigh nothing.
    /// </summary>
    public static T? GetRandomItem<T>(Dictionary<T, int> items, int randomSeed = NoSeed)
        where T : notnull
    {
        int sum = items.Values.Sum();
        if (sum > 0)
        {
            int rest = randomSeed == NoSeed ? RandomUtil.Next(sum) : new MTRandom(randomSeed).Next(sum);
            foreach (var (key, weight) in items)
                if ((rest -= weight) < 0)
                    return key;
        }
        return items.Keys.FirstOrDefault();
    }

    public static List<T> Shuffle<T>(this List<T> list, MTRandom random)
    {
        for (int left = list.Count; left > 1; left--)
        {
            int other = random.Next(left);
            (list[other], list[left - 1]) = (list[left - 1], list[other]);
        }
        return list;
    }

    public static bool In<T>(this T value, params ReadOnlySpan<T> values) => values.Contains(value, EqualityComparer<T>.Default);
}
