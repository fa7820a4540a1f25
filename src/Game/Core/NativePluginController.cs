namespace Vornhollow.Game;

public partial class NativePluginController : Controller
{
}
