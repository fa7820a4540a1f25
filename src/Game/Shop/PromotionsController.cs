namespace Vornhollow.Game;

public partial class PromotionsController : Controller
{
    public void LoadSaveGame(PromotionsControllerSaveData? saveData)
    {
    }

    public PromotionsControllerSaveData GetSaveData() => new();
}
