using System.Runtime.InteropServices;
using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Figures;

/// <summary>Collects the soft shadows under figures or things, and draws them with one call.</summary>
sealed class ShadowRenderer : IDisposable
{
    private readonly Shader blob = Shader.Load<ShadowRenderer>("blob");
    private readonly List<ContactShadow> shadows = [];
    private readonly VertexBuffer<ContactShadow> copies;
    private readonly Mesh squares;
    private readonly int most;

    public ShadowRenderer(int most)
    {
        this.most = most;
        copies = new VertexBuffer<ContactShadow>(most);
        squares = new Mesh(new VertexBuffer<ShadowCorner>([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)]), [0, 1, 2, 0, 2, 3], copies);
    }

    public void Add(in ContactShadow shadow)
    {
        if (shadows.Count < most)
            shadows.Add(shadow);
    }

    /// <summary>Those that were added since the last time.</summary>
    public void Draw(RenderTarget target, in Matrix4x4 viewProjection, Air air, SKRectI? area)
    {
        copies.Write(CollectionsMarshal.AsSpan(shadows));
        shadows.Clear();
        blob.Set("viewProjection", viewProjection);
        air.Give(blob);

        // Premultiplied, so shadows also come out right on a transparent picture.
        target.Draw(squares, blob, new DrawState(Blend.Premultiplied, Depth.Test, Cull.None) { Viewport = area });
    }

    public void Dispose()
    {
        squares.Dispose();
        blob.Dispose();
    }
}
