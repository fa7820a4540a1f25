namespace Vornhollow.Game;

public class HorseControllerSaveData
{
}
