namespace Vornhollow.Game;

public partial class DailyStepsChallengeController : Controller
{
    public void LoadSaveGame(DailyStepsChallengeControllerSaveData? saveData)
    {
    }

    public DailyStepsChallengeControllerSaveData GetSaveData() => new();
}
