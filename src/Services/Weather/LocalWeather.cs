using Vornhollow.Game;
using Vornhollow.WorldMap;
using static Vornhollow.Game.WeatherController;

namespace Vornhollow.Services;

/// <summary>Stands in for a weather service: the sun rises and sets as it really does, the weather is drawn by day and place.</summary>
public sealed class LocalWeather : IWeatherService
{
    /// <summary>Mostly fine, as a game should be.</summary>
    private static readonly (float Share, WeatherId Mild, WeatherId Wintry)[] conditions =
    [
        (0.50f, WeatherId.Clear, WeatherId.Clear),
        (0.27f, WeatherId.Clouds25To50Percent, WeatherId.Clouds25To50Percent),
        (0.09f, WeatherId.Clouds85To100Percent, WeatherId.Clouds85To100Percent),
        (0.09f, WeatherId.RainLight, WeatherId.SnowLight),
        (0.05f, WeatherId.RainHeavy, WeatherId.SnowHeavy),
    ];

    public Task<(int Code, string Body)> GetCurrent(Coordinates place, DateTime now)
    {
        var sun = SunHours.At(place, now);
        var condition = Draw(place, sun.Date, daylightHours: (sun.Sunset - sun.Sunrise) / 3600);
        return Task.FromResult(
            (200, $$"""{"weather":[{"id":{{(int)condition}}}],"sys":{"sunrise":{{(long)sun.Sunrise}},"sunset":{{(long)sun.Sunset}}} }""")
        );
    }

    /// <summary>The same for a whole day and a whole degree of the map.</summary>
    private static WeatherId Draw(Coordinates place, DateTime date, double daylightHours)
    {
        uint where = Seed.Mix((uint)(place.latitude + 90), (uint)(place.longitude + 180));
        float chance = Seed.Unit(where, (uint)(date - DateTime.UnixEpoch).Days);
        // Snow is rare with the nine hours of a Mediterranean winter's day, and sure with the seven of a northern one.
        bool isWintry = Seed.Unit(where + 1, (uint)date.DayOfYear) < (8.9 - daylightHours) / 1.4;
        foreach (var (share, mild, wintry) in conditions)
            if ((chance -= share) < 0)
                return isWintry ? wintry : mild;
        return WeatherId.Clear;
    }
}
