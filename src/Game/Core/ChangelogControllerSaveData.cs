namespace Vornhollow.Game;

public class ChangelogControllerSaveData
{
}
