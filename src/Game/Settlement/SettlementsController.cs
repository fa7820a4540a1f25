namespace Vornhollow.Game;

public partial class SettlementsController : Controller
{
    public void LoadSaveGame(SettlementsControllerSaveData? saveData)
    {
    }

    public SettlementsControllerSaveData GetSaveData() => new();
}
