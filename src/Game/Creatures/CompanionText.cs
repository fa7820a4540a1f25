using System.Globalization;

namespace Vornhollow.Game;

/// <summary>The words for training, essence and rarity.</summary>
public static class CompanionText
{
    public static string Get(string key, params object[] values) => Numbered("Companions/", key, values);

    public static string Rarity(EnemyQuality quality) =>
        quality == EnemyQuality.Mythic ? Get("Mythic") : Texts.Get($"Items/ItemRarity{(int)quality}");

    /// <summary>For the categories whose texts write their values as {0} and {1}. An unknown key stands for itself.</summary>
    internal static string Numbered(string category, string key, object[] values)
    {
        string text = Texts.Has(category + key) ? Texts.Get(category + key) : key;
        // Not string.Format, for which one stray brace in a translation is a reason to throw.
        for (int i = 0; i < values.Length; i++)
            text = text.Replace($"{{{i}}}", Convert.ToString(values[i], CultureInfo.InvariantCulture));
        return text;
    }
}

/// <summary>The words for radiant and seasonal appearances.</summary>
public static class SeasonalText
{
    public static string Get(string key, params object[] values) => CompanionText.Numbered("SeasonalCollections/", key, values);
}
