namespace Vornhollow.Game;

public class FriendsControllerSaveData
{
}
