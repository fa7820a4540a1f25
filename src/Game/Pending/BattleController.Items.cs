namespace Vornhollow.Game;

public partial class BattleController { public CompanionAppearanceBonus ActiveAppearanceBonus => default; }
