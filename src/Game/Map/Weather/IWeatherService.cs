namespace Vornhollow.Game;

/// <summary>Tells the weather of a place.</summary>
public interface IWeatherService
{
    /// <summary>The status of the answer, 0 without a connection, and its JSON: sys.sunrise, sys.sunset and weather[0].id.</summary>
    Task<(int Code, string Body)> GetCurrent(Coordinates place, DateTime now);
}
