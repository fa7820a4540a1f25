namespace Vornhollow.Game;

/// <summary>Where the player is: it follows the phone, stands still at the end of a journey, or moves freely without the phone.</summary>
public class LocationManager : Controller
{
    /// <summary>Farther from the origin the flat map would be noticeably stretched.</summary>
    private const float ReloadDistance = 15_000;

    private const int PositionsForSpeed = 10;

    public Coordinates currentLocation;
    public bool useLocationServices = true;
    public bool shouldReloadMap;

    /// <summary>While a scene is filmed the player is here, wherever the phone is. Nothing of it counts as a walk.</summary>
    public Coordinates? recordingPosition;

    private readonly Queue<(Vector3 Position, double Time)> lastPositions = [];
    private double lastCount;
    private double partOfMetre;
    private Vector2 wayWandered;
    private float sinceWandered;

    public event Action<Coordinates>? OriginSet,
        LocationChanged;

    public Currency.UsingMode FreeMovement => gameController.walletController.GetCurrency(Currency.MovementId)?.usingMode ?? default;

    public bool FollowsPhone => useLocationServices && FreeMovement == Currency.UsingMode.NotUsing;

    /// <summary>Nobody gets more metres a second than he can run or ride.</summary>
    private float MostMetresPerSecond => MapControls.RunSpeed * (1 + gameController.horseController.GetCurrentMovementBonus());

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
        Map.SetOrigin(origin, MapController.IsInSettlement ? gameController.buildController.settlementRange + MapTile.BuildingRoom : 0);
        OriginSet?.Invoke(origin);
    }

    /// <summary>Takes the player somewhere without a step.</summary>
    public void JumpTo(Coordinates place)
    {
        if (useLocationServices)
            gameController.host.Phone.PlaceAt(place.latitude, place.longitude);
        MoveTo(place);
    }

    /// <summary>Starts, pauses or stops free movement. Stopped, the hero is back with the phone or where his journey ended.</summary>
    public void SetFreeMovement(Currency.UsingMode mode)
    {
        var time = gameController.walletController.GetCurrency(Currency.MovementId)!;
        if (mode == Currency.UsingMode.Using && time.balance.GetValue() <= 0)
            return;
        time.SetUsage(mode);
        if (mode != Currency.UsingMode.NotUsing || !Map.HasOrigin)
            return;
        wayWandered = default;
        lastPositions.Clear();
        PlaceAt(useLocationServices ? LastFix : GameController.loadLocation);
    }

    /// <summary>Leads the hero without the phone, in steps as long as its own. Nothing of it counts as a walk.</summary>
    /// <param name="velocity">Metres a second to the east and to the north.</param>
    public void Wander(Vector2 velocity, float seconds)
    {
        wayWandered += velocity * seconds;
        sinceWandered += seconds;
        if (wayWandered == default || sinceWandered < SimulatedPhone.FixSeconds)
            return;
        var position = Map.convertCoordinateToVector(currentLocation) + new Vector3(wayWandered.X, 0, wayWandered.Y);
        wayWandered = default;
        sinceWandered = 0;
        if (position.Length() < ReloadDistance)
            PlaceAt(Map.convertVectorToCoordinates(position));
    }

    protected override void OnFrame()
    {
        if (!useLocationServices || gameController.host.Location.Status != LocationStatus.Running)
            return;
        if (!Map.HasOrigin)
            SetOrigin(LastFix);
        else if (recordingPosition is { } staged)
        {
            if (staged != currentLocation)
                PlaceAt(staged);
        }
        else if (FollowsPhone && LastFix != currentLocation)
            MoveTo(LastFix);
    }

    private void MoveTo(Coordinates place)
    {
        var (from, to) = (Map.convertCoordinateToVector(currentLocation), Map.convertCoordinateToVector(place));
        PlaceAt(place);
        if (shouldReloadMap)
            return;
        if (gameController.settingsController.sensorsLowMode)
            CountRoughDistance(Vector3.Distance(from, to), Scene.Clock.RealTime);
        else
            CountDistance(to, Scene.Clock.RealTime);
    }

    private void PlaceAt(Coordinates place)
    {
        currentLocation = place;
        shouldReloadMap = Map.convertCoordinateToVector(place).Length() > ReloadDistance;
        if (!shouldReloadMap)
            LocationChanged?.Invoke(place);
    }

    /// <summary>Rough fixes come one accuracy apart, too seldom to tell a speed. A much longer way was a jump.</summary>
    private void CountRoughDistance(float way, double now)
    {
        if (way < 2 * gameController.settingsController.GetGPSAccuracy())
            Count(Math.Min(MathF.Round(way), MostMetresPerSecond * (now - lastCount)), now);
    }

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
        {
            way += Vector3.Distance(before, next);
            before = next;
        }
        if (now > since)
            Count(Math.Min(way / (now - since), MostMetresPerSecond) * Math.Min(now - lastCount, 1), now);
    }

    /// <summary>In whole metres. The rest of one waits for the next: dropped four times a second, it is a seventh of every run.</summary>
    private void Count(double way, double now)
    {
        lastCount = now;
        partOfMetre += way;
        int metres = (int)partOfMetre;
        if (metres < 1)
            return;
        partOfMetre -= metres;
        gameController.statsController.OnMovedDistance(metres);
        gameController.monthlyChallengesController.OnMovedDistance(metres);
    }
}
