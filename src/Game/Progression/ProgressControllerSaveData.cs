namespace Vornhollow.Game;

public class ProgressControllerSaveData
{
}
