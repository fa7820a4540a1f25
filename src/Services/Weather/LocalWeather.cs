using Vornhollow.Game;
using Vornhollow.WorldMap;
using static Vornhollow.Game.WeatherController;

namespace Vornhollow.Services;

/// <summary>Stands in for a weather service: the sun rises and sets as it really does, the weather is drawn by day and place.</summary>
public sealed class LocalWeather : IWeatherService
{
    private const int Day = 86400;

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
        // The day as the sun counts it there.
        var date = now.AddHours(place.longitude / 15).Date;
        double year = Math.Tau * (date.DayOfYear - 1) / 365;
        double declination =
            0.006918
            - 0.399912 * Math.Cos(year)
            + 0.070257 * Math.Sin(year)
            - 0.006758 * Math.Cos(2 * year)
            + 0.000907 * Math.Sin(2 * year);
        double sunAhead =
            13751
            * (
                0.000075
                + 0.001868 * Math.Cos(year)
                - 0.032077 * Math.Sin(year)
                - 0.014615 * Math.Cos(2 * year)
                - 0.040849 * Math.Sin(2 * year)
            );
        double noon = (date - DateTime.UnixEpoch).TotalSeconds + Day / 2 - place.longitude / 360 * Day - sunAhead;

        // The sun's upper edge shows while its middle is still 0.833° down. Near the poles it may never rise or never set.
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(place.latitude));
        double height = (Math.Sin(double.DegreesToRadians(-0.833)) - sin * Math.Sin(declination)) / (cos * Math.Cos(declination));
        double halfDay = height < -1 ? Day : Math.Acos(Math.Min(height, 1)) / Math.Tau * Day;

        var condition = Draw(place, date, daylightHours: 2 * halfDay / 3600);
        return Task.FromResult(
            (
                200,
                $$"""{"weather":[{"id":{{(int)condition}}}],"sys":{"sunrise":{{(long)(noon - halfDay)}},"sunset":{{(long)(noon + halfDay)}}} }"""
            )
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
