namespace Vornhollow.Game;

public partial class Quest
{
}
