namespace Vornhollow.Game;

public partial class AdController : Controller
{
    public void LoadSaveGame(AdControllerSaveData? saveData)
    {
    }

    public AdControllerSaveData GetSaveData() => new();
}
