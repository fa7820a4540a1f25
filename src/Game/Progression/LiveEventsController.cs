namespace Vornhollow.Game;

public partial class LiveEventsController : Controller
{
    public void LoadSaveGame(LiveEventsControllerSaveData? saveData)
    {
    }

    public LiveEventsControllerSaveData GetSaveData() => new();
}
