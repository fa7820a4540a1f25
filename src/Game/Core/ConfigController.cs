namespace Vornhollow.Game;

public partial class ConfigController : Controller
{
}
