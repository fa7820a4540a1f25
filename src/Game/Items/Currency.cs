namespace Vornhollow.Game;

public partial class Currency
{
}
