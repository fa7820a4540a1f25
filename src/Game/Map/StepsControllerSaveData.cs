namespace Vornhollow.Game;

public class StepsControllerSaveData
{
}
