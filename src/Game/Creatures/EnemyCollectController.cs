namespace Vornhollow.Game;

public partial class EnemyCollectController : Controller
{
    public void LoadSaveGame(EnemyCollectControllerSaveData? saveData)
    {
    }

    public EnemyCollectControllerSaveData GetSaveData() => new();
}
