namespace Vornhollow.Game;

public sealed record BattleSetup;

public partial class BattleController
{
    public bool CanStart(BattleSetup setup) => false;
    public void Setup(BattleSetup setup) { }
    public void Cleanup(bool withEnemies) { }
}
