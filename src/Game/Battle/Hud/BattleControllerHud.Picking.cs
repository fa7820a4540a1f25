namespace Vornhollow.Game;

// The marks on the opponents while the player picks one.
public partial class BattleControllerHud
{
    public Widget enemyPickers = null!;

    /// <param name="enemies">None when the picking is over.</param>
    public void ShowPickers(List<BattleEnemy> enemies)
    {
        ShowHint(enemies.Count > 0 ? AttackHint.Pick : AttackHint.None);
        enemyPickers.Clear();
        foreach (var enemy in enemies)
        {
            var picker = ScreenLoader.Load<EnemyPicker>();
            picker.Setup(
                Battle.battleControllerScene.GetHeart(enemy),
                isLeft: enemy == enemies[0],
                () => Battle.OnGroupBattleEnemyPicked(enemy)
            );
            enemyPickers.Add(picker);
        }
        foreach (var panel in enemyPanels.Children.OfType<EnemyBattleHud>())
        {
            panel.pickerButton.Active = enemies.Contains(panel.battleEnemy);
            panel.pickerButton.Click = () => Battle.OnGroupBattleEnemyPicked(panel.battleEnemy);
        }
    }
}
