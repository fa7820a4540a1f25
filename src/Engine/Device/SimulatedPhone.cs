using System.Globalization;
using System.Text.RegularExpressions;

namespace Vornhollow.Engine;

/// <summary>
/// Stands in for a phone in the player's pocket: it is carried by keys and mouse, reports its position up to four times a
/// second, counts steps, and lies where it was left when the game starts again.
/// </summary>
public sealed partial class SimulatedPhone : ILocationService
{
    public const float FixSeconds = 0.25f;

    /// <summary>Maps end before the poles.</summary>
    public const double FarthestLatitude = 84;

    /// <summary>A walker would see his hero stop and go at every metre: at its finest, the phone tells of every move.</summary>
    private const float FinestAccuracy = 1;

    private const double MetresPerDegree = 40075016.6856 / 360;
    private const string PositionKey = "PhonePosition",
        StepsKey = "PhoneSteps",
        TokenKey = "PhonePushToken";

    /// <summary>Only both letters in this order are sure: in other languages S is north, E south, and O east or west.</summary>
    [GeneratedRegex(@"^\s*([\d.,]*\d)\s*°?\s*([NS])[,;\s]+([\d.,]*\d)\s*°?\s*([EW])\s*$")]
    private static partial Regex WithLetters { get; }

    private readonly KeyValueStore store;
    private (double Latitude, double Longitude) position;
    private float sinceFix;
    private Vector2 waySinceFix;

    /// <summary>What was asked for; none while the service is stopped.</summary>
    private float? wantedAccuracy;

    public SimulatedPhone(KeyValueStore store)
    {
        this.store = store;
        Steps.Read(store.GetText(StepsKey) ?? "");
        if (TryParse(store.GetText(PositionKey) ?? "", out var kept))
        {
            position = kept;
            LastFix = kept;
            HasPlace = true;
        }
    }

    /// <summary>False until the player has said where the journey begins.</summary>
    public bool HasPlace { get; private set; }

    public StepDiary Steps { get; } = new();
    public bool IsEnabledByUser => true;
    public LocationStatus Status =>
        wantedAccuracy == null ? LocationStatus.Stopped
        : HasPlace ? LocationStatus.Running
        : LocationStatus.Initializing;
    public (double Latitude, double Longitude) LastFix { get; private set; }
    public long LastFixTime { get; private set; }
    public float HorizontalAccuracy { get; private set; }
    public float VerticalAccuracy => HorizontalAccuracy;

    /// <summary>By which a push service would know it; made when it is first asked for.</summary>
    public string PushToken
    {
        get
        {
            if (store.GetText(TokenKey) is not { } token)
                store.Set(TokenKey, token = Guid.NewGuid().ToString("N"));
            return token;
        }
    }

    /// <summary>Reads "48.41, 15.60" and "48.41° N, 15.60° E" as the web gives it, and "48,41 15,60" as many people write it.</summary>
    public static bool TryParse(string text, out (double Latitude, double Longitude) place)
    {
        place = default;
        string[] parts = WithLetters.Match(text.ToUpperInvariant()) is { Success: true, Groups: var read }
            ? [Sign(read[2]) + read[1], Sign(read[4]) + read[3]]
            : text.Split(text.Contains('.') || text.Count(',') == 1 ? [',', ';', ' '] : [';', ' '], StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == 2 && TryRead(parts[0], FarthestLatitude, out place.Latitude) && TryRead(parts[1], 180, out place.Longitude);

        static string Sign(Group side) => side.Value is "S" or "W" ? "-" : "";

        static bool TryRead(string part, double limit, out double degrees) =>
            double.TryParse(part.TrimEnd(',').Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out degrees)
            && Math.Abs(degrees) <= limit;
    }

    public void Start(float accuracy)
    {
        wantedAccuracy = accuracy;
        if (HasPlace)
            Fix();
    }

    public void Stop() => wantedAccuracy = null;

    /// <summary>Brings it somewhere without a step.</summary>
    public void PlaceAt(double latitude, double longitude)
    {
        position = (latitude, Math.IEEERemainder(longitude, 360));
        HasPlace = true;
        Fix();
    }

    /// <param name="velocity">Metres a second to the east and to the north.</param>
    public void Carry(Vector2 velocity, float seconds, DateTime now)
    {
        var way = velocity * seconds;
        double longitude = position.Longitude + way.X / (MetresPerDegree * Math.Cos(double.DegreesToRadians(position.Latitude)));
        position = (
            Math.Clamp(position.Latitude + way.Y / MetresPerDegree, -FarthestLatitude, FarthestLatitude),
            Math.IEEERemainder(longitude, 360)
        );
        Steps.Walk(way.Length(), now);

        // Standing still, the next fix is always due: the first step is answered at once.
        sinceFix += seconds;
        waySinceFix += way;
        bool isFarEnough = wantedAccuracy <= FinestAccuracy || waySinceFix.Length() >= wantedAccuracy;
        if (sinceFix < FixSeconds - 0.001f || LastFix == position || !isFarEnough)
            return;
        sinceFix = 0;
        Fix();
    }

    /// <summary>Notes place and steps in the store, whose next flush brings them to the disk.</summary>
    public void Remember()
    {
        if (!HasPlace)
            return;
        store.Set(PositionKey, string.Create(CultureInfo.InvariantCulture, $"{position.Latitude:F8}, {position.Longitude:F8}"));
        store.Set(StepsKey, Steps.Write());
    }

    private void Fix()
    {
        LastFix = position;
        waySinceFix = default;
        if (wantedAccuracy is not { } accuracy)
            return;
        HorizontalAccuracy = accuracy;
        LastFixTime = TimeProvider.System.GetUtcNow().ToUnixTimeSeconds();
    }
}
