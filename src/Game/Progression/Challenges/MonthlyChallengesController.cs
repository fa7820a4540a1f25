namespace Vornhollow.Game;

public partial class MonthlyChallengesController : Controller
{
    public void LoadSaveGame(MonthlyChallengesControllerSaveData? saveData)
    {
    }

    public MonthlyChallengesControllerSaveData GetSaveData() => new();
}
