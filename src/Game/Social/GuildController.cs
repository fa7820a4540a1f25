namespace Vornhollow.Game;

public partial class GuildController : Controller
{
    public void LoadSaveGame(GuildControllerSaveData? saveData)
    {
    }

    public GuildControllerSaveData GetSaveData() => new();
}
