namespace Vornhollow.Game;

public class AdControllerSaveData
{
}
