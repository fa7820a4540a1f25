namespace Vornhollow.Game;

public partial class BattleController { public CompanionAppearanceBonus ActiveAppearanceBonus => default; }

public partial class BattleController { public BattleControllerHud battleControllerHud = new(); }

public class BattleControllerHud { public void OnBattleSceneItemPicked(Item item) { } }

public class EnemyEncounterStartVC : ViewController { public void OnQuickItemPicked() { } }
