namespace Vornhollow.Game;

public partial class ProgressController : Controller
{
    public void LoadSaveGame(ProgressControllerSaveData? saveData)
    {
    }

    public ProgressControllerSaveData GetSaveData() => new();
}
