using static Vornhollow.Engine.BidiClass;

namespace Vornhollow.Engine;

/// <summary>
/// Which way each character of a paragraph runs: even levels to the right, odd ones to the left. This is the Unicode
/// bidirectional algorithm (UAX #9) from P2 to I2 and L2, and comments name its rules. Where lines end is not its concern.
/// </summary>
sealed partial class BidiParagraph
{
    private const int DeepestLevel = 125;

    private readonly int[] codePoints;
    private readonly BidiClass[] original,
        classes;

    // For a character that opens an isolate: where it is closed, or the length if it never is.
    private readonly int[] isolateEnds;

    /// <param name="level">None lets the first letter decide.</param>
    public BidiParagraph(int[] codePoints, int? level = null)
    {
        this.codePoints = codePoints;
        original = Array.ConvertAll(codePoints, UnicodeTextData.Direction);
        classes = [.. original];
        Levels = new int[codePoints.Length];
        isolateEnds = FindIsolateEnds();
        Level = level ?? LevelOfFirstLetter(0, codePoints.Length);

        ResolveExplicit();
        foreach (var sequence in FindSequences())
            Resolve(sequence);
        // What X9 has set aside goes with the character before it, and so divides no run.
        for (int i = 0; i < Levels.Length; i++)
            if (IsSetAside(original[i]))
                Levels[i] = i > 0 ? Levels[i - 1] : Level;
    }

    public int Level { get; }
    public int[] Levels { get; }

    /// <summary>The level of each UTF-16 unit of a text of any number of paragraphs.</summary>
    public static int[] LevelsOf(string text)
    {
        var levels = new List<int>(text.Length + 1);
        foreach (string written in text.Split('\n'))
        {
            var runes = written.EnumerateRunes().ToArray();
            var paragraph = new BidiParagraph(Array.ConvertAll(runes, rune => rune.Value));
            levels.AddRange(runes.SelectMany((rune, i) => Enumerable.Repeat(paragraph.Levels[i], rune.Utf16SequenceLength)));
            levels.Add(paragraph.Level);
        }
        return [.. levels[..text.Length]];
    }

    /// <summary>
    /// L2: from the deepest level up, every stretch at least so deep is turned round. The line then stands from left to right.
    /// </summary>
    public static void Reorder<T>(Span<T> line, Func<T, int> levelOf)
    {
        int deepest = 0;
        foreach (var piece in line)
            deepest = Math.Max(deepest, levelOf(piece));
        for (int level = deepest; level >= 1; level--)
        for (int from = 0; from < line.Length; from++)
        {
            int to = from;
            while (to < line.Length && levelOf(line[to]) >= level)
                to++;
            line[from..to].Reverse();
            from = to;
        }
    }

    private static bool OpensIsolate(BidiClass kind) => kind is LRI or RLI or FSI;

    private static bool IsSetAside(BidiClass kind) => kind is BN or LRE or LRO or RLE or RLO or PDF;

    private static BidiClass DirectionOf(int level) => level % 2 == 0 ? L : R;

    private int[] FindIsolateEnds()
    {
        int[] ends = new int[original.Length];
        var open = new Stack<int>();
        for (int i = 0; i < original.Length; i++)
        {
            ends[i] = original.Length;
            if (OpensIsolate(original[i]))
                open.Push(i);
            else if (original[i] == PDI && open.TryPop(out int start))
                ends[start] = i;
        }
        return ends;
    }

    /// <summary>P2 and P3.</summary>
    private int LevelOfFirstLetter(int from, int to)
    {
        for (int i = from; i < to; i++)
        {
            if (original[i] is L or R or AL)
                return original[i] == L ? 0 : 1;
            if (OpensIsolate(original[i]))
                i = isolateEnds[i];
        }
        return 0;
    }

    /// <summary>X1 to X8: embeddings, overrides and isolates.</summary>
    private void ResolveExplicit()
    {
        var open = new Stack<(int Level, BidiClass? Override, bool IsIsolate)>([(Level, null, false)]);
        int isolatesTooDeep = 0,
            embeddingsTooDeep = 0,
            isolates = 0;
        for (int i = 0; i < original.Length; i++)
        {
            var kind = original[i];
            if (kind == PDI)
                CloseIsolate();
            else if (kind == PDF)
                CloseEmbedding();

            Levels[i] = kind == B ? Level : open.Peek().Level;
            if (kind != B && open.Peek().Override is { } forced)
                classes[i] = forced;
            if (kind is LRE or LRO or RLE or RLO || OpensIsolate(kind))
                Open(kind, i);
        }

        void Open(BidiClass kind, int at)
        {
            bool runsLeft = kind is RLE or RLO or RLI || kind == FSI && LevelOfFirstLetter(at + 1, isolateEnds[at]) == 1;
            int next = runsLeft ? (Levels[at] + 1) | 1 : (Levels[at] + 2) & ~1;
            if (next <= DeepestLevel && isolatesTooDeep == 0 && embeddingsTooDeep == 0)
            {
                open.Push(
                    (
                        next,
                        kind == LRO ? L
                        : kind == RLO ? R
                        : null,
                        OpensIsolate(kind)
                    )
                );
                if (OpensIsolate(kind))
                    isolates++;
            }
            else if (OpensIsolate(kind))
                isolatesTooDeep++;
            else if (isolatesTooDeep == 0)
                embeddingsTooDeep++;
        }

        void CloseIsolate()
        {
            if (isolatesTooDeep > 0)
                isolatesTooDeep--;
            else if (isolates > 0)
            {
                embeddingsTooDeep = 0;
                isolates--;
                while (!open.Pop().IsIsolate) { }
            }
        }

        void CloseEmbedding()
        {
            if (isolatesTooDeep > 0)
                return;
            if (embeddingsTooDeep > 0)
                embeddingsTooDeep--;
            else if (open.Count > 1 && !open.Peek().IsIsolate)
                open.Pop();
        }
    }

    /// <summary>
    /// X9 and X10: runs of one level, joined across the isolates that interrupt them, with the direction before and behind.
    /// </summary>
    private List<Sequence> FindSequences()
    {
        var sequences = new List<Sequence>();
        var waitingAt = new Dictionary<int, Sequence>();
        Sequence? current = null;
        int levelBefore = Level;
        for (int i = 0; i < original.Length; i++)
        {
            if (IsSetAside(original[i]))
                continue;
            if (current == null || Levels[i] != levelBefore)
            {
                var border = DirectionOf(Math.Max(levelBefore, Levels[i]));
                if (current != null)
                    End(current, border);
                if (!waitingAt.Remove(i, out current))
                    sequences.Add(current = new Sequence(Levels[i], border));
            }
            current.Places.Add(i);
            levelBefore = Levels[i];
        }
        if (current != null)
            End(current, DirectionOf(Math.Max(levelBefore, Level)));
        return sequences;

        void End(Sequence sequence, BidiClass border)
        {
            int last = sequence.Places[^1];
            bool isInterrupted = OpensIsolate(original[last]);
            sequence.After = isInterrupted ? DirectionOf(Math.Max(sequence.Level, Level)) : border;
            if (isInterrupted)
                waitingAt[isolateEnds[last]] = sequence;
        }
    }

    private sealed record Sequence(int Level, BidiClass Before)
    {
        public List<int> Places { get; } = [];
        public BidiClass After { get; set; }
    }
}
