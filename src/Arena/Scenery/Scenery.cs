using System.Diagnostics.CodeAnalysis;
using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Draws a place: pieces that sway in the wind, painted ground, liquid and sky.</summary>
sealed class Scenery : IDisposable
{
    private const float WideFrom = .62f;

    private readonly Shader pieces = Shader.Load<Scenery>("pieces"),
        floor = Shader.Load<Scenery>("floor"),
        sky = Shader.Load<Scenery>("sky"),
        liquid = Shader.Load<Scenery>("liquid");
    private Texture? painting;
    private Mesh? piecesMesh,
        floorMesh,
        liquidMesh;
    private SceneryPlan? shown;
    private Light? skyLight;

    /// <summary>What the texture covers of the whole painting.</summary>
    private SKRectI part;

    /// <summary>Takes the place of what was there before.</summary>
    /// <param name="seen">All that is needed of the painted ground, if a camera does not move about: the whole is 12 MB.</param>
    /// <param name="light">For the sky, if the weather has changed it.</param>
    public void Show(SceneryPlan plan, Light? light = null, SKRectI? seen = null)
    {
        DropMeshes();
        shown = plan;
        skyLight = light ?? plan.Light;
        piecesMesh = new Mesh(new VertexBuffer<SceneryVertex>(plan.Pieces));
        floorMesh = new Mesh(new VertexBuffer<SceneryVertex>(plan.Floor));
        var needed = seen ?? SKRectI.Create(Ground.Texels, Ground.Texels);
        MakeRoom(needed.Width, needed.Height);
        part = SKRectI.Create(needed.Left, needed.Top, painting.Width, painting.Height);
        painting.Cut(plan.Painting, Ground.Texels, needed);
        if (plan.Liquid is { } pool)
            liquidMesh = new Mesh(new VertexBuffer<SceneryVertex>(pool.MakeSurface()));
    }

    /// <param name="area">The part of the target the camera fills; all of it if there is none.</param>
    public void Draw(RenderTarget target, in Camera camera, float time, SKRectI? area = null)
    {
        if (shown == null)
            return;
        var viewProjection = camera.ViewProjection(Aspect(target, area));
        var solid = DrawState.Solid with { Viewport = area, Scissor = area };
        pieces.Set("viewProjection", viewProjection);
        pieces.Set("time", time);
        target.Draw(piecesMesh!, pieces, solid, [Aspect(target, area) < WideFrom ? shown.Upright : shown.Wide]);

        floor.Set("viewProjection", viewProjection);
        floor.Set("painting", painting!);
        floor.Set("part", new Vector4(part.Left, part.Top, part.Width, part.Height) / Ground.Texels);
        target.Draw(floorMesh!, floor, solid with { Cull = Cull.None });

        if (liquidMesh != null)
        {
            Describe(shown.Liquid!, shown.Light);
            liquid.Set("viewProjection", viewProjection);
            liquid.Set("eye", camera.Position);
            liquid.Set("time", time);
            target.Draw(liquidMesh, liquid, solid with { Cull = Cull.None });
        }
    }

    /// <summary>After the figures, so that only what stays free is filled.</summary>
    public void DrawSky(RenderTarget target, in Camera camera, float time, SKRectI? area = null)
    {
        if (shown == null)
            return;
        Describe(skyLight!, shown.Pose);
        sky.Set("time", time);
        float high = MathF.Tan(camera.ViewAngle / 2);
        var forward = Vector3.Normalize(camera.Target - camera.Position);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        sky.Set("forward", forward);
        sky.Set("right", right * (high * Aspect(target, area)));
        sky.Set("up", Vector3.Cross(forward, right) * high);
        target.Fill(sky, new DrawState(Blend.None, Depth.Test, Cull.None) { Viewport = area, Scissor = area });
    }

    public void Dispose()
    {
        Clear();
        foreach (var shader in (Shader[])[pieces, floor, sky, liquid])
            shader.Dispose();
    }

    private static float Aspect(RenderTarget target, SKRectI? area) =>
        (area?.Width ?? target.Width) / (float)(area?.Height ?? target.Height);

    /// <summary>An empty place, which takes no graphics memory.</summary>
    public void Clear()
    {
        painting?.Dispose();
        painting = null;
        DropMeshes();
        shown = null;
    }

    /// <summary>The last place's texture serves again if it is large enough: getting new memory takes longer than filling it.</summary>
    [MemberNotNull(nameof(painting))]
    private void MakeRoom(int width, int height)
    {
        if (painting?.Width >= width && painting.Height >= height)
            return;
        width = Math.Max(width, painting?.Width ?? 0);
        height = Math.Max(height, painting?.Height ?? 0);
        painting?.Dispose();
        painting = new Texture(width, height, filter: TextureFilter.Mipmapped);
    }

    private void DropMeshes()
    {
        piecesMesh?.Dispose();
        floorMesh?.Dispose();
        liquidMesh?.Dispose();
        piecesMesh = floorMesh = liquidMesh = null;
    }

    private void Describe(Light light, CameraPose pose)
    {
        sky.Set("low", light.SkyLow);
        sky.Set("high", light.SkyHigh);
        sky.Set("stars", light.Stars);
        sky.Set("clouds", light.Clouds);
        sky.Set("discColour", light.DiscColour);
        sky.Set("discSize", light.Disc.Z);
        sky.Set("disc", Vector3.Normalize(pose.Through(light.Disc.X, light.Disc.Y)));
    }

    private void Describe(Liquid pool, Light light)
    {
        liquid.Set("deep", pool.Deep);
        liquid.Set("shallow", pool.Shallow);
        liquid.Set("crest", pool.Crest);
        liquid.Set("haze", light.Haze);
        liquid.Set("hazeDistance", light.HazeDistance);
        liquid.Set("scale", pool.Scale);
        liquid.Set("speed", pool.Speed);
        liquid.Set("glow", pool.Glow);
    }
}
