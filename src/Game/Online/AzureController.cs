namespace Vornhollow.Game;

public partial class AzureController : Controller
{
    public void LoadSaveGame(AzureControllerSaveData? saveData)
    {
    }

    public AzureControllerSaveData GetSaveData() => new();
}
