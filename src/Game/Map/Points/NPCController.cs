namespace Vornhollow.Game;

public partial class NPCController : Controller
{
}
