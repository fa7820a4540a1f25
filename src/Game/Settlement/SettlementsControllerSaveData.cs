namespace Vornhollow.Game;

public class SettlementsControllerSaveData
{
}
