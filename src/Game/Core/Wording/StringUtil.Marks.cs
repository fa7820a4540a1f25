namespace Vornhollow.Game;

// The marks between texts and behind them, which not every language writes alike. What stands inside a text is the translator's.
public static partial class StringUtil
{
    /// <summary>What the player's language puts between two things, with its blank.</summary>
    public static string Comma =>
        Texts.Language.Code switch
        {
            "ja" => "、",
            "zh-CN" or "zh-TW" => "，",
            "ar" => "، ",
            _ => ", ",
        };

    /// <summary>What it puts between a word and its value, with its blanks.</summary>
    public static string Colon =>
        Texts.Language.Code switch
        {
            "fr" => "\u00A0: ",
            _ => WritesWithoutBlanks ? "：" : ": ",
        };

    /// <summary>What it puts between two sentences.</summary>
    public static string FullStop => WritesWithoutBlanks ? "。" : ". ";

    public static bool WritesWithoutBlanks => Texts.Language.Code is "zh-CN" or "zh-TW" or "ja";

    /// <summary>"Cost: ", before what it costs.</summary>
    public static string Caption(string term) => Texts.Get(term) + Colon;

    /// <summary>"Cost:", where that stands in a label of its own or in the next line.</summary>
    public static string Heading(string term) => Caption(term).TrimEnd();

    /// <summary>"Done!", as the texts of the language write it.</summary>
    public static string Exclaim(string term) =>
        Texts.Language.Code switch
        {
            "es" => $"¡{Texts.Get(term)}!",
            "fr" => Texts.Get(term) + "\u00A0!",
            _ => Texts.Get(term) + (WritesWithoutBlanks ? "！" : "!"),
        };
}
