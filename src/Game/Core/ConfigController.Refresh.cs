namespace Vornhollow.Game;

// Fetching the configuration, at the start and every quarter of an hour.
public partial class ConfigController
{
    private const int SecondsBetweenReads = 900;

    /// <param name="ended">Hears whether it was read. A failure leaves every value as it was.</param>
    public void RetrieveRemoteConfig(Action<bool>? ended = null) =>
        this.Ask(
            gameController.host.Backend.GetTitleData(),
            reply =>
            {
                if (reply.Data != null)
                    Apply(reply.Data);
                ended?.Invoke(reply.Data != null);
            },
            error =>
            {
                Log.Error($"[ConfigService] Got error getting remote config: {error.Message}");
                ended?.Invoke(false);
            }
        );

    /// <summary>The switches for the map count at the start only.</summary>
    public void ApplyTo(LandMap map)
    {
        if (mapTilerClearCache)
            map.ClearCache();
        foreach (var layer in map.layers)
            layer.disabled |= layer.layerType switch
            {
                MapLayerType.Buildings => mapTilerDisableBuildings,
                MapLayerType.Landuse => mapTilerDisableLanduse,
                MapLayerType.Water => mapTilerDisableWater,
                _ => mapTilerDisableRoads,
            };
    }

    public void ScheduleAutoUpdate() =>
        Every(SecondsBetweenReads, RetrieveRemoteConfigTask, first: SecondsBetweenReads, name: nameof(RetrieveRemoteConfigTask));

    private void RetrieveRemoteConfigTask()
    {
        Log.Info("[ConfigService] Refreshing..");
        RetrieveRemoteConfig();
    }
}
