namespace Vornhollow.Engine;

/// <summary>Where on Earth the player is, as a phone would tell it.</summary>
public interface ILocationService
{
    bool IsEnabledByUser { get; }
    bool IsRunning { get; }

    /// <summary>The latest position, in degrees. It means something only while the service is running.</summary>
    (double Latitude, double Longitude) LastFix { get; }

    /// <param name="accuracy">Wanted, in metres.</param>
    void Start(float accuracy);
}
