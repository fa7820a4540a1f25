namespace Vornhollow.Game;

// Against two opponents the player says whom an ability or his companion strikes.
public partial class BattleController
{
    /// <summary>The fight waits until one of the marked opponents is picked.</summary>
    public bool IsPickingEnemy { get; private set; }

    private bool IsGroupBattleAndRequiresEnemyPicking => battleEnemies.Count(enemy => !enemy.IsDead) > 1;

    public void OnGroupBattleEnemyPicked(BattleEnemy battleEnemy)
    {
        if (!IsPickingEnemy || battleEnemy.IsDead)
            return;
        gameController.sfxController.PlayClick();
        currentBattleEnemy = battleEnemy;
        SetGroupBattleEnemyPickers(visible: false);
    }

    /// <summary>Answers the wait until <see cref="currentBattleEnemy"/> is the one to strike.</summary>
    private Wait PickEnemy()
    {
        currentBattleEnemy = FirstLivingEnemy;
        SetGroupBattleEnemyPickers(IsGroupBattleAndRequiresEnemyPicking);
        return Wait.Until(() => !IsPickingEnemy);
    }

    private void SetGroupBattleEnemyPickers(bool visible)
    {
        IsPickingEnemy = visible;
        battleControllerHud.ShowPickers(visible ? battleEnemies : []);
    }

    private void PickWithKeys()
    {
        if (!IsPickingEnemy || IsCovered)
            return;
        if (Scene.Input.WasPressed(Key.Left))
            OnGroupBattleEnemyPicked(battleEnemies[0]);
        else if (Scene.Input.WasPressed(Key.Right))
            OnGroupBattleEnemyPicked(battleEnemies[^1]);
    }
}
