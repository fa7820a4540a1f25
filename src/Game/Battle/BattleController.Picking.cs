namespace Vornhollow.Game;

// Against two opponents the player says whom he, an ability or his companion strikes.
public partial class BattleController
{
    /// <summary>Whom the arrow keys have chosen last.</summary>
    private BattleEnemy? chosenEnemy;

    /// <summary>The player has last used the keys, not the pointer.</summary>
    private bool usesKeys;

    /// <summary>Whom the space bar would strike now; none while there is no choice, or the player uses the pointer.</summary>
    public BattleEnemy? MarkedEnemy => usesKeys && allowedToFight && !IsAiming && IsGroupBattleAndRequiresEnemyPicking ? KeyTarget : null;

    /// <summary>The fight waits until one of the marked opponents is picked.</summary>
    public bool IsPickingEnemy { get; private set; }

    private bool IsGroupBattleAndRequiresEnemyPicking => battleEnemies.Count(enemy => !enemy.IsDead) > 1;

    private BattleEnemy KeyTarget => battleEnemies.Find(enemy => enemy == chosenEnemy && !enemy.IsDead) ?? FirstLivingEnemy;

    private BattleEnemy PointerTarget =>
        Scene.Input.PointerPosition.X < gameController.host.ScreenSize.Width / 2f
            ? FirstLivingEnemy
            : battleEnemies.FindLast(enemy => !enemy.IsDead)!;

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
        bool isLeft = Scene.Input.WasPressed(Key.Left);
        if (!isLeft && !Scene.Input.WasPressed(Key.Right) || IsCovered || !IsGroupBattleAndRequiresEnemyPicking)
            return;
        usesKeys = true;
        chosenEnemy = isLeft ? battleEnemies[0] : battleEnemies[^1];
        OnGroupBattleEnemyPicked(chosenEnemy);
    }
}
