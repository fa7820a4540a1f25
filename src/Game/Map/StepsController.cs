namespace Vornhollow.Game;

public partial class StepsController : Controller
{
    public void LoadSaveGame(StepsControllerSaveData? saveData)
    {
    }

    public StepsControllerSaveData GetSaveData() => new();
}
