namespace Vornhollow.Game;

public partial class GnomeController : Controller
{
    public void LoadSaveGame(GnomeControllerSaveData? saveData)
    {
    }

    public GnomeControllerSaveData GetSaveData() => new();
}
