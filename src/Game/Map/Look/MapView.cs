using System.Runtime.InteropServices;
using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Draws the map for as long as its node is switched on: the land, then all that stands on it, then sky and weather.</summary>
public sealed partial class MapView(GameController gameController) : Component, IWorldView
{
    /// <summary>At night the figures keep some light of their own, so that they can still be told apart.</summary>
    private const float OwnLight = 0.42f;

    private static readonly Vector4 heroOutline = new(1, .97f, .86f, .95f);

    private Action? drawBuildings;

    /// <summary>How the last picture was taken; none if that was a photo, or before something else than the map was to be seen.</summary>
    private (Matrix4x4 View, Vector2 Size, Layers Shown)? drawn;

    /// <summary>False while there is no land to draw.</summary>
    public bool HasLand => gameController.host.Graphics != null && Map.goMap.Streamer != null;

    public Camera Camera => Orbit.Camera;

    private MapController Map => gameController.mapController;
    private OrbitCamera Orbit => Map.orbitCamera;
    private float LandSeconds => (float)(Scene.Clock.GameTime % WorldRenderer.Cycle);
    private float ThingSeconds => (float)(Scene.Clock.GameTime % ThingRenderer.Cycle);
    private (Matrix4x4 View, Vector2 Size, Layers Shown) Wanted => (Orbit.ViewProjection, Orbit.Screen, Map.ShownLayers);

    public void Draw(RenderTarget target)
    {
        if (!HasLand)
            return;
        var (graphics, land) = (gameController.host.Graphics!, Map.goMap.Streamer!);
        var (world, picture) = (graphics.World, Map.ComposePicture());
        var (things, figures) = (graphics.Things, graphics.Figures);
        bool hasShadows = Map.ShownLayers.HasFlag(Layers.Shadows);
        world.Sky = gameController.weatherController.Sky;
        world.Mist = Map.fowScript.Mist;
        world.Shown = Map.ShownLayers;
        world.Lantern = Map.avatar.Position; // in a settlement the town hall's
        var sunBefore = (things.Sun, figures.Sun);
        (things.Sun, things.Light, things.Air) = (figures.Sun, figures.Light, figures.Air) = GetLighting(world.Sky);

        world.Begin(target, land, Orbit, LandSeconds, drawBuildings ??= DrawBuildings);
        if (!Orbit.IsTakingPhoto)
            world.DrawDecals(CollectionsMarshal.AsSpan(picture.Decals));
        if (hasShadows)
            things.AddShadows(picture.Buildings);
        things.Draw(world.Picture, Camera, picture.Things, ThingSeconds, withShadows: hasShadows);
        figures.NeverHidden = Map.avatar.Figure is { } hero ? (hero, heroOutline) : null;
        figures.Draw(world.Picture, Camera, picture.Actors, withShadows: hasShadows);
        figures.NeverHidden = null;

        // Screens and battles draw with the same renderers, on flat ground and in their own light.
        (things.Sun, figures.Sun) = sunBefore;
        (things.Light, things.Air) = (figures.Light, figures.Air) = (Vector3.One, default);
        if (!Orbit.IsTakingPhoto)
            world.DrawSigns(CollectionsMarshal.AsSpan(picture.Signs));
        world.End(target);
        drawn = Orbit.IsTakingPhoto ? null : Wanted;
        if (!Orbit.IsTakingPhoto)
            Map.Points.DrawSigns(graphics, target);
    }

    /// <summary>For a picture that will stand still: the last one serves once more, unless the player looks elsewhere by now.</summary>
    public void DrawStill(RenderTarget target)
    {
        if (!HasLand || drawn != Wanted || Orbit.Screen != new Vector2(target.Width, target.Height))
        {
            Draw(target);
            return;
        }
        var graphics = gameController.host.Graphics!;
        graphics.World.Show(target);
        Map.Points.DrawSigns(graphics, target);
    }

    protected override void OnEnable()
    {
        drawn = null;
        gameController.host.View = this;
    }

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

    private void DrawBuildings()
    {
        var graphics = gameController.host.Graphics!;
        graphics.Things.Draw(graphics.World.Picture, Camera, Map.Picture.Buildings, ThingSeconds, withShadows: false);
    }

    private (Vector3 Sun, Vector3 Light, Air Air) GetLighting(Sky sky)
    {
        var light = Vector3.Min(Vector3.One, Vector3.Lerp(sky.AmbientAbove + sky.Sun * 0.8f, Vector3.One, OwnLight));
        // Whichever way the camera is turned, their light comes over its left shoulder: no face is left in the dark.
        var sun = Vector3.Transform(
            Vector3.Normalize(new Vector3(-0.55f, 0.9f, -0.6f)),
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, Orbit.Yaw)
        );
        return (sun, light, new Air(Orbit.Focus, Orbit.Curvature, sky.Horizon, Orbit.HazeStart, Orbit.HazeEnd));
    }
}
