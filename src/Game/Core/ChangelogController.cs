namespace Vornhollow.Game;

public partial class ChangelogController : Controller
{
    public void LoadSaveGame(ChangelogControllerSaveData? saveData)
    {
    }

    public ChangelogControllerSaveData GetSaveData() => new();
}
