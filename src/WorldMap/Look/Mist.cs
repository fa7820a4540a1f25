namespace Vornhollow.WorldMap;

/// <summary>A veil over the land beyond the hero's sight. The default is none.</summary>
/// <param name="ClearRadius">Where it begins.</param>
/// <param name="Depth">It thickens by the square of the distance over the square of this.</param>
public readonly record struct Mist(Vector4 Colour, float ClearRadius, float Depth)
{
    public const float Thickest = 0.45f;

    /// <summary>As the shaders want it.</summary>
    internal Vector3 Gap => new(ClearRadius * ClearRadius, Depth > 0 ? 1 / (Depth * Depth) : 0, Thickest);
}
