using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Lies where a creature is about to stand, and fills while the player holds still.</summary>
public sealed class PlacementRing : IDisposable
{
    private const float Diameter = .56f;

    private readonly Shader shader = Shader.Load<PlacementRing>("level", "ring");
    private readonly LevelSquare square = new();

    /// <param name="filled">From 0 to 1.</param>
    public void Draw(RenderTarget target, in Camera view, Vector3 place, float filled, bool isRefused)
    {
        var away = place - view.Position;
        shader.Set("filled", filled);
        shader.Set("heading", MathF.Atan2(away.X, away.Z));
        shader.Set("paint", isRefused ? new Vector3(1, .35f, .28f) : new Vector3(1, .97f, .88f));
        // From close by it still fits into the picture.
        square.LayOn(target, view, shader, place, new Vector2(MathF.Min(Diameter, away.Length() * .4f)));
    }

    public void Dispose()
    {
        shader.Dispose();
        square.Dispose();
    }
}
