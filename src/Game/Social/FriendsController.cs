namespace Vornhollow.Game;

public partial class FriendsController : Controller
{
    public void LoadSaveGame(FriendsControllerSaveData? saveData)
    {
    }

    public FriendsControllerSaveData GetSaveData() => new();
}
