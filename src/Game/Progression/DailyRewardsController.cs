namespace Vornhollow.Game;

public partial class DailyRewardsController : Controller
{
    public void LoadSaveGame(DailyRewardsControllerSaveData? saveData)
    {
    }

    public DailyRewardsControllerSaveData GetSaveData() => new();
}
