using static Vornhollow.Game.TimeUtil;

namespace Vornhollow.Game;

// Time of day, and time that is left, from "5m30s" to "2 days, 3 hours and 4 minutes".
public static partial class NumUtil
{
    private const string SecondsTerm = "General/NumSeconds",
        MinuteTerm = "General/NumMinute",
        MinutesTerm = "General/NumMinutes";
    private const string HoursTerm = "General/NumHours",
        DaysTerm = "General/NumDays";

    private static bool SpellsUnitsOut => Texts.Language.Name is "Vietnamese" or "Indonesian" or "Thai";

    /// <summary>The two largest units: "1d4h".</summary>
    public static string FormatRemainingTime(long seconds, bool hideZeros = false)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        if (days > 0)
            return Pair(days, DaysTerm, hours, HoursTerm);
        if (hours > 0)
            return Pair(hours, HoursTerm, minutes, MinuteTerm);
        return minutes > 0 ? Pair(minutes, MinuteTerm, rest, SecondsTerm) : rest + MarkOf(SecondsTerm);

        string Pair(long large, string largeTerm, long small, string smallTerm) =>
            large + MarkOf(largeTerm) + (hideZeros && small == 0 ? "" : (SpellsUnitsOut ? " " : "") + small + MarkOf(smallTerm));
    }

    /// <summary>Like a clock: "1:05:09".</summary>
    public static string FormatRemainingTimeBasic(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        hours += days * 24;
        return hours > 0 ? $"{hours}:{minutes:D2}:{rest:D2}"
            : minutes > 0 ? $"{minutes}:{rest:D2}"
            : $"{rest}";
    }

    /// <summary>The largest unit alone: "3 hours".</summary>
    public static string FormatRemainingTimeRough(long seconds, bool lowerByOne = false)
    {
        var (days, hours, minutes, _) = Split(lowerByOne ? seconds - 1 : seconds);
        return days > 0 ? InDays(days)
            : hours > 0 ? InHours(hours)
            : InMinutes(Math.Max(1, minutes));
    }

    /// <summary>"3 days left".</summary>
    public static string Left(string time) => Join(time, Texts.Get("General/Remaining"));

    /// <summary>What the player's own clock shows at that server time: "7:00 PM".</summary>
    public static string FormatTimeOfDay(long serverTime) =>
        DateTime.SpecifyKind(GetDateTime(serverTime), DateTimeKind.Utc).ToLocalTime().ToString("t", StringUtil.LanguageCulture);

    public static string GetTimeRemainingString(long seconds)
    {
        var (days, hours, minutes, _) = Split(seconds);
        if (seconds < SecondsPerMinute)
            return Texts.Get("General/NumLessThanMinute");

        string text = InMinutes(minutes);
        if (seconds >= SecondsPerHour)
            text = $"{InHours(hours)} {Texts.Get("General/NumAnd")} {text}";
        return days > 0 ? InDays(days) + StringUtil.Comma + text : text;
    }

    private static (long Days, long Hours, long Minutes, long Seconds) Split(long seconds) =>
        seconds < 0
            ? default
            : (
                seconds / SecondsPerDay,
                seconds % SecondsPerDay / SecondsPerHour,
                seconds % SecondsPerHour / SecondsPerMinute,
                seconds % SecondsPerMinute
            );

    private static string InMinutes(long minutes) => WithUnit(minutes, minutes == 1 ? MinuteTerm : MinutesTerm);

    private static string InHours(long hours) => WithUnit(hours, hours == 1 ? "General/NumHour" : HoursTerm);

    private static string InDays(long days) => WithUnit(days, days == 1 ? "General/NumDay" : DaysTerm);

    private static string MarkOf(string term) =>
        SpellsUnitsOut ? " " + Texts.Get(term)
        : term == HoursTerm && Myriads.ContainsKey(Texts.Language.Name) ? Texts.Get(term)
        : FirstLetterOf(term);
}
