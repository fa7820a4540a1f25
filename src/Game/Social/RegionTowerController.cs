namespace Vornhollow.Game;

public partial class RegionTowerController : Controller
{
    public void LoadSaveGame(RegionTowerControllerSaveData? saveData)
    {
    }

    public RegionTowerControllerSaveData GetSaveData() => new();
}
