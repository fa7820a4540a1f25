using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>What is heard on the map under the music: wind, birds, water and rain, and the player's steps.</summary>
public sealed class MapSounds(GameController gameController) : Component
{
    private const float WalkBeat = 0.5f,
        RunBeat = 0.3f,
        WaterHeardFrom = 30;

    private float untilStep;
    private bool isLeftFoot;

    private MapController Map => gameController.mapController;

    protected override void OnEnable() =>
        Every(2, () => gameController.host.Sounds.Surround(gameController.sfxController.AreEffectsOn ? [.. Describe()] : []), first: 0.5);

    protected override void OnFrame()
    {
        var avatar = Map.avatar;
        untilStep = avatar.animationState == AvatarAnimationState.Idle ? WalkBeat / 2 : untilStep - Scene.Clock.FrameSeconds;
        if (untilStep > 0)
            return;
        untilStep = avatar.animationState == AvatarAnimationState.Run ? RunBeat : WalkBeat;
        isLeftFoot = !isLeftFoot;
        bool isOnStone =
            Map.darkTheme || Map.goMap.TileAt(avatar.Position)?.SurfaceAt(avatar.Position) is LandSurface.Roads or LandSurface.Buildings;
        gameController.sfxController.Play(
            isOnStone ? "StepRoad"
                : Map.CurrentTheme == MapTheme.UpperworldSnow ? "StepSnow"
                : "StepGrass",
            isLeftFoot ? -0.1f : 0.1f
        );
    }

    protected override void OnDisable() => gameController.host.Sounds.Surround();

    private IEnumerable<string> Describe()
    {
        var weather = gameController.weatherController;
        yield return Map.GetMapThemeConfig(Map.CurrentTheme).Land.Name;
        if (MapController.IsInSettlement)
            yield return "settlement";
        if (Map.darkTheme)
            yield break;
        if (!weather.isDay)
            yield return "night";
        if (weather.IsRaining() || weather.IsRainingHeavy())
            yield return "rain";
        if (weather.IsRainingHeavy())
            yield return "storm";
        if (weather.IsCloudyHeavy())
            yield return "clouds";
        if (Enumerable.Range(0, 8).Any(IsWaterTowards))
            yield return "water";
    }

    private bool IsWaterTowards(int eighth)
    {
        var spot =
            Map.avatar.Position + new Vector3(MathF.Sin(eighth * MathF.Tau / 8), 0, MathF.Cos(eighth * MathF.Tau / 8)) * WaterHeardFrom;
        return Map.goMap.TileAt(spot)?.SurfaceAt(spot, LandSurface.Water) == LandSurface.Water;
    }
}
