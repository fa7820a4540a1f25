namespace Vornhollow.Game;

/// <summary>From when to when the sun stands over a place, as it really does.</summary>
/// <param name="Date">The day as the sun counts it there.</param>
/// <param name="Sunrise">Unix seconds, like the sunset. Near the poles the sun may be up all day, or not at all.</param>
public readonly record struct SunHours(DateTime Date, double Sunrise, double Sunset)
{
    public static SunHours At(Coordinates place, DateTime now)
    {
        const int Day = TimeUtil.SecondsPerDay;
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
        double noon = TimeUtil.GetUnixTime(date) + Day / 2 - place.longitude / 360 * Day - sunAhead;

        // The sun's upper edge shows while its middle is still 0.833° down.
        var (sin, cos) = Math.SinCos(double.DegreesToRadians(place.latitude));
        double height = (Math.Sin(double.DegreesToRadians(-0.833)) - sin * Math.Sin(declination)) / (cos * Math.Cos(declination));
        double halfDay = height < -1 ? Day : Math.Acos(Math.Min(height, 1)) / Math.Tau * Day;
        return new SunHours(date, noon - halfDay, noon + halfDay);
    }

    public bool Contains(long time) => Sunrise <= time && time <= Sunset;
}
