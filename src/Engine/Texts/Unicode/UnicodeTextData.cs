using System.Globalization;

namespace Vornhollow.Engine;

/// <summary>What Unicode 17 says about the direction, joining and mirroring of characters. tools/UnicodeTables writes the file.</summary>
static class UnicodeTextData
{
    private const int RangeRow = 3,
        BracketRow = 3,
        MirrorRow = 2,
        FormRow = 5,
        Common = 0x700;

    private static readonly Dictionary<string, int[]> tables = File.ReadLines(Content.PathOf("unicode.txt"))
        .Select(line => line.Split(' '))
        .ToDictionary(
            words => words[0],
            words => Array.ConvertAll(words[1..], word => int.Parse(word, NumberStyles.HexNumber, CultureInfo.InvariantCulture))
        );

    public static readonly int[] BidiRanges = tables["BidiRanges"],
        JoiningRanges = tables["JoiningRanges"];
    public static readonly int[] Brackets = tables["Brackets"],
        Mirrors = tables["Mirrors"],
        ArabicForms = tables["ArabicForms"];

    // Latin and Arabic letters are asked about so often that they are looked up once.
    private static readonly (byte Direction, byte Joining)[] common =
    [
        .. Enumerable
            .Range(0, Common)
            .Select(codePoint => ((byte)ValueInRanges(BidiRanges, codePoint), (byte)ValueInRanges(JoiningRanges, codePoint))),
    ];

    public static BidiClass Direction(int codePoint) =>
        (BidiClass)(codePoint < Common ? common[codePoint].Direction : ValueInRanges(BidiRanges, codePoint));

    public static JoiningType JoiningType(int codePoint) =>
        (JoiningType)(codePoint < Common ? common[codePoint].Joining : ValueInRanges(JoiningRanges, codePoint));

    public static int Mirror(int codePoint) => Find(Mirrors, MirrorRow, codePoint) is >= 0 and var row ? Mirrors[row + 1] : codePoint;

    public static int Form(int codePoint, ArabicForm form) =>
        Find(ArabicForms, FormRow, codePoint) is >= 0 and var row ? ArabicForms[row + 1 + (int)form] : codePoint;

    /// <summary>The bracket that belongs to it; none if it is no bracket.</summary>
    public static (int Pair, bool Opens)? Bracket(int codePoint) =>
        Find(Brackets, BracketRow, codePoint) is >= 0 and var row ? (Brackets[row + 1], Brackets[row + 2] == 1) : null;

    private static int ValueInRanges(int[] table, int codePoint) =>
        LastRowUpTo(table, RangeRow, codePoint) is >= 0 and var row && codePoint <= table[row + 1] ? table[row + 2] : 0;

    private static int Find(int[] table, int width, int key) =>
        LastRowUpTo(table, width, key) is >= 0 and var row && table[row] == key ? row : -1;

    private static int LastRowUpTo(int[] table, int width, int key)
    {
        int low = 0,
            high = table.Length / width;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (table[middle * width] <= key)
                low = middle + 1;
            else
                high = middle;
        }
        return (low - 1) * width;
    }
}

/// <summary>The character types of the bidirectional algorithm, under its own names.</summary>
enum BidiClass : byte
{
    L,
    R,
    AL,
    EN,
    ES,
    ET,
    AN,
    CS,
    NSM,
    BN,
    B,
    S,
    WS,
    ON,
    LRE,
    LRO,
    RLE,
    RLO,
    PDF,
    LRI,
    RLI,
    FSI,
    PDI,
}

enum JoiningType : byte
{
    NonJoining,
    Right,
    Left,
    Dual,
    Causing,
    Transparent,
}

enum ArabicForm
{
    Isolated,
    Final,
    Initial,
    Medial,
}
