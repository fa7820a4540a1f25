namespace Vornhollow.Game;

/// <summary>Where the player is: it follows the phone, or stands still at the end of a journey.</summary>
public class LocationManager : Controller
{
    /// <summary>Farther from the origin the flat map would be noticeably stretched.</summary>
    private const float ReloadDistance = 15_000;

    private const int PositionsForSpeed = 10;

    public Coordinates currentLocation;
    public bool useLocationServices = true;
    public bool shouldReloadMap;

    private readonly Queue<(Vector3 Position, double Time)> lastPositions = [];
    private double lastCount;

    public event Action<Coordinates>? OriginSet,
        LocationChanged;

    private LandMap Map => gameController.mapController.goMap;
    private Coordinates LastFix => new(gameController.host.Location.LastFix.Latitude, gameController.host.Location.LastFix.Longitude);

    /// <summary>The phone needs no permission, but a place to begin: a new player is asked for it first.</summary>
    public void RequestPermission(Action granted)
    {
        var host = gameController.host;
        if (host.Phone.HasPlace && StartPlace.IsOnMap(host.Tiles, LastFix))
            granted();
        else
            StartPlaceVC.Ask(gameController, granted);
    }

    /// <summary>Lays the map out around a place and puts the player there.</summary>
    public void SetOrigin(Coordinates origin)
    {
        currentLocation = origin;
        shouldReloadMap = false;
        lastPositions.Clear();
        Map.SetOrigin(origin);
        OriginSet?.Invoke(origin);
    }

    /// <summary>Takes the player somewhere without a step.</summary>
    public void JumpTo(Coordinates place)
    {
        if (useLocationServices)
            gameController.host.Phone.PlaceAt(place.latitude, place.longitude);
        MoveTo(place);
    }

    protected override void OnFrame()
    {
        if (!useLocationServices || !gameController.host.Location.IsRunning)
            return;
        if (!Map.HasOrigin)
            SetOrigin(LastFix);
        else if (LastFix != currentLocation)
            MoveTo(LastFix);
    }

    private void MoveTo(Coordinates place)
    {
        currentLocation = place;
        var position = Map.convertCoordinateToVector(place);
        shouldReloadMap = position.Length() > ReloadDistance;
        if (shouldReloadMap)
            return;
        LocationChanged?.Invoke(place);
        CountDistance(position, Scene.Clock.RealTime);
    }

    /// <summary>Nobody gets more metres than a brisk walker would.</summary>
    private void CountDistance(Vector3 position, double now)
    {
        // A pause or a turn before this walk says nothing about its speed.
        if (lastPositions.Count > 0 && now - lastPositions.Last().Time > 1)
            lastPositions.Clear();
        if (lastPositions.Count == 0)
            lastCount = now;
        lastPositions.Enqueue((position, now));
        if (lastPositions.Count > PositionsForSpeed)
            lastPositions.Dequeue();

        var (before, since) = lastPositions.Peek();
        float way = 0;
        foreach (var (next, _) in lastPositions)
            (way, before) = (way + Vector3.Distance(before, next), next);
        int metres = now > since ? (int)(Math.Min(way / (now - since), 3) * Math.Min(now - lastCount, 1)) : 0;
        if (metres < 1)
            return;
        lastCount = now;
        gameController.statsController.OnMovedDistance(metres);
        gameController.monthlyChallengesController.OnMovedDistance(metres);
    }
}
