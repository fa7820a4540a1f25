namespace Vornhollow.Game;

public partial class StatsController : Controller
{
    public void LoadSaveGame(StatsControllerSaveData? saveData)
    {
    }

    public StatsControllerSaveData GetSaveData() => new();
}
