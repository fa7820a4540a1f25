namespace Vornhollow.Game;

public partial class FortuneWheelController : Controller
{
    public void LoadSaveGame(FortuneWheelControllerSaveData? saveData)
    {
    }

    public FortuneWheelControllerSaveData GetSaveData() => new();
}
