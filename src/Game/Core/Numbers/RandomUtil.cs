namespace Vornhollow.Game;

/// <summary>Chance that need not agree between players: loot, hits, looks. Main thread only.</summary>
public static class RandomUtil
{
    private static Random dice = new(Environment.TickCount ^ Environment.ProcessId);

    /// <summary>From 0 to below 1.</summary>
    public static float Value => dice.NextSingle();

    /// <summary>Makes chance repeat itself, for tests and simulations.</summary>
    public static void Seed(int seed) => dice = NewRandom(seed);

    /// <summary>An empty range gives its low end.</summary>
    public static int Range(int lowInclusive, int highNotInclusive) =>
        highNotInclusive > lowInclusive ? dice.Next(lowInclusive, highNotInclusive) : lowInclusive;

    public static float Range(float lowInclusive, float highNotInclusive) => lowInclusive + (highNotInclusive - lowInclusive) * Value;

    public static int Next() => Range(int.MinValue, int.MaxValue);

    public static int Next(int maxValue) => Range(0, maxValue);

    public static Random NewRandom(int seed) => new(seed);

    /// <summary>Starts the shared sequence anew.</summary>
    public static MTRandom NewRandomMT(int seed) => new(seed);
}
