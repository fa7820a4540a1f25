namespace Vornhollow.Game;

public partial class IAPController : Controller
{
    public void LoadSaveGame(IAPControllerSaveData? saveData)
    {
    }

    public IAPControllerSaveData GetSaveData() => new();
}
