namespace Vornhollow.Game;

public partial class BuildController : Controller
{
    public void LoadSaveGame(BuildControllerSaveData? saveData)
    {
    }

    public BuildControllerSaveData GetSaveData() => new();
}
