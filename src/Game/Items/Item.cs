namespace Vornhollow.Game;

public partial class Item
{
}
