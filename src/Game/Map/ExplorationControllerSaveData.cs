namespace Vornhollow.Game;

public class ExplorationControllerSaveData
{
}
