namespace Vornhollow.Game;

public partial class InteractionController : Controller
{
}
