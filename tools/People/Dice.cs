namespace Vornhollow.People;

/// <summary>The game's own chance, seeded once, in the forms that inventing people needs.</summary>
static class Dice
{
    public static bool Chance(float share) => RandomUtil.Value < share;

    public static T Pick<T>(params IReadOnlyList<T> choices) => choices[RandomUtil.Next(choices.Count)];

    /// <summary>Twelve hexadecimal digits follow the prefix.</summary>
    public static string Id(string prefix) => $"{prefix}{RandomUtil.Next(1 << 24):x6}{RandomUtil.Next(1 << 24):x6}";
}
