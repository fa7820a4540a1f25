using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The sky for every world, daylight and weather.</summary>
public static class SkyProfiles
{
    public static Sky For(LandTheme land, bool isDay, WeatherClass condition)
    {
        var weather = condition switch
        {
            WeatherClass.Clouds => new Weather(Gloom: 0.12f, Cover: 0.45f),
            WeatherClass.CloudsHeavy => Weather.Cloudy,
            WeatherClass.RainLight => new Weather(Gloom: 0.5f, Cover: 0.85f, Rain: 0.35f),
            WeatherClass.RainHeavy => Weather.Rainy,
            WeatherClass.SnowLight => new Weather(Gloom: 0.35f, Cover: 0.75f, Snow: 0.35f),
            WeatherClass.SnowHeavy => Weather.Snowy,
            _ => Weather.Clear,
        };
        if (!land.IsUnderground)
            return Sky.Over(land, isDay, weather);

        // Only a little of the hour and the weather reaches the caverns, and neither rain nor snow comes through their ceiling.
        var cavern = isDay ? Sky.Underworld : Sky.Blend(Sky.Underworld, Sky.Night, 0.35f) with { Cavern = 1 };
        return (weather with { Gloom = weather.Gloom * 0.3f, Rain = 0, Snow = 0 }).Over(cavern);
    }
}

public enum WeatherClass
{
    Clear,
    Clouds,
    CloudsHeavy,
    RainLight,
    RainHeavy,
    SnowLight,
    SnowHeavy,
}
