namespace Vornhollow.Game;

public partial class CharacterController : Controller
{
    public void LoadSaveGame(CharacterControllerSaveData? saveData)
    {
    }

    public CharacterControllerSaveData GetSaveData() => new();
}
