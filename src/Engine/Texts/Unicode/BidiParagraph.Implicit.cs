using static Vornhollow.Engine.BidiClass;

namespace Vornhollow.Engine;

// Digits, signs, brackets and blanks have no direction of their own and take one from the letters around them.
sealed partial class BidiParagraph
{
    private const int MostOpenBrackets = 63;

    private void Resolve(Sequence sequence)
    {
        var kinds = sequence.Places.Select(place => classes[place]).ToArray();
        ResolveWeak(kinds, sequence.Before);
        ResolveBrackets(kinds, sequence);
        ResolveNeutral(kinds, sequence);

        // I1 and I2
        bool runsLeft = sequence.Level % 2 == 1;
        for (int i = 0; i < kinds.Length; i++)
            Levels[sequence.Places[i]] += runsLeft
                ? (kinds[i] == R ? 0 : 1)
                : kinds[i] switch
                {
                    L => 0,
                    R => 1,
                    _ => 2,
                };
    }

    private static void ResolveWeak(BidiClass[] kinds, BidiClass before)
    {
        // W1
        for (int i = 0; i < kinds.Length; i++)
            if (kinds[i] == NSM)
                kinds[i] =
                    i == 0 ? before
                    : OpensIsolate(kinds[i - 1]) || kinds[i - 1] == PDI ? ON
                    : kinds[i - 1];

        // W2 and W3
        var letter = before;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is L or R or AL)
                letter = kinds[i];
            if (letter == AL && kinds[i] is EN or AL)
                kinds[i] = kinds[i] == EN ? AN : R;
        }

        // W4
        for (int i = 1; i < kinds.Length - 1; i++)
            if ((kinds[i - 1], kinds[i], kinds[i + 1]) is (EN, ES or CS, EN) or (AN, CS, AN))
                kinds[i] = kinds[i - 1];

        // W5
        for (int i = 1; i < kinds.Length; i++)
            if (kinds[i] == ET && kinds[i - 1] == EN)
                kinds[i] = EN;
        for (int i = kinds.Length - 2; i >= 0; i--)
            if (kinds[i] == ET && kinds[i + 1] == EN)
                kinds[i] = EN;

        // W6 and W7
        letter = before;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is ES or ET or CS)
                kinds[i] = ON;
            else if (kinds[i] is L or R)
                letter = kinds[i];
            else if (kinds[i] == EN && letter == L)
                kinds[i] = L;
        }
    }

    /// <summary>N0: both brackets of a pair run the same way, that of their contents where the surroundings agree.</summary>
    private void ResolveBrackets(BidiClass[] kinds, Sequence sequence)
    {
        var own = DirectionOf(sequence.Level);
        foreach (var (opening, closing) in FindBracketPairs(kinds, sequence.Places))
        {
            var inside = kinds[opening..closing].Select(Strong).Where(direction => direction != null).ToList();
            if (inside.Count == 0)
                continue;

            var direction = inside.Contains(own)
                ? own
                : kinds[..opening].Select(Strong).LastOrDefault(direction => direction != null) ?? sequence.Before;
            foreach (int bracket in (ReadOnlySpan<int>)[opening, closing])
            {
                kinds[bracket] = direction;
                for (int mark = bracket + 1; mark < kinds.Length && original[sequence.Places[mark]] == NSM; mark++)
                    kinds[mark] = direction;
            }
        }
    }

    /// <summary>BD16.</summary>
    private List<(int Opening, int Closing)> FindBracketPairs(BidiClass[] kinds, List<int> places)
    {
        var pairs = new List<(int, int)>();
        var open = new List<(int Closer, int At)>();
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != ON || UnicodeTextData.Bracket(codePoints[places[i]]) is not var (pair, opens))
                continue;
            if (opens)
            {
                if (open.Count == MostOpenBrackets)
                    return [];
                open.Add((Canonical(pair), i));
                continue;
            }
            int closer = Canonical(codePoints[places[i]]),
                match = open.FindLastIndex(bracket => bracket.Closer == closer);
            if (match < 0)
                continue;
            pairs.Add((open[match].At, i));
            open.RemoveRange(match, open.Count - match);
        }
        pairs.Sort();
        return pairs;

        // The one closing bracket that Unicode has twice.
        static int Canonical(int closer) => closer == 0x232A ? 0x3009 : closer;
    }

    /// <summary>N1 and N2: what stands between two stretches of one direction takes it, all else that of the level.</summary>
    private static void ResolveNeutral(BidiClass[] kinds, Sequence sequence)
    {
        var before = sequence.Before;
        int from = 0;
        for (int i = 0; i <= kinds.Length; i++)
        {
            if ((i < kinds.Length ? Strong(kinds[i]) : sequence.After) is not { } after)
                continue;
            kinds.AsSpan(from..i).Fill(before == after ? after : DirectionOf(sequence.Level));
            before = after;
            from = i + 1;
        }
    }

    /// <summary>For their neighbours, numbers count as running to the left.</summary>
    private static BidiClass? Strong(BidiClass kind) =>
        kind switch
        {
            L => L,
            R or EN or AN => R,
            _ => null,
        };
}
