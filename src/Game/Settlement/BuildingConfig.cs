namespace Vornhollow.Game;

public partial class BuildingConfig
{
}
