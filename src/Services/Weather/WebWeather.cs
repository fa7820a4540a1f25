using Vornhollow.Game;

namespace Vornhollow.Services;

/// <summary>The weather from a service on the net. Its address and key appear in no log.</summary>
/// <param name="connection">Tests answer in place of the net.</param>
public sealed class WebWeather(Uri service, string key, HttpMessageHandler? connection = null) : IWeatherService
{
    private readonly HttpClient client = new(connection ?? new SocketsHttpHandler())
    {
        Timeout = TimeSpan.FromSeconds(20),
        MaxResponseContentBufferSize = 1 << 16,
    };

    /// <summary>The service of the settings, or our own weather if they name none that could keep the key secret.</summary>
    public static IWeatherService Open(MapSettings settings)
    {
        if (string.IsNullOrWhiteSpace(settings.weatherService))
            return new LocalWeather();
        if (
            Uri.TryCreate(settings.weatherService, UriKind.Absolute, out var service)
            && service.Scheme == Uri.UriSchemeHttps
            && !string.IsNullOrWhiteSpace(settings.weatherKey)
        )
            return new WebWeather(service, settings.weatherKey);
        settings.Refuse("A weather service needs an https address and a key; the weather is made up instead");
        return new LocalWeather();
    }

    public async Task<(int Code, string Body)> GetCurrent(Coordinates place, DateTime now)
    {
        string question = FormattableString.Invariant(
            $"/data/2.5/weather?lat={place.latitude:0.######}&lon={place.longitude:0.######}&appid={Uri.EscapeDataString(key)}"
        );
        try
        {
            using var answer = await client.GetAsync(new Uri(service, question));
            return ((int)answer.StatusCode, await answer.Content.ReadAsStringAsync());
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or InvalidOperationException)
        {
            return (0, "");
        }
    }
}
