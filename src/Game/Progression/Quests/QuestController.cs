namespace Vornhollow.Game;

public partial class QuestController : Controller
{
    public void LoadSaveGame(QuestControllerSaveData? saveData)
    {
    }

    public QuestControllerSaveData GetSaveData() => new();
}
