using System.Runtime.InteropServices;
using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Draws the map for as long as its node is switched on: the land, then all that stands on it, then sky and weather.</summary>
public sealed partial class MapView(GameController gameController) : Component, IWorldView
{
    /// <summary>At night the figures keep some light of their own, so that they can still be told apart.</summary>
    private const float OwnLight = 0.42f;

    public Camera Camera => Orbit.Camera;

    private MapController Map => gameController.mapController;
    private OrbitCamera Orbit => Map.orbitCamera;

    public void Draw(RenderTarget target)
    {
        if (gameController.host.Graphics is not { } graphics || Map.goMap.Streamer is not { } land)
            return;
        var (world, sky, picture) = (graphics.World, gameController.weatherController.Sky, Map.ComposePicture());
        float seconds = (float)(Scene.Clock.GameTime % 3600);
        (world.Sky, world.Mist, world.Shown) = (sky, Map.fowScript.Mist, Map.ShownLayers);
        world.Begin(target, land, Orbit, seconds);
        if (!Orbit.IsTakingPhoto)
            world.DrawDecals(CollectionsMarshal.AsSpan(picture.Decals));

        var light = Vector3.Min(Vector3.One, Vector3.Lerp(sky.AmbientAbove + sky.Sun * 0.8f, Vector3.One, OwnLight));
        // Whichever way the camera is turned, their light comes over its left shoulder: no face is left in the dark.
        var sun = Vector3.Transform(
            Vector3.Normalize(new Vector3(-0.55f, 0.9f, -0.6f)),
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, Orbit.Yaw)
        );
        DrawModels(
            graphics,
            picture,
            sun,
            light,
            new Air(Orbit.Focus, Orbit.Curvature, sky.Horizon, Orbit.HazeStart, Orbit.HazeEnd),
            seconds
        );
        if (!Orbit.IsTakingPhoto)
            world.DrawSigns(CollectionsMarshal.AsSpan(picture.Signs));
        world.End(target);
        if (!Orbit.IsTakingPhoto)
            Map.Points.DrawSigns(graphics, target);
    }

    protected override void OnEnable() => gameController.host.View = this;

    protected override void OnLateFrame()
    {
        var (width, height) = gameController.host.ScreenSize;
        Orbit.Screen = new Vector2(width, height);
        Orbit.Advance(Scene.Clock.FrameSeconds);
        Orbit.Follow(Map.avatar.Position + Map.controls.ViewOffset);
        gameController.host.Phone.TurnTo(float.RadiansToDegrees(Orbit.Yaw));
    }

    protected override void OnDisable()
    {
        if (gameController.host.View == this)
            gameController.host.View = null;
    }

    private void DrawModels(Graphics graphics, MapPicture picture, Vector3 sun, Vector3 light, Air air, float seconds)
    {
        var (things, figures) = (graphics.Things, graphics.Figures);
        var before = (things.Sun, figures.Sun);
        bool hasShadows = Map.ShownLayers.HasFlag(Layers.Shadows);
        (things.Sun, things.Light, things.Air) = (figures.Sun, figures.Light, figures.Air) = (sun, light, air);
        things.Draw(graphics.World.Picture, Camera, picture.Things, seconds, withShadows: hasShadows);
        figures.Draw(graphics.World.Picture, Camera, picture.Actors, withShadows: hasShadows);

        // Screens and battles draw with the same renderers, on flat ground and in their own light.
        (things.Sun, figures.Sun) = before;
        (things.Light, things.Air) = (figures.Light, figures.Air) = (Vector3.One, default);
    }
}
