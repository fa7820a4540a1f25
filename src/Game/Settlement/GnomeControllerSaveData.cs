namespace Vornhollow.Game;

public class GnomeControllerSaveData
{
}
