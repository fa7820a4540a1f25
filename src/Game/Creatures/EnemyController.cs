namespace Vornhollow.Game;

public partial class EnemyController : Controller
{
}
