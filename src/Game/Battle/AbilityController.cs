namespace Vornhollow.Game;

public partial class AbilityController : Controller
{
    public void LoadSaveGame(AbilityControllerSaveData? saveData)
    {
    }

    public AbilityControllerSaveData GetSaveData() => new();
}
