namespace Vornhollow.WorldMap;

/// <summary>A straight stretch of a street that is long enough to have its name written on it.</summary>
/// <param name="Direction">Along the street, one metre long.</param>
/// <param name="Room">Metres of straight road.</param>
readonly record struct StreetLabel(string Name, Vector3 Middle, Vector3 Direction, float Room, string Latin = "")
{
    /// <summary>What a letter needs at the least to stay readable.</summary>
    private const float LetterWidth = 1.7f;

    private const float MostBend = 2,
        RepeatEvery = 150,
        RepeatSoonest = 90,
        Elbowroom = 28;
    private const int MostStretches = 5000;

    /// <summary>The longest stretches first; no name lies on another or is repeated too soon.</summary>
    public static StreetLabel[] Along(IEnumerable<MapStreet> streets)
    {
        var labels = new List<StreetLabel>();
        foreach (var label in streets.SelectMany(Stretches).Take(MostStretches).OrderByDescending(label => label.Room))
            if (!labels.Exists(label.Crowds))
                labels.Add(label);
        return [.. labels];
    }

    public bool Crowds(StreetLabel other) => Vector3.Distance(other.Middle, Middle) < (other.Name == Name ? RepeatSoonest : Elbowroom);

    private static IEnumerable<StreetLabel> Stretches(MapStreet street)
    {
        var path = street.Path;
        for (int first = 0, last; first < path.Length - 1; first = last)
        {
            for (last = first + 1; last + 1 < path.Length && IsStraight(path.AsSpan(first..(last + 2))); )
                last++;
            float length = Vector3.Distance(path[first], path[last]);
            if (length < street.Name.Length * LetterWidth)
                continue;
            int count = Math.Max(1, (int)MathF.Round(length / RepeatEvery));
            for (int i = 0; i < count; i++)
                yield return new(
                    street.Name,
                    Vector3.Lerp(path[first], path[last], (i + 0.5f) / count),
                    (path[last] - path[first]) / length,
                    length / count,
                    street.LatinName
                );
        }
    }

    private static bool IsStraight(ReadOnlySpan<Vector3> points)
    {
        var chord = points[^1] - points[0];
        foreach (var point in points)
            if (Vector3.Cross(point - points[0], chord).Length() >= MostBend * chord.Length())
                return false;
        return true;
    }
}
