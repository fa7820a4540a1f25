namespace Vornhollow.Game;

public partial class Building
{
}
