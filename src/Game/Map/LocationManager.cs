namespace Vornhollow.Game;

public partial class LocationManager : Controller
{
}
