namespace Vornhollow.Engine;

// An Arabic letter has up to four forms, by whether it joins the letter before it and the one after.
public static partial class UnicodeTextLayout
{
    private const int Lam = 0x644,
        ZeroWidthNonJoiner = 0x200C,
        ZeroWidthJoiner = 0x200D;

    private static void Shape(Span<Glyph> glyphs)
    {
        foreach (ref var glyph in glyphs)
            glyph.Shown =
                IsBidiControl(glyph.CodePoint) || glyph.CodePoint is ZeroWidthNonJoiner or ZeroWidthJoiner
                    ? Glyph.Invisible
                    : glyph.CodePoint;

        var before = JoiningType.NonJoining;
        for (int at = NextLetter(glyphs, 0), next; at < glyphs.Length; at = next)
        {
            next = NextLetter(glyphs, at + 1);
            int letter = glyphs[at].CodePoint,
                following = next < glyphs.Length ? glyphs[next].CodePoint : 0;
            var own = UnicodeTextData.JoiningType(letter);
            bool joinsBefore = Join(before, own),
                joinsAfter = Join(own, UnicodeTextData.JoiningType(following));
            before = own;

            if (letter == Lam && LigatureWithLam(following) is { } ligature)
            {
                glyphs[at].Shown = joinsBefore ? ligature + 1 : ligature;
                glyphs[next].Shown = Glyph.Invisible;
            }
            else if (glyphs[at].Shown != Glyph.Invisible)
                glyphs[at].Shown = UnicodeTextData.Form(letter, FormOf(joinsBefore, joinsAfter));
        }
    }

    private static ArabicForm FormOf(bool joinsBefore, bool joinsAfter) =>
        (joinsBefore, joinsAfter) switch
        {
            (true, true) => ArabicForm.Medial,
            (true, false) => ArabicForm.Final,
            (false, true) => ArabicForm.Initial,
            (false, false) => ArabicForm.Isolated,
        };

    /// <summary>Vowel marks stand between letters without parting them.</summary>
    private static int NextLetter(ReadOnlySpan<Glyph> glyphs, int from)
    {
        while (from < glyphs.Length && UnicodeTextData.JoiningType(glyphs[from].CodePoint) == JoiningType.Transparent)
            from++;
        return from;
    }

    private static bool Join(JoiningType first, JoiningType second) =>
        first is JoiningType.Left or JoiningType.Dual or JoiningType.Causing
        && second is JoiningType.Right or JoiningType.Dual or JoiningType.Causing;

    /// <summary>Lam and alef are always written as one sign. Its final form follows the isolated one given here.</summary>
    private static int? LigatureWithLam(int alef) =>
        alef switch
        {
            0x622 => 0xFEF5,
            0x623 => 0xFEF7,
            0x625 => 0xFEF9,
            0x627 => 0xFEFB,
            _ => null,
        };
}
