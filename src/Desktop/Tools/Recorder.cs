using Vornhollow.WorldMap;

namespace Vornhollow.Desktop;

/// <summary>Drives the ordinary game for a screen recorder to film, always on a fine day.</summary>
public abstract class Recorder(GameController gameController, ToolSettings settings) : Tool(gameController)
{
    private const float SecondsBeforeMoving = 15;

    protected readonly ToolSettings settings = settings;

    protected Coordinates StartCoord => settings.startCoord!.Value;
    protected OrbitCamera Orbit => gameController.mapController.orbitCamera;

    protected override void OnCreate()
    {
        gameController.host.Phone.PlaceAt(StartCoord.latitude, StartCoord.longitude);
        gameController.locationManager.recordingPosition = StartCoord;
        gameController.weatherController.sunset = long.MaxValue;
    }

    protected override void OnFrame() => gameController.weatherController.updatesAllowed = false;

    /// <summary>After a wait, in which the screen recorder can be started, the hero goes straight to the end.</summary>
    protected IEnumerator<Wait> MoveToEnd()
    {
        var end = settings.endCoord!.Value;
        double began = Scene.Clock.GameTime;
        for (float share = 0; share < 1; )
        {
            share = Math.Clamp((float)(Scene.Clock.GameTime - began - SecondsBeforeMoving) * settings.timeMultiplier, 0, 1);
            if (share > 0)
                gameController.locationManager.recordingPosition = new Coordinates(
                    Between(StartCoord.latitude, end.latitude, share),
                    Between(StartCoord.longitude, end.longitude, share)
                );
            yield return Wait.Frame;
        }

        // Only the way is in single precision: whole degrees would be so coarse that the hero staggered.
        static double Between(double from, double to, float share) => from + (float)(to - from) * share;
    }
}
