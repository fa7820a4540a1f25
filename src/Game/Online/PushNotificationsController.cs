namespace Vornhollow.Game;

/// <summary>Messages from the backend while the game is closed. The stand-in sends none.</summary>
public class PushNotificationsController : Controller
{
    public void Initialize() { }
}
