using System.Globalization;

namespace Vornhollow.Game;

/// <summary>The backend's settings, which are all texts, read as switches and numbers.</summary>
internal readonly struct TitleData(IReadOnlyDictionary<string, string> entries)
{
    public bool Has(string key) => entries.ContainsKey(key);

    public string Text(string key) => entries.GetValueOrDefault(key) ?? "";

    public bool Flag(string key) => FlagIfReadable(key) == true;

    public bool? FlagIfReadable(string key) => bool.TryParse(Text(key), out bool flag) ? flag : null;

    public T Number<T>(string key, T otherwise)
        where T : INumber<T> =>
        T.TryParse(Text(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number) ? number : otherwise;
}
