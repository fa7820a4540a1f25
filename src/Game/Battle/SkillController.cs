namespace Vornhollow.Game;

public partial class SkillController : Controller
{
    public void LoadSaveGame(SkillControllerSaveData? saveData)
    {
    }

    public SkillControllerSaveData GetSaveData() => new();
}
