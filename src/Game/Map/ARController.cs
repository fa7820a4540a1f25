namespace Vornhollow.Game;

public partial class ARController : Controller
{
}
