namespace Vornhollow.Arena;

/// <summary>What a weapon leaves in the air: the surface its edge has just passed, which fades within a moment.</summary>
sealed class Trail(Vector3 colour, float seconds)
{
    /// <summary>Points between two frames, so that a fast blow stays round on a slow computer.</summary>
    private const int Between = 4;

    private readonly List<(Vector3 Inner, Vector3 Outer, float Time)> edges = [];
    private float time;

    public bool IsOver => edges.Count == 0;

    /// <summary>Where the weapon is now: its middle and its tip.</summary>
    public void Follow(Vector3 inner, Vector3 outer) => edges.Add((inner, outer, time));

    public void Update(float passed)
    {
        time += passed;
        edges.RemoveAll(edge => time - edge.Time > seconds);
    }

    public void AddTo(List<TrailCorner> corners)
    {
        for (int i = 0; i + 1 < edges.Count; i++)
        {
            for (int step = 0; step < Between; step++)
            {
                var (from, to) = (At(i, step / (float)Between), At(i, (step + 1) / (float)Between));
                corners.AddRange([from.Inner, from.Outer, to.Outer, from.Inner, to.Outer, to.Inner]);
            }
        }
    }

    private (TrailCorner Inner, TrailCorner Outer) At(int edge, float share)
    {
        var (a, b, c, d) = (edges[Math.Max(edge - 1, 0)], edges[edge], edges[edge + 1], edges[Math.Min(edge + 2, edges.Count - 1)]);
        float fresh = 1 - (time - float.Lerp(b.Time, c.Time, share)) / seconds;
        return (
            new TrailCorner(Curve(a.Inner, b.Inner, c.Inner, d.Inner, share), new Vector4(colour, 0)),
            new TrailCorner(
                Curve(a.Outer, b.Outer, c.Outer, d.Outer, share),
                new Vector4(Vector3.Lerp(colour, Vector3.One, fresh * .6f), MathF.Max(0, fresh) * .85f)
            )
        );
    }

    private static Vector3 Curve(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
}
