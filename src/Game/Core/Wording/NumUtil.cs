using System.Globalization;

namespace Vornhollow.Game;

/// <summary>Numbers, distances and weights as the player reads them: words by his language, separators by his computer.</summary>
public static partial class NumUtil
{
    private static readonly string[] ScaleTerms = ["General/NumKilo", "General/NumMillion", "General/NumBillion", "General/NumTrillion"];

    // Thousand, million, billion, trillion. None stands for the first letter of the term.
    private static readonly Dictionary<string, string?[]> Suffixes = new()
    {
        ["Dutch"] = [null, " mln.", " mld.", " bln."],
        ["German"] = [null, " Mio.", " Mrd.", " Bio."],
        ["French"] = [null, " M", " Md", " Bn"],
        ["Spanish"] = [null, " M", " mil M", " B"],
        ["Italian"] = [null, " Mln", " Mld", " Bln"],
        ["Thai"] = [" พัน", " ล้าน", " พันล้าน", " ล้านล้าน"],
        ["Indonesian"] = [" rb", " jt", " M", " T"],
        ["Vietnamese"] = [" nghìn", " triệu", " tỷ", " nghìn tỷ"],
        ["Portuguese (Brazil)"] = [" mil", " mi", " bi", " tri"],
        ["Portuguese"] = [null, " M", " mM", " Bi"],
        ["Polish"] = [" tys.", " mln", " mld", " bln"],
        ["Swedish"] = [" tusen", " milj.", " md", " bilj."],
        ["Russian"] = [" тыс.", " млн", " млрд", " трлн"],
        ["Turkish"] = [" bin", " milyon", " milyar", " trilyon"],
    };

    // Languages that count in ten thousands: 10⁴, 10⁸, 10¹².
    private static readonly Dictionary<string, string[]> Myriads = new()
    {
        ["Chinese (Simplified)"] = ["万", "亿", "万亿"],
        ["Chinese (Traditional)"] = ["萬", "億", "兆"],
        ["Japanese"] = ["万", "億", "兆"],
        ["Korean"] = ["만", "억", "조"],
    };

    /// <summary>
    /// How the player's computer writes numbers. The program itself runs in the invariant culture, so that no file,
    /// key or seed depends on where it runs.
    /// </summary>
    public static CultureInfo Culture
    {
        get;
        set => field = WithSeparatorsOfItsDigits(value);
    } = CultureInfo.InvariantCulture;

    /// <summary>Numbers are always written in the digits 0 to 9, beside which the Arabic separators look like apostrophes.</summary>
    private static CultureInfo WithSeparatorsOfItsDigits(CultureInfo culture)
    {
        const string ArabicThousands = "\u066C";
        if (culture.NumberFormat.NumberGroupSeparator != ArabicThousands)
            return culture;
        var own = (CultureInfo)culture.Clone();
        (own.NumberFormat.NumberGroupSeparator, own.NumberFormat.NumberDecimalSeparator) = (",", ".");
        return own;
    }

    /// <summary>Whole up to 9,999, then shortened to three digits: 12.3K, 1.5M.</summary>
    public static string Format(double n)
    {
        if (n >= 1e15 || double.IsNaN(n))
            return "?";
        if (n < 10_000)
            return ((long)n).ToString("n0", Culture);
        if (Myriads.TryGetValue(Texts.Language.Name, out string[]? marks))
            return FormatInMyriads(n, marks);

        int scale =
            n < 1e6 ? 0
            : n < 1e9 ? 1
            : n < 1e12 ? 2
            : 3;
        double value = n / Math.Pow(1000, scale + 1);
        int decimals =
            value < 10 ? 2
            : value < 100 ? 1
            : 0;
        string digits = value.ToString($"n{decimals}", Culture);
        if (decimals > 0)
            digits = digits.TrimEnd('0').TrimEnd(Culture.NumberFormat.NumberDecimalSeparator[0]);
        return digits + SuffixOf(scale);
    }

