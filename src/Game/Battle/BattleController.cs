namespace Vornhollow.Game;

public partial class BattleController : Controller
{
}
