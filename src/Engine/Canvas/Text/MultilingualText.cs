using System.Text;
using System.Text.RegularExpressions;

namespace Vornhollow.Engine;

/// <summary>
/// Lays out a text of any script. Only one that runs to the left in part takes the way through <see cref="UnicodeTextLayout"/>.
/// </summary>
static partial class MultilingualText
{
    /// <param name="width">Infinite for a text that is not wrapped.</param>
    public static TextLayout LayOut(string text, Lettering lettering, bool hasTags, float width, float lineSpacing = 1)
    {
        if (!UnicodeTextLayout.NeedsLayout(text))
            return new TextLayout(RunsOf(text), width, lineSpacing);

        text = HoldNumbersTogether(text);
        var unwrapped = Arrange(UnicodeTextLayout.Render(text, hasTags), hasCutWords: false);
        if (unwrapped.Size.X <= width + TextLayout.Leeway)
            return unwrapped;
        using (unwrapped)
            return Arrange(
                UnicodeTextLayout.Render(text, hasTags, width + TextLayout.Leeway, Measure),
                unwrapped.WidestWord > width + TextLayout.Leeway
            );

        List<TextRun> RunsOf(string written) => hasTags ? RichText.Parse(written, lettering) : [new TextRun(written, lettering)];

        TextLayout Arrange(string shown, bool hasCutWords) =>
            new(RunsOf(shown), float.PositiveInfinity, lineSpacing, arranged: true)
            {
                HasCutWords = hasCutWords,
                StartsRight = StartsRight(text, hasTags),
            };

        float Measure(string line) => WidthOf(RunsOf(line));
    }

    /// <summary>
    /// Between Arabic words a sign would else change to the other end of its number, where "120+" says something different from "+120".
    /// </summary>
    internal static string HoldNumbersTogether(string text) => NumberWithSign().Replace(text, "\u2066$0\u2069");

    [GeneratedRegex(@"(?<![\p{L}\p{N}=<])(?:[#+-]\p{Nd}+(?:[.,-]\p{Nd}+)*%?|\p{Nd}+(?:[.,-]\p{Nd}+)*%)")]
    private static partial Regex NumberWithSign();

    /// <summary>
    /// Arranged letters are neither kerned nor joined any further, so their widths add up. Blanks at the end may hang over the edge.
    /// </summary>
    private static float WidthOf(List<TextRun> runs)
    {
        float width = 0,
            inked = 0;
        foreach (var (text, lettering) in runs)
        {
            var widths = Fonts.WidthsIn(lettering.Face);
            foreach (var rune in text.EnumerateRunes())
            {
                width += widths[rune] * lettering.Size;
                if (rune.Value != ' ')
                    inked = width;
            }
        }
        return inked;
    }

    private static bool StartsRight(string text, bool hasTags)
    {
        bool isInTag = false;
        foreach (var rune in text.EnumerateRunes())
        {
            if (hasTags && rune.Value is '<' or '>')
                isInTag = rune.Value == '<';
            if (!isInTag && Rune.IsLetter(rune))
                return UnicodeTextData.Direction(rune.Value) != BidiClass.L;
        }
        return false;
    }
}
