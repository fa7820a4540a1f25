namespace Vornhollow.Game;

public partial class ReceivedLobbyPlayer
{
}
