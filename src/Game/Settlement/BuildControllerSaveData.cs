namespace Vornhollow.Game;

public class BuildControllerSaveData
{
}
