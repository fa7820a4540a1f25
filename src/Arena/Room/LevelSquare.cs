using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>A rectangle that lies flat, for shaders that begin with level.vs.glsl.</summary>
sealed class LevelSquare : IDisposable
{
    private readonly Mesh mesh = SquareCorner.MakeSquare();

    public void Draw(RenderTarget target, in Camera view, Shader shader, Vector3 centre, Vector2 size, in DrawState state)
    {
        shader.Set("viewProjection", view.ViewProjection(target.Width / (float)target.Height));
        shader.Set("centre", centre);
        shader.Set("reach", size / 2);
        target.Draw(mesh, shader, state);
    }

    /// <summary>A mark on a surface that is drawn already.</summary>
    public void LayOn(RenderTarget target, in Camera view, Shader shader, Vector3 centre, Vector2 size) =>
        Draw(target, view, shader, centre + new Vector3(0, .004f, 0), size, new DrawState(Blend.Premultiplied, Depth.Test, Cull.None));

    public void Dispose() => mesh.Dispose();
}
