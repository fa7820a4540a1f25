using System.Text;

namespace Vornhollow.Engine;

/// <summary>What comes from a keyboard or the clipboard may be anything.</summary>
public static class TypedText
{
    /// <summary>Without half characters and zeros, and with letters and their accents joined.</summary>
    public static string Clean(string? text)
    {
        var kept = new StringBuilder();
        for (int i = 0; i < text?.Length; i++)
        {
            if (char.IsSurrogatePair(text, i))
                kept.Append(text, i++, 2);
            // Normalising refuses U+FFFE like a half character.
            else if (!char.IsSurrogate(text[i]) && text[i] is not ('\0' or '\uFFFE'))
                kept.Append(text[i]);
        }
        return kept.ToString().Normalize(NormalizationForm.FormC);
    }
}
