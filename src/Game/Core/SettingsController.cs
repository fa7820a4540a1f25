namespace Vornhollow.Game;

public partial class SettingsController : Controller
{
    public bool sfxEnabled = true;

    public void LoadSaveGame(SettingsControllerSaveData? saveData)
    {
    }

    public SettingsControllerSaveData GetSaveData() => new();
}
