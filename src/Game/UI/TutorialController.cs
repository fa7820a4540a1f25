namespace Vornhollow.Game;

public partial class TutorialController : Controller
{
    public void LoadSaveGame(TutorialControllerSaveData? saveData)
    {
    }

    public TutorialControllerSaveData GetSaveData() => new();
}
