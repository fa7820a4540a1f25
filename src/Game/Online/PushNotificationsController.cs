namespace Vornhollow.Game;

public partial class PushNotificationsController : Controller
{
}
