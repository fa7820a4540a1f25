namespace Vornhollow.Game;

public partial class WalletController : Controller
{
    public void LoadSaveGame(WalletControllerSaveData? saveData)
    {
    }

    public WalletControllerSaveData GetSaveData() => new();
}
