using System.Text;
using System.Text.RegularExpressions;

namespace Vornhollow.Engine;

// Tags are taken off the text before its letters move, and put around them again afterwards.
public static partial class UnicodeTextLayout
{
    private const int ObjectReplacement = 0xFFFC;

    private static List<Glyph> Parse(string text, bool richText)
    {
        var glyphs = new List<Glyph>(text.Length);
        Style[] open = [];
        for (int at = 0; at < text.Length; )
        {
            if (richText && text[at] == '<' && text.IndexOf('>', at) is >= 0 and var end && TryTakeTag(text[at..(end + 1)]))
            {
                at = end + 1;
                continue;
            }
            // Half a character reads as U+FFFD.
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out int length);
            glyphs.Add(new Glyph(rune.Value, open) { IsAmongTags = richText });
            at += length;
        }
        return glyphs;

        bool TryTakeTag(string tag)
        {
            if (TagPattern().Match(tag) is not { Success: true } match)
            {
                bool isQuad = tag.StartsWith("<quad ", StringComparison.OrdinalIgnoreCase);
                if (isQuad)
                    glyphs.Add(new Glyph(ObjectReplacement, open, tag));
                return isQuad;
            }
            string close = $"</{match.Groups[2].Value.ToLowerInvariant()}>";
            if (match.Groups[1].Length == 0)
                open = [.. open, new Style(tag, close)];
            else if (open is [.., var innermost] && innermost.Close == close)
                open = open[..^1];
            else
                return false;
            return true;
        }
    }

    private static void Write(Glyph[] glyphs, ReadOnlySpan<Cluster> clusters, bool mirror, StringBuilder result)
    {
        Style[] open = [];
        foreach (var cluster in clusters)
        foreach (var glyph in glyphs.AsSpan(cluster.Start..cluster.End))
        {
            if (glyph.Shown == Glyph.Invisible)
                continue;
            if (glyph.Styles != open)
                ChangeStyles(open, glyph.Styles, result);
            open = glyph.Styles;
            int shown = mirror && cluster.Level % 2 == 1 ? UnicodeTextData.Mirror(glyph.Shown) : glyph.Shown;
            if (glyph.Quad != null)
                result.Append(glyph.Quad);
            // Turned round and mirrored, harmless text could come to spell a tag.
            else if (shown == '<' && glyph.IsAmongTags)
                result.Append(Texts.HarmlessBracket);
            else if (shown <= char.MaxValue)
                result.Append((char)shown);
            else
                result.Append(char.ConvertFromUtf32(shown));
        }
        ChangeStyles(open, [], result);
    }

    private static void ChangeStyles(Style[] from, Style[] to, StringBuilder result)
    {
        int shared = from.AsSpan().CommonPrefixLength(to);
        for (int i = from.Length - 1; i >= shared; i--)
            result.Append(from[i].Close);
        for (int i = shared; i < to.Length; i++)
            result.Append(to[i].Open);
    }

    [GeneratedRegex("^<(/?)(b|i|color|size|material|link)(?:=[^<>]+)?>$", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex TagPattern();

    /// <summary>One opening of a tag. Two that read alike are still two.</summary>
    private sealed class Style(string open, string close)
    {
        public string Open => open;
        public string Close => close;
    }
}
