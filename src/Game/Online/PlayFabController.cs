namespace Vornhollow.Game;

public partial class PlayFabController : Controller
{
}
