namespace Vornhollow.Game;

public partial class ReferralController : Controller
{
    public void LoadSaveGame(ReferralControllerSaveData? saveData)
    {
    }

    public ReferralControllerSaveData GetSaveData() => new();
}
