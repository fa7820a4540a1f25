using System.Runtime.InteropServices;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

readonly record struct TrailCorner(Vector3 Place, Vector4 Colour) : IVertex
{
    public static ReadOnlySpan<VertexPart> Parts => new[] { VertexPart.Float3, VertexPart.Float4 };
}

/// <summary>All trails, drawn with one call.</summary>
sealed class Trails : IDisposable
{
    private const int Most = 4096;

    private readonly Shader shader = Shader.Load<Trails>("trail");
    private readonly VertexBuffer<TrailCorner> corners = new(Most);
    private readonly Mesh mesh;
    private readonly List<Trail> trails = [];
    private readonly List<TrailCorner> visible = [];

    public Trails() => mesh = new Mesh(corners);

    public Trail Begin(Vector3 colour, float seconds)
    {
        var trail = new Trail(colour, seconds);
        trails.Add(trail);
        return trail;
    }

    public void Clear() => trails.Clear();

    public void Update(float seconds)
    {
        foreach (var trail in trails)
            trail.Update(seconds);
        trails.RemoveAll(trail => trail.IsOver);
    }

    public void Draw(RenderTarget target, in Camera camera)
    {
        visible.Clear();
        foreach (var trail in trails)
            trail.AddTo(visible);
        if (visible.Count == 0)
            return;
        corners.Write(CollectionsMarshal.AsSpan(visible)[..Math.Min(visible.Count, Most)]);
        shader.Set("viewProjection", camera.ViewProjection(target.Width / (float)target.Height));
        target.Draw(mesh, shader, new DrawState(Blend.Add, Depth.Test, Cull.None));
    }

    public void Dispose()
    {
        mesh.Dispose();
        shader.Dispose();
    }
}
