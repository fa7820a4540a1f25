namespace Vornhollow.Game;

public partial class ChallengesController : Controller
{
    public void LoadSaveGame(ChallengesControllerSaveData? saveData)
    {
    }

    public ChallengesControllerSaveData GetSaveData() => new();
}
