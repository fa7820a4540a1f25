namespace Vornhollow.Game;

public partial class HorseController : Controller
{
    public void LoadSaveGame(HorseControllerSaveData? saveData)
    {
    }

    public HorseControllerSaveData GetSaveData() => new();
}
