namespace Vornhollow.Game;

public partial class BattleController { public int tieredEventPointsGained; }
