namespace Vornhollow.Game;

public partial class BalanceController : Controller
{
}
