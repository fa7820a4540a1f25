namespace Vornhollow.Game;

// The special skills of creatures: when they fire, what they do, and how they are explained.
public partial class BattleController
{
    /// <summary>What lies on the player now.</summary>
    public EnemyBufCondition activeEnemyBufCondition = EnemyBufCondition.None;

    public static string? GetEnemyBufIcon(EnemyBufCondition condition) => ConditionLook.Of(condition)?.Icon;

    public static string GetEnemyBufName(EnemyBufCondition condition) => ConditionLook.Of(condition)?.Name ?? "";

    /// <summary><see cref="EnemyBufCondition.None"/> ends the one in force.</summary>
    public void SetEnemyBufCondition(EnemyBufCondition condition)
    {
        activeEnemyBufCondition = condition;
        battleControllerHud.ShowCondition(condition);
    }

    /// <summary>Explains the condition in force, whichever of two opponents has cast it.</summary>
    public void OnEnemyBufIconPressed()
    {
        var caster = battleEnemies.Find(enemy => ConditionOf(enemy) == activeEnemyBufCondition) ?? currentBattleEnemy;
        if (caster.enemyConfig is { } creature)
            ShowEnemyBufInfoPopup(creature, Fight.isBossBattle);
    }

    public void ShowEnemyBufInfoPopup(EnemyConfig enemyConfig, bool isBossBattleActive)
    {
        if (ConditionLook.Of(enemyConfig.GetBufCondition(isBossBattleActive)) is { } look)
            GeneralDialogVC.Tell(gameController, look.Name, look.Explain(enemyConfig.name), icon: look.Icon);
    }

    private EnemyBufCondition ConditionOf(BattleEnemy enemy) =>
        enemy.enemyConfig?.GetBufCondition(Fight.isBossBattle) ?? EnemyBufCondition.None;

    private bool TryEndCondition(EnemyBufCondition condition)
    {
        if (activeEnemyBufCondition != condition)
            return false;
        SetEnemyBufCondition(EnemyBufCondition.None);
        return true;
    }

    private bool RollCondition(EnemyBufCondition condition) =>
        condition is not (EnemyBufCondition.None or EnemyBufCondition.FirstAttack)
        && !gameController.abilityController.IsConditionsShieldBlockingEnemyAbility()
        && RandomUtil.Value < EnemyDamageRules.ConditionChance;

    /// <summary>What follows the blow. One condition keeps all others off, and those that double a blow have acted already.</summary>
    private bool TryCastCondition(BattleEnemy caster, EnemyBufCondition condition)
    {
        if (activeEnemyBufCondition != EnemyBufCondition.None)
            return false;
        switch (condition)
        {
            case EnemyBufCondition.CriticalHit or EnemyBufCondition.LifeDrain:
            case EnemyBufCondition.ScareCompanion when companionScared:
                return false;
            case EnemyBufCondition.ScareCompanion:
                companionScared = true;
                battleControllerHud.companionAbilitiesButton.Active = false;
                break;
            case EnemyBufCondition.Heal:
                HealEnemy(caster);
                break;
            case EnemyBufCondition.ManaDrain when Mana.balance.GetValue() > 0:
                gameController.walletController.Subtract(
                    Currency.ManaId,
                    Math.Min(Mana.balance.GetValue(), Mana.maxBalance / 2),
                    AnalyticsCurrencyReason.other
                );
                battleControllerHud.UpdateManaDisplay(animate: true);
                break;
            default:
                SetEnemyBufCondition(condition);
                break;
        }
        Announce(condition);
        return true;
    }

    private void HealEnemy(BattleEnemy enemy) => battleControllerScene.ShowEnemyHealed(enemy, enemy.HealQuarter());

    private void Announce(EnemyBufCondition condition)
    {
        if (ConditionLook.Of(condition) is not { } look)
            return;
        battleControllerHud.ShowStateIcon(look.Icon, look.Name);
        battleControllerScene.ShowCondition(look);
    }
}
