namespace Vornhollow.Game;

// Fetching the configuration, at the start and every quarter of an hour.
public partial class ConfigController
{
    private const int SecondsBetweenReads = 900;

    /// <param name="ended">Hears whether it was read. A failure leaves every value as it was.</param>
    public void RetrieveRemoteConfig(Action<bool>? ended = null) => this.Ask(gameController.host.Backend.GetTitleData(), reply =>
    {
        if (reply.Data != null) Apply(reply.Data);
        ended?.Invoke(reply.Data != null);
    }, error =>
    {
        Log.Error($"[ConfigService] Got error getting remote config: {error.Message}");
        ended?.Invoke(false);
    });

    public void ScheduleAutoUpdate() => Every(SecondsBetweenReads, () => RetrieveRemoteConfig(), first: SecondsBetweenReads, name: "refresh");
}
