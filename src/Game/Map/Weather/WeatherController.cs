using Newtonsoft.Json;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Asks once an hour for the weather and the hours of the sun, and makes the sky follow them.</summary>
public partial class WeatherController : Controller
{
    public const int RetryDelay = 3600;

    private const int DelayAfterFailure = 300;
    private const float BlendSeconds = 3;

    public bool updatesAllowed;

    /// <summary>Server time of the last request, set back after a failure.</summary>
    public long lastReceivedUpdate;

    public bool hasValidData;
    public bool isDay = true;
    public long sunrise,
        sunset;
    public int id = (int)WeatherId.Unknown;

    private Sky before = Sky.Day,
        wanted = Sky.Day;
    private float blended = 1;

    /// <summary>The sky of this moment, perhaps between two profiles.</summary>
    public Sky Sky { get; private set; } = Sky.Day;

    public WeatherClass Condition =>
        !hasValidData
            ? WeatherClass.Clear
            : id switch
            {
                >= 200 and <= 232 or >= 501 and <= 531 => WeatherClass.RainHeavy,
                >= 300 and <= 500 => WeatherClass.RainLight,
                600 or 601 => WeatherClass.SnowLight,
                >= 602 and <= 622 => WeatherClass.SnowHeavy,
                >= 701 and <= 781 or 803 or 804 => WeatherClass.CloudsHeavy,
                801 or 802 => WeatherClass.Clouds,
                _ => WeatherClass.Clear,
            };

    public void LoadSaveGame(WeatherControllerSaveData? data)
    {
        hasValidData = data?.hasValidData ?? false;
        if (data != null)
        {
            lastReceivedUpdate = data.lastReceivedUpdate;
            sunrise = data.sunrise;
            sunset = data.sunset;
            id = data.id;
        }
    }

    public WeatherControllerSaveData GetSaveData() =>
        new()
        {
            lastReceivedUpdate = lastReceivedUpdate,
            hasValidData = hasValidData,
            sunrise = sunrise,
            sunset = sunset,
            id = id,
        };

    public void StartUpdates() => updatesAllowed = true;

    /// <summary>The player is somewhere else now: the last answer no longer counts.</summary>
    public void AskAgain()
    {
        hasValidData = false;
        lastReceivedUpdate = sunrise = sunset = 0;
    }

    public bool IsRaining() => Condition == WeatherClass.RainLight;

    public bool IsRainingHeavy() => Condition == WeatherClass.RainHeavy;

    public bool IsSnowing() => Condition == WeatherClass.SnowLight;

    public bool IsSnowingHeavy() => Condition == WeatherClass.SnowHeavy;

    public bool IsCloudy() => Condition == WeatherClass.Clouds;

    public bool IsCloudyHeavy() => Condition == WeatherClass.CloudsHeavy;

    public void UpdateSky()
    {
        isDay = IsSunUp(Scene.Clock.DeviceTime);
        var map = gameController.mapController;
        before = Sky;
        wanted = SkyProfiles.For(map.GetMapThemeConfig(map.CurrentTheme).Land, isDay, Condition);
        // While nobody can see the land there is nothing to be gentle about.
        blended = gameController.IsLoading || map.goMap.Streamer is not { IsSettled: true } ? 1 : 0;
        Sky = Sky.Blend(before, wanted, blended);
    }

    protected override void OnFrame()
    {
        blended += Scene.Clock.FrameSeconds / BlendSeconds;
        Sky = Sky.Blend(before, wanted, blended);
        // A fight keeps the light it began in.
        if (gameController.mapNode.Active && isDay != IsSunUp(Scene.Clock.DeviceTime))
            UpdateSky();
        if (!updatesAllowed || !gameController.configController.featureWeatherEnabled || !gameController.mapController.goMap.HasOrigin)
            return;

        long now = TimeUtil.GetServerUnixTime(gameController);
        lastReceivedUpdate = Math.Min(lastReceivedUpdate, now);
        if (now - lastReceivedUpdate < RetryDelay)
            return;
        lastReceivedUpdate = now;
        Watch(Request());
    }

    /// <summary>An answer tells the hours of its own day. Before the first, and after a night away, the sun is reckoned.</summary>
    private bool IsSunUp(DateTime time)
    {
        long now = TimeUtil.GetUnixTime(time);
        if (sunrise <= now && now <= sunset)
            return true;
        bool isOfAnotherDay = Math.Abs(now - (sunrise + sunset) / 2) > TimeUtil.SecondsPerDay / 2;
        return isOfAnotherDay && SunHours.At(gameController.locationManager.currentLocation, time).Contains(now);
    }

    private static WeatherResponseData? Parse(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<WeatherResponseData>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private async Task Request()
    {
        var (code, body) = await gameController.host.Weather.GetCurrent(
            gameController.locationManager.currentLocation,
            Scene.Clock.DeviceTime
        );
        if (IsDestroyed)
            return;
        if (code != 200 || Parse(body) is not { sys: { } sun, weather: [{ } condition, ..] })
        {
            Log.Error(
                code == 200 ? "[WeatherController] Request succeeded, parse failed" : $"[WeatherController] Request failed, code: {code}"
            );
            hasValidData = false;
            lastReceivedUpdate = TimeUtil.GetServerUnixTime(gameController) - (RetryDelay - DelayAfterFailure);
            return;
        }
        hasValidData = true;
        sunrise = sun.sunrise;
        sunset = sun.sunset;
        id = condition.id;
        Log.Info($"[WeatherController] Request succeeded! Current weather id: {(WeatherId)id}");
        UpdateSky();
    }

    private sealed record WeatherResponseData(WeatherResponseData.Sun? sys, WeatherResponseData.Entry?[]? weather)
    {
        public sealed record Sun(long sunrise, long sunset);

        public sealed record Entry(int id);
    }
}
