namespace Vornhollow.Game;

public partial class POI
{
}
