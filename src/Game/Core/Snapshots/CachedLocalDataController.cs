namespace Vornhollow.Game;

public partial class CachedLocalDataController : Controller
{
}
