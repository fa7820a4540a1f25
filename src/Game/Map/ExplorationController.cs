namespace Vornhollow.Game;

public partial class ExplorationController : Controller
{
    public void LoadSaveGame(ExplorationControllerSaveData? saveData)
    {
    }

    public ExplorationControllerSaveData GetSaveData() => new();
}
