namespace Vornhollow.Game;

/// <summary>Reminders while the game is closed. A desktop program that is not running cannot send any.</summary>
public class LocalPushNotificationsController : Controller
{
    public void Initialize() { }

    public void OnPNSettingChanged(bool enabled) { }
}
