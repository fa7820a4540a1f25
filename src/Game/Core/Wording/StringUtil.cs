using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Vornhollow.Game;

/// <summary>Putting texts together, and cleaning and checking what the player types.</summary>
public static partial class StringUtil
{
    private const int StreetNames = 250;

    /// <summary>The game's version, in three numbers.</summary>
    public static string AppVersion { get; } = typeof(StringUtil).Assembly.GetName().Version!.ToString(3);

    /// <summary>Capital letters and order of words go by the language that is shown: Turkish has an "İ".</summary>
    public static CultureInfo LanguageCulture => CultureInfo.GetCultureInfo(Texts.Language.Code);

    public static bool IsNullOrEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);

    public static string FormatQuantityLabel(string name, string amount) => $"{name} × {amount}";

    /// <summary>"150 gems"; the amount stands behind where a number would ask for another form of the name, or for a counting word.</summary>
    public static string CountOf(string name, string amount) =>
        Texts.Language.Code is "ru" or "pl" or "ar" or "zh-CN" or "zh-TW" or "ja" or "ko" or "th"
            ? $"{name} ×\u00A0{amount}"
            : $"{amount} {name}";

    /// <summary>Turns the short colour tag of the game's texts into a real one.</summary>
    public static string ReplaceTags(string text) => text.Replace("<c>", "<color=orange>").Replace("</c>", "</color>");

    public static string Capitalize(string? text) => IsNullOrEmpty(text) ? "" : char.ToUpper(text[0], LanguageCulture) + text[1..];

    /// <summary>For the middle of a sentence. German nouns keep their capital there.</summary>
    public static string NounInLowerCase(string noun) =>
        LanguageCulture.TwoLetterISOLanguageName == "de" ? noun : noun.ToLower(LanguageCulture);

    /// <summary>What another player is called, also one who has no name.</summary>
    public static string PlayerName(string? name) => IsNullOrEmpty(name) ? Texts.Get("General/UnknownPlayer") : name;

    public static void CopyToClipboard(string text) => GameController.Current.host.Apps.CopyToClipboard(text);

    public static string ValidateInput(string? text) => TypedText.Clean(text);

    public static bool ContainsSearchText(string? text, string? query) =>
        ValidateInput(text).ToLower(LanguageCulture).Contains(ValidateInput(query).ToLower(LanguageCulture), StringComparison.Ordinal);

    public static bool IsAppVersionHighEnough(string minimum, GameController gameController) =>
        CompareAppVersion(minimum, gameController) >= 0;

    public static bool IsAppVersionToLow(string minimum, GameController gameController)
    {
        gameController.analyticsController.Track("AppVersionCheck", AnalyticsParameterName.version, AppVersion);
        return CompareAppVersion(minimum, gameController) < 0;
    }

    public static string GetCurrentLanguageName() => GetLanguageName(Texts.Language);

    /// <summary>In its own script.</summary>
    public static string GetLanguageName(Language language) =>
        Texts.Get("General/Language" + string.Concat(language.Name.Where(char.IsLetter)));

    public static bool IsValidEmail(string? text)
    {
        if (text?.IndexOf('@') is not (>= 0 and var at))
            return false;
        try
        {
            return EmailPattern().IsMatch(text[..(at + 1)] + new IdnMapping().GetAscii(text[(at + 1)..]));
        }
        catch (Exception e) when (e is ArgumentException or RegexMatchTimeoutException)
        {
            return false;
        }
    }

    public static string ComputeMD5Hash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The digest that goes with a request to the cloud functions. Anybody can compute it: it proves nothing.</summary>
    public static string ConcatStrings(string gid, string functionName, string uid, long ts, string custom) =>
        ComputeMD5Hash(FormattableString.Invariant($"{gid}|{functionName}|{uid}|{ts}|{custom}"));

    public static string GetRandomStreetName() => Texts.Get($"Streets/Name{RandomUtil.Next(StreetNames):000}");

    /// <summary>None when the minimum is not three numbers: then the game is neither high enough nor too low.</summary>
    private static int? CompareAppVersion(string minimum, GameController gameController)
    {
        if (minimum.Split('.').Length != 3)
            return null;
        if (Version.TryParse(minimum, out var wanted))
            return Version.Parse(AppVersion).CompareTo(wanted);

        Log.Error($"[Version] App version check error: '{minimum}' is no version");
        gameController.analyticsController.Track("AppVersionCheckFailed");
        return null;
    }

    [GeneratedRegex(@"^[^@\s]+@[^@\s]+\.[^@\s]+\z", RegexOptions.None, matchTimeoutMilliseconds: 250)]
    private static partial Regex EmailPattern();
}
