using System.Runtime.InteropServices;
using System.Text;

namespace Vornhollow.Engine;

/// <summary>
/// Turns a text as it is read into the text as it is seen: broken into lines, each from left to right, with Arabic
/// letters in their joined forms, brackets turned round, and the tags nested anew around what has moved.
/// </summary>
public static partial class UnicodeTextLayout
{
    private const float Tolerance = .01f;

    /// <summary>Whether anything in it runs to the left or steers the direction.</summary>
    public static bool NeedsLayout(string? text)
    {
        const char FirstLeftward = '\u0590';
        if (!text.AsSpan().ContainsAnyInRange(FirstLeftward, char.MaxValue))
            return false;
        foreach (var rune in text!.EnumerateRunes())
            if (UnicodeTextData.Direction(rune.Value) is BidiClass.R or BidiClass.AL or BidiClass.AN || IsBidiControl(rune.Value))
                return true;
        return false;
    }

    public static bool IsArabic(int codePoint) => codePoint is >= 0x600 and <= 0x8FF or >= 0xFB50 and <= 0xFDFF or >= 0xFE70 and <= 0xFEFF;

    public static bool IsBidiControl(int codePoint) =>
        codePoint is 0x200E or 0x200F or 0x61C or >= 0x202A and <= 0x202E or >= 0x2066 and <= 0x2069;

    /// <param name="measure">The width of a line, tags and all. Without it, or without a width, lines end only where the text says
    /// so.</param>
    public static string Render(string text, bool richText, float width = 0, Func<string, float>? measure = null)
    {
        if (!NeedsLayout(text))
            return text;

        var result = new StringBuilder();
        var rest = CollectionsMarshal.AsSpan(Parse(text.Replace("\r\n", "\n").Replace('\r', '\n'), richText));
        while (true)
        {
            int length = 0;
            while (length < rest.Length && rest[length].CodePoint is not ('\n' or 0x2029))
                length++;
            RenderParagraph(rest[..length].ToArray(), result, width, width > 0 ? measure : null);
            if (length == rest.Length)
                return result.ToString();
            result.Append('\n');
            rest = rest[(length + 1)..];
        }
    }

    private static void RenderParagraph(Glyph[] glyphs, StringBuilder result, float width, Func<string, float>? measure)
    {
        var paragraph = new BidiParagraph(Array.ConvertAll(glyphs, glyph => glyph.CodePoint));
        var clusters = new List<Cluster>();
        for (int i = 0; i < glyphs.Length; i++)
        {
            if (i > 0 && UnicodeTextData.Direction(glyphs[i].CodePoint) == BidiClass.NSM)
                clusters[^1] = clusters[^1] with { End = i + 1 };
            else
                clusters.Add(new Cluster(i, i + 1, paragraph.Levels[i]));
        }
        if (measure != null)
            Shape(glyphs);

        for (var rest = CollectionsMarshal.AsSpan(clusters); rest.Length > 0; )
        {
            var line = rest[..(measure == null ? rest.Length : CountFitting(glyphs, rest, width, measure))];
            // Anew for each line, so that a word that is cut does not reach for its other half.
            Shape(glyphs.AsSpan(line[0].Start..line[^1].End));
            for (int i = line.Length - 1; i >= 0 && IsBlank(glyphs[line[i].Start].CodePoint); i--)
                line[i].Level = paragraph.Level;
            BidiParagraph.Reorder(line, cluster => cluster.Level);
            Write(glyphs, line, mirror: true, result);
            rest = rest[line.Length..];
            if (rest.Length > 0)
                result.Append('\n');
        }
    }

    /// <summary>How many clusters the next line takes: one at least, and up to a place where it may end if there is one.</summary>
    private static int CountFitting(Glyph[] glyphs, ReadOnlySpan<Cluster> clusters, float width, Func<string, float> measure)
    {
        var candidate = new StringBuilder();
        int low = 1,
            high = clusters.Length;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            Write(glyphs, clusters[..middle], mirror: false, candidate.Clear());
            if (measure(candidate.ToString()) <= width + Tolerance)
                low = middle;
            else
                high = middle - 1;
        }
        if (low == clusters.Length)
            return low;

        for (int count = low; count > 0; count--)
            if (CanBreak(glyphs[clusters[count - 1].Start].CodePoint, glyphs[clusters[count].Start].CodePoint))
                return count;
        return low;
    }

    private static bool CanBreak(int before, int after)
    {
        if (LineBreaks.Binds(before) || LineBreaks.Binds(after))
            return false;
        if (before is '\t' or ' ' or '-' or 0x200B)
            return true;
        // These languages have words, too, and keep to their rule beside a foreign name or a path.
        if (Texts.Language.Code[..2] is "ja" or "zh" or "ko")
            return !IsBidiControl(before) && !IsBidiControl(after) && LineBreaks.Between(new Rune(before), new Rune(after));
        return IsCjk(before) && IsCjk(after);

        static bool IsCjk(int codePoint) =>
            codePoint is >= 0x3400 and <= 0x9FFF or >= 0x3040 and <= 0x30FF or >= 0xAC00 and <= 0xD7AF or >= 0x20000 and <= 0x323AF;
    }

    private static bool IsBlank(int codePoint) =>
        UnicodeTextData.Direction(codePoint) is BidiClass.BN or BidiClass.WS || IsBidiControl(codePoint);

    /// <summary>One character of the text.</summary>
    /// <param name="Styles">The tags it stands in, outermost first.</param>
    /// <param name="Quad">The whole tag, where this is the place of a picture.</param>
    private record struct Glyph(int CodePoint, Style[] Styles, string? Quad = null)
    {
        public const int Invisible = -1;

        public bool IsAmongTags { get; init; }

        /// <summary>What is written for it.</summary>
        public int Shown { get; set; }
    }

    /// <summary>A letter with its marks: they move as one.</summary>
    private record struct Cluster(int Start, int End, int Level);
}
