namespace Vornhollow.Game;

public class MapControllerSaveData
{
}
