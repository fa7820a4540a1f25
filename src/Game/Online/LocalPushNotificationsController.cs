namespace Vornhollow.Game;

public partial class LocalPushNotificationsController : Controller
{
}
