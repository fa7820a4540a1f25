namespace Vornhollow.Game;

public partial class CraftController : Controller { }
