namespace Vornhollow.Game;

public class SettingsControllerSaveData
{
}
