namespace Vornhollow.Game;

// An opponent's turn: his blow, what it leaves behind, and who is next.
public partial class BattleController
{
    private const double WindUpSeconds = .75,
        RestSeconds = .3;
    private const int MissPercent = 10,
        SecondWindPercent = 10;

    /// <summary>An opponent is opening the fight.</summary>
    private bool isFirstAttack;

    private void StartEnemyAttack(BattleEnemy attacker, bool skipStartDelay)
    {
        currentBattleEnemy = attacker;
        Run(AttackPlayerCoroutine(attacker, skipStartDelay), Turn);
    }

    private IEnumerator<Wait> AttackPlayerCoroutine(BattleEnemy attacker, bool skipStartDelay)
    {
        if (!skipStartDelay)
            yield return Wait.Seconds(WindUpSeconds);
        // Nobody is struck while he reads; but the rounds of a boss fight only wait for hints.
        while (IsReadingHint || IsCovered && !Fight.isBossBattle)
            yield return Wait.Frame;

        var condition = ConditionOf(attacker);
        if (isFirstAttack && condition == EnemyBufCondition.FirstAttack)
            Announce(condition);
        battleControllerHud.StepAside(attacker);
        yield return battleControllerScene.StrikePlayer(attacker);
        if (bossBattleState != null)
        {
            bossBattleState.DamageBots();
            battleControllerScene.ShowPartyStruck(attacker);
        }

        bool fires = RollCondition(condition),
            showedTutorial = LandEnemyBlow(attacker, fires ? condition : EnemyBufCondition.None);
        yield return battleControllerScene.BlowIsOver;
        battleControllerHud.StepAside(null);
        if (Health.balance.GetValue() <= 0)
        {
            Lose();
            yield break;
        }
        yield return Wait.Seconds(RestSeconds);
        if (Fight.IsAgainstPlayers && RollPercent(SecondWindPercent))
        {
            yield return Wait.Seconds(1);
            HealEnemy(attacker);
        }

        if (condition == EnemyBufCondition.Stun && TryEndCondition(EnemyBufCondition.Stun))
        {
            Announce(EnemyBufCondition.Stun);
            StartEnemyAttack(attacker, skipStartDelay: false);
            yield break;
        }
        if (fires && TryCastCondition(attacker, condition))
        {
            yield return Wait.Seconds(1);
            if (!showedTutorial && activeEnemyBufCondition is >= EnemyBufCondition.Weakness and <= EnemyBufCondition.AcidBurst)
                gameController.tutorialController.TriggerId(TutorialId.CureCondition);
        }
        PassTurnOn(attacker);
    }

    /// <summary>Answers whether the player was told about his low health.</summary>
    private bool LandEnemyBlow(BattleEnemy attacker, EnemyBufCondition fired)
    {
        float armor = EnemyDamageRules.GetArmorFactor(
            armorPower,
            gameController.progressController.level.GetValue(),
            TryEndCondition(EnemyBufCondition.AcidBurst)
        );
        float force = DrawForce(attacker, armor);
        bool isShielded = companionShieldActivated;
        int amount = CompanionBattlePerks.ApplyShield(force, UseCompanionShield());
        if (UsePartyBonus(AbilityType.GroupShield) is > 0 and float warded && amount > 0)
            amount = Math.Max(1, (int)(amount - warded * amount));
        float dodgeChance = UsePartyBonus(AbilityType.GroupDodge);
        if (RollPercent(MissPercent) || dodgeChance > 0 && RandomUtil.Value < dodgeChance)
        {
            battleControllerScene.ShowPlayerMissed();
            return false;
        }

        if (fired is EnemyBufCondition.CriticalHit or EnemyBufCondition.LifeDrain)
        {
            amount *= 2;
            Announce(fired);
            if (fired == EnemyBufCondition.LifeDrain)
                HealEnemy(attacker);
        }
        int damage = companionPerks.OnLandedHit(ActiveAppearanceBonus.ApplyIncomingDamage(amount));
        int left = Math.Max(0, Health.balance.GetValue() - damage);
        Health.balance = new SafeInt(left);
        battleControllerHud.UpdatePlayerHealthDisplay(animate: true);
        battleControllerScene.ShowPlayerHit(damage, isShielded, isDefeat: left == 0);
        return left > 0
            && battleControllerHud.lowHealthSign.Active
            && gameController.tutorialController.TriggerId(TutorialId.BattleLowHealth);
    }

    private float DrawForce(BattleEnemy attacker, float armor)
    {
        float roll = RandomUtil.Range(EnemyDamageRules.WeakestRoll, 1);
        float force = attacker.enemyPvpConfig is { } opponent
            ? EnemyDamageRules.GetPlayerDamage(roll, RandomUtil.Range(.5f, 2), opponent.enemyBaseDamage, armor)
            : EnemyDamageRules.GetDamage(
                roll,
                attacker.enemyConfig!.damageMultiplier,
                gameController.progressController.GetBaseEnemyDamage(enemyLevel),
                armor,
                SeasonalCollections.EnemyStatMultiplier(Fight.enemyVariant)
            );
        return Fight.isBossBattle || Fight.IsAgainstPlayers
            ? force * ConfigController.Sane(gameController.configController.bossFightEnemyDamageMultiplier)
            : force;
    }

    /// <summary>The second of two strikes right after the first; in the opening only if he is a quick one himself.</summary>
    private void PassTurnOn(BattleEnemy attacker)
    {
        if (
            battleEnemies is [var first, { IsDead: false } second]
            && attacker == first
            && (!isFirstAttack || ConditionOf(second) == EnemyBufCondition.FirstAttack)
        )
        {
            StartEnemyAttack(second, skipStartDelay: true);
            return;
        }
        isFirstAttack = false;
        bossBattleState?.OnBossHasStruck();
        GiveTurnToPlayer();
        gameController.Save(async: true);
    }
}
