namespace Vornhollow.Arena;

/// <summary>Water or lava: a level surface that moves.</summary>
/// <param name="Glow">1 for lava, which shines through the haze; 0 for water.</param>
sealed record Liquid(float Level, Vector3 Deep, Vector3 Shallow, Vector3 Crest, float Scale = 1, float Speed = 1, float Glow = 0)
{
    private const int Rings = 10,
        Sides = 30;

    /// <summary>The shore: middle and radii on the ground. The sea reaches the horizon.</summary>
    public Vector2 Middle { get; init; }
    public Vector2 Radii { get; init; } = new(60);

    public SceneryVertex[] MakeSurface()
    {
        var corners = new List<SceneryVertex>(Rings * Sides * 6);
        for (int ring = 0; ring < Rings; ring++)
        for (int side = 0; side < Sides; side++)
            corners.AddRange([
                At(ring, side),
                At(ring, side + 1),
                At(ring + 1, side + 1),
                At(ring, side),
                At(ring + 1, side + 1),
                At(ring + 1, side),
            ]);
        return [.. corners];
    }

    private SceneryVertex At(int ring, int side)
    {
        float share = ring / (float)Rings;
        var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
        float x = Middle.X + cos * Radii.X * share * share,
            z = Middle.Y + sin * Radii.Y * share * share;
        // Wide water bends away like the land does.
        float beyond = MathF.Max(0, MathF.Sqrt(x * x + z * z) - 8);
        return new SceneryVertex(new Vector3(x, Level - .0045f * beyond * beyond, z), default, share);
    }
}
