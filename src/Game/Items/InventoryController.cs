namespace Vornhollow.Game;

public partial class InventoryController : Controller
{
    public void LoadSaveGame(InventoryControllerSaveData? saveData)
    {
    }

    public InventoryControllerSaveData GetSaveData() => new();
}
