namespace Vornhollow.Game;

public partial class EnemyConfig
{
}
