using System.Globalization;

namespace Vornhollow.Engine;

// The phone points where the player looks.
public sealed partial class SimulatedPhone : IDevicePlugin
{
    private Action<string>? compassListener;
    private float heading;
    private float? toldHeading;
    private bool isPaused;

    /// <param name="degrees">Clockwise from north; any number of turns.</param>
    public void TurnTo(float degrees)
    {
        heading = (degrees % 360 + 360) % 360;
        TellHeading();
    }

    void IDevicePlugin.Initialize(Action<string> onCompassUpdate)
    {
        compassListener = onCompassUpdate;
        toldHeading = null;
    }

    void IDevicePlugin.InitializeAfterFirstLocationReceived() => TellHeading();

    void IDevicePlugin.OnPause() => isPaused = true;

    void IDevicePlugin.OnResume()
    {
        isPaused = false;
        TellHeading();
    }

    void IDevicePlugin.Toast(string text) => Log.Info($"[Phone] {text}");

    int IDevicePlugin.Add(int first, int second) => first + second;

    private void TellHeading()
    {
        if (isPaused || heading == toldHeading)
            return;
        toldHeading = heading;
        compassListener?.Invoke(heading.ToString(CultureInfo.InvariantCulture));
    }
}
