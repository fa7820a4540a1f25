namespace Vornhollow.Game;

public class GuildControllerSaveData
{
}
