namespace Vornhollow.Game;

/// <summary>Puts an objective into words, in the plural form that the language wants for the count.</summary>
public static class ChallengeObjectiveText
{
    /// <param name="compactAmount">Large amounts are shown shortened, like "12K".</param>
    public static string GetTemplate(string key, int count, bool compactAmount) => Texts.GetFor(count, key, compactAmount);

    /// <param name="amount">The count as it is shown: a number or a distance.</param>
    public static string Format(string key, int count, string amount, string? targetName = null) =>
        GetTemplate(key, count, compactAmount: true).Replace("{@0}", $"<color=orange>{amount}</color>").Replace("{@1}", targetName);
}
