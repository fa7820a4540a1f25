namespace Vornhollow.Game;

public class StatsControllerSaveData
{
}
