namespace Vornhollow.Services;

/// <summary>Chance that follows from who acts, in what matter and when: the same in every window and on every thread.</summary>
internal sealed class Draws(string who, string matter, long when = 0)
{
    private ulong state = $"{who}/{matter}/{when}".Aggregate(0xCBF29CE484222325, (hash, next) => (hash ^ next) * 0x100000001B3);

    /// <summary>From 0 to just below 1.</summary>
    public double Share() => (Next() >> 11) / (double)(1UL << 53);

    /// <summary>Both ends included.</summary>
    public int Between(int least, int most) => least + (int)(Share() * (most - least + 1));

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Between(0, choices.Count - 1)];

    public string Uuid() => $"{Next():x16}{Next():x16}";

    private ulong Next()
    {
        ulong mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
