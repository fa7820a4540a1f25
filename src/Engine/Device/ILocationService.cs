namespace Vornhollow.Engine;

/// <summary>Where on Earth the player is, as a phone would tell it.</summary>
public interface ILocationService
{
    bool IsEnabledByUser { get; }
    LocationStatus Status { get; }

    /// <summary>The latest position, in degrees. It means something only while the service is running.</summary>
    (double Latitude, double Longitude) LastFix { get; }

    /// <summary>Unix seconds by the device's clock; 0 before the first fix.</summary>
    long LastFixTime { get; }

    /// <summary>Of the last fix, in metres; 0 before the first.</summary>
    float HorizontalAccuracy { get; }
    float VerticalAccuracy { get; }

    /// <param name="accuracy">Wanted, in metres. It is also how far the player goes before the next fix.</param>
    void Start(float accuracy);

    void Stop();
}

public enum LocationStatus
{
    Stopped,
    Initializing,
    Running,
    Failed,
}
