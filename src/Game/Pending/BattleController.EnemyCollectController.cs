namespace Vornhollow.Game;

public partial class BattleController { public string? companionRewardId; }