    public static string FormatDistance(int metres, GameController gameController)
    {
        if (UsesMetric(gameController))
            return metres < 1000
                ? metres + Texts.Get("General/NumMeters")
                : (metres * .001f).ToString("0.##", Culture) + Texts.Get("General/NumKilometers");

        int feet = (int)(metres * 3.281f);
        return feet < 1000
            ? feet + Texts.Get("General/NumFeet")
            : Math.Round(feet / 5280.0, 2).ToString(Culture) + Texts.Get("General/NumMiles");
    }

    /// <summary>Seven digits at most, and below 1 without the zero: ".25".</summary>
    public static string FormatWeight(float weight)
    {
        string text = ((decimal)weight).ToString("0.#######", Culture);
        return text.Length > 1 && text[0] == '0' ? text[1..] : text;
    }

    public static string FormatFloatPercentage(float fraction, string format) =>
        WithPercentSign((fraction * 100).ToString(format, Culture));

    public static string FormatFloatPercentage(double fraction) => FormatFloatPercentage((float)fraction, "0");

    /// <summary>As the texts of the language write it: 50%, French 50 % and Turkish %50.</summary>
    public static string WithPercentSign(string number) =>
        Texts.Language.Code switch
        {
            "fr" => number + "\u00A0%",
            "tr" => "%" + number,
            _ => number + "%",
        };

    /// <summary>"3 turns".</summary>
    public static string WithUnit(long number, string term) => Join($"{number}", Texts.GetFor(number, term));

    /// <summary>"3 selected", of what is marked in a list.</summary>
    public static string FormatSelected(int count) =>
        Join(Format(count), Texts.GetFor(count, "General/Selected").ToLower(StringUtil.LanguageCulture));

    public static string FirstCharToUpper(string? text) => StringUtil.Capitalize(text);

    /// <summary>A small hash that is the same on every machine.</summary>
    public static int IntFromString(string text) => text.Aggregate(0, (sum, letter) => unchecked(sum + letter));

    public static bool UsesMetric(GameController gameController) =>
        gameController.unitSystemOverride switch
        {
            1 => true,
            2 => false,
            _ => Culture.Name.Split('-')[^1] is not ("US" or "LR" or "MM" or "GB"),
        };

    /// <summary>Degrees from <paramref name="forward"/> to <paramref name="v"/>, seen along the axis.</summary>
    public static float AngleOffAroundAxis(Vector3 v, Vector3 forward, Vector3 axis, bool clockwise = false)
    {
        var right = clockwise ? Vector3.Cross(forward, axis) : Vector3.Cross(axis, forward);
        var front = clockwise ? Vector3.Cross(axis, right) : Vector3.Cross(right, axis);
        return float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(v, right), Vector3.Dot(v, front)));
    }

    /// <summary>Positive when <paramref name="b"/> points to the right of <paramref name="a"/>, seen from above.</summary>
    public static float AngleDir(Vector3 a, Vector3 b) => a.Z * b.X - a.X * b.Z;

    private static string FormatInMyriads(double n, string[] marks)
    {
        int scale =
            n < 1e8 ? 0
            : n < 1e12 ? 1
            : 2;
        if (scale < 2 && ValueAt(scale) >= 10_000)
            scale++;
        return ValueAt(scale).ToString("0.##", CultureInfo.InvariantCulture) + marks[scale];

        double ValueAt(int at) => Math.Round(n / Math.Pow(10_000, at + 1), 2);
    }

    private static string SuffixOf(int scale) =>
        Texts.Language.Name == "Arabic"
            ? " " + Texts.Get(ScaleTerms[scale])
            : Suffixes.GetValueOrDefault(Texts.Language.Name)?[scale] ?? FirstLetterOf(ScaleTerms[scale]);

    /// <summary>A number or time and the word behind it.</summary>
    private static string Join(string amount, string word) => amount + (StringUtil.WritesWithoutBlanks ? "" : " ") + word;

    /// <summary>Of a term with plural sections that of its general form.</summary>
    private static string FirstLetterOf(string term) => Texts.GetFor(100, term) is [var first, ..] ? first.ToString() : "";
}
