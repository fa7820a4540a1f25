using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Where a point of the world is in the picture, from 0 to 1 from its top left corner.</summary>
static class ScreenSpot
{
    /// <summary>None behind the camera.</summary>
    public static Vector2? Of(in Camera camera, float aspect, Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), camera.ViewProjection(aspect));
        return seen.W > 0 ? new Vector2(seen.X / seen.W + 1, 1 - seen.Y / seen.W) / 2 : null;
    }

    /// <summary>As high as the point, but clear of the picture's edges wherever the camera looks.</summary>
    public static float HeightInView(in Camera camera, Vector3 point) => Math.Clamp(Of(camera, 1, point)?.Y ?? .5f, .3f, .66f);
}
