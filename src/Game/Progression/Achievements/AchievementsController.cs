namespace Vornhollow.Game;

public partial class AchievementsController : Controller
{
    public void LoadSaveGame(AchievementsControllerSaveData? saveData)
    {
    }

    public AchievementsControllerSaveData GetSaveData() => new();
}
