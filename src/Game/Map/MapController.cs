namespace Vornhollow.Game;

public partial class MapController : Controller
{
    public void LoadSaveGame(MapControllerSaveData? saveData)
    {
    }

    public MapControllerSaveData GetSaveData() => new();
}
