using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

/// <summary>The parameters of a call. Asking for one that is missing, of another kind or out of range refuses the call.</summary>
internal sealed class Request(JObject parameters)
{
    private const int LongestId = 100;

    public bool Has(string name) => parameters[name] is { Type: not JTokenType.Null };

    /// <summary>Exactly as it was sent.</summary>
    public string Raw(string name) => parameters[name] is JValue { Value: string text } ? text : throw Unfit(name);

    public string Id(string name) => Raw(name) is { Length: <= LongestId } id ? id : throw Unfit(name);

    public string Text(string name, int shortest, int longest, ErrorType otherwise = ErrorType.InvalidParameters) =>
        Clean(Raw(name), shortest, longest, otherwise);

    public List<string> Ids(string name, int most) =>
        parameters[name] is JArray ids && ids.Count <= most && ids.All(id => id is JValue { Value: string { Length: <= LongestId } })
            ? [.. ids.Select(id => (string)id!)]
            : throw Unfit(name);

    public int Number(string name, int least, int most) =>
        Whole(name) is var number && number >= least && number <= most ? (int)number : throw Unfit(name);

    public long Whole(string name) =>
        long.TryParse(parameters[name]?.ToString(Formatting.None), CultureInfo.InvariantCulture, out long number)
            ? number
            : throw Unfit(name);

    /// <param name="limit">In both directions.</param>
    public double Fraction(string name, double limit) =>
        double.TryParse(parameters[name]?.ToString(Formatting.None), CultureInfo.InvariantCulture, out double number)
        && Math.Abs(number) <= limit
            ? number
            : throw Unfit(name);

    /// <summary>A boolean, or 0 or 1.</summary>
    public bool Flag(string name) => parameters[name] is JValue { Value: bool flag } ? flag : Number(name, 0, 1) == 1;

    public Request Part(string name) => parameters[name] is JObject part ? new(part) : throw Unfit(name);

    public static string Cut(string text, int longest) =>
        text.Length <= longest ? text : string.Concat(text.EnumerateRunes().Take(longest));

    public static string Clean(string text, int shortest, int longest, ErrorType otherwise = ErrorType.InvalidParameters)
    {
        string cleaned = StringUtil.ValidateInput(text).Trim();
        int length = cleaned.EnumerateRunes().Count();
        return length >= shortest && length <= longest ? cleaned : throw new Refusal(otherwise);
    }

    private static Refusal Unfit(string name) => new(unfit: $"{name} is missing or unfit");
}

/// <summary>Ends a call and undoes it. A function answers with the reason, any other call fails.</summary>
internal sealed class Refusal(ErrorType why = ErrorType.InvalidParameters, string? unfit = null)
    : Exception($"Refused: {unfit ?? why.ToString()}")
{
    public ErrorType Why => why;

    /// <summary>What is wrong with the call itself: a mistake of whoever wrote it, not a "no" to the player.</summary>
    public string? Unfit => unfit;

    public static void Unless(bool isAllowed, ErrorType why = ErrorType.InvalidRequest)
    {
        if (!isAllowed)
            throw new Refusal(why);
    }
}
