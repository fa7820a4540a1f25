using System.Globalization;

namespace Vornhollow.Game;

/// <summary>Tells the device how the game stands, and hands its compass to the hub. Without a plugin nothing is told.</summary>
public class NativePluginController : Controller
{
    private IDevicePlugin? pluginInstance;

    public void Initialize()
    {
        pluginInstance = gameController.host.Plugin;
        if (pluginInstance == null)
            Log.Error("[NativePluginController] Failed to load PluginInstance");
        pluginInstance?.Initialize(OnCompassUpdate);
    }

    public void InitializeAfterFirstLocationReceived() => pluginInstance?.InitializeAfterFirstLocationReceived();

    public void ForcePause() => pluginInstance?.OnPause();

    /// <summary>Shows a developer, in the log, that calls arrive.</summary>
    public void RunTests()
    {
        if (pluginInstance == null)
            return;
        pluginInstance.Toast("Hi!");
        Log.Info($"[NativePluginController] Add result: {pluginInstance.Add(5, 6)}");
    }

    /// <param name="heading">Degrees with a decimal point; anything else is north.</param>
    public void OnCompassUpdate(string heading) =>
        gameController.compassHeading =
            float.TryParse(heading, NumberStyles.Float, CultureInfo.InvariantCulture, out float degrees) && float.IsFinite(degrees)
                ? degrees
                : 0;

    protected override void OnCreate() => Initialize();

    protected override void OnPause(bool isPaused)
    {
        if (isPaused)
            ForcePause();
        else
            pluginInstance?.OnResume();
    }
}
