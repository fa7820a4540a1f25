using Vornhollow.Engine;

namespace Vornhollow.Figures;

/// <summary>
/// What the map does to all that stands far from its middle: the land falls away, and haze covers it. The default does nothing.
/// </summary>
/// <param name="Curvature">The land falls by the square of the distance times this.</param>
public readonly record struct Air(Vector3 Middle, float Curvature, Vector3 Haze, float HazeStart, float HazeEnd)
{
    internal Vector3 Bend(Vector3 place) =>
        place with
        {
            Y = place.Y - new Vector2(place.X - Middle.X, place.Z - Middle.Z).LengthSquared() * Curvature,
        };

    internal void Give(Shader shader)
    {
        shader.Set("curve", new Vector3(Middle.X, Middle.Z, Curvature));
        shader.Set("haze", Haze);
        shader.Set("hazeSpan", new Vector2(HazeStart, HazeEnd > HazeStart ? 1 / (HazeEnd - HazeStart) : 0));
    }
}
