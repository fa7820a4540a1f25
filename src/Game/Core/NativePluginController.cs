using System.Globalization;

namespace Vornhollow.Game;

/// <summary>Hands what the device senses to the hub. A desktop has no compass of its own.</summary>
public class NativePluginController : Controller
{
    /// <param name="heading">Degrees with a decimal point; anything else is north.</param>
    public void OnCompassUpdate(string heading) =>
        gameController.compassHeading =
            float.TryParse(heading, NumberStyles.Float, CultureInfo.InvariantCulture, out float degrees) && float.IsFinite(degrees)
                ? degrees
                : 0;
}
