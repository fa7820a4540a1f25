namespace Vornhollow.Game;

// The special skills of creatures: when they fire, what they do, and how they are explained.
public partial class BattleController
{
    /// <summary>
    /// What each skill does after the blow, and whether there is anything to announce. A skill without a line here has no effect, and the
    /// table of conditions refuses it.
    /// </summary>
    private static readonly Dictionary<EnemyBufCondition, Func<BattleController, BattleEnemy, bool>> afterBlow = new()
    {
        [EnemyBufCondition.Weakness] = (battle, _) => battle.LayOnPlayer(EnemyBufCondition.Weakness),
        [EnemyBufCondition.Blindness] = (battle, _) => battle.LayOnPlayer(EnemyBufCondition.Blindness),
        [EnemyBufCondition.Stun] = (battle, _) => battle.LayOnPlayer(EnemyBufCondition.Stun),
        [EnemyBufCondition.AcidBurst] = (battle, _) => battle.LayOnPlayer(EnemyBufCondition.AcidBurst),
        [EnemyBufCondition.Heal] = (battle, caster) => battle.HealEnemy(caster),
        [EnemyBufCondition.ScareCompanion] = (battle, _) => battle.ScareCompanion(),
        [EnemyBufCondition.ManaDrain] = (battle, _) => battle.DrainMana(),
        // They have acted already: before the first turn, and with the blow itself.
        [EnemyBufCondition.FirstAttack] = (_, _) => false,
        [EnemyBufCondition.CriticalHit] = (_, _) => false,
        [EnemyBufCondition.LifeDrain] = (_, _) => false,
    };

    /// <summary>What lies on the player now.</summary>
    public EnemyBufCondition activeEnemyBufCondition = EnemyBufCondition.None;

    public static bool HasEffect(EnemyBufCondition condition) => afterBlow.ContainsKey(condition);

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

    /// <summary>One condition keeps all others off.</summary>
    private bool TryCastCondition(BattleEnemy caster, EnemyBufCondition condition)
    {
        if (activeEnemyBufCondition != EnemyBufCondition.None || !afterBlow[condition](this, caster))
            return false;
        Announce(condition);
        return true;
    }

    /// <summary>There it stays until the turn that calls <see cref="TryEndCondition"/> for it, or a cure.</summary>
    private bool LayOnPlayer(EnemyBufCondition condition)
    {
        SetEnemyBufCondition(condition);
        return true;
    }

    private bool ScareCompanion()
    {
        if (companionScared)
            return false;
        companionScared = true;
        battleControllerHud.companionAbilitiesButton.Active = false;
        return true;
    }

    private bool DrainMana()
    {
        if (Mana.balance.GetValue() <= 0)
            return LayOnPlayer(EnemyBufCondition.ManaDrain);
        gameController.walletController.Subtract(
            Currency.ManaId,
            Math.Min(Mana.balance.GetValue(), Mana.maxBalance / 2),
            AnalyticsCurrencyReason.other
        );
        battleControllerHud.UpdateManaDisplay(animate: true);
        return true;
    }

    private bool HealEnemy(BattleEnemy enemy)
    {
        battleControllerScene.ShowEnemyHealed(enemy, enemy.HealQuarter());
        return true;
    }

    private void Announce(EnemyBufCondition condition)
    {
        if (ConditionLook.Of(condition) is not { } look)
            return;
        battleControllerHud.ShowStateIcon(look.Icon, look.Name);
        battleControllerScene.ShowCondition(look);
    }
}
