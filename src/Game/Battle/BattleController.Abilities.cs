using static Vornhollow.Game.AbilityType;

namespace Vornhollow.Game;

// The abilities on the wheel of the hero's class. The attacks take the place of his blow; healing leaves him the turn.
public partial class BattleController
{
    private const float ThirdAttackFactor = 1.2f;
    private const double StormReachesSeconds = .3,
        StormHurtsSeconds = .5,
        StormEndsSeconds = 1;

    /// <summary>The turns that an ability still has to rest; none for one that has.</summary>
    private readonly Dictionary<AbilityType, int> cooldowns = [];

    private AbilityController Abilities => gameController.abilityController;

    /// <summary>What the hero's wheel offers in this fight.</summary>
    public List<Ability> FightAbilities =>
        Abilities.GetUnlockedActiveAbilitiesForCurrentClass(forBossBattle: Fight is { isBossBattle: true });

    public int GetCooldownRemaining(AbilityType abilityType) => cooldowns.GetValueOrDefault(abilityType);

    /// <summary>It has rested, and there is mana for it.</summary>
    public bool CanUseAbility(Ability ability) =>
        GetCooldownRemaining(ability.abilityType) == 0 && Mana.balance.GetValue() >= ability.GetCurrentManaCost();

    /// <summary>Only on the player's turn.</summary>
    public void OnAbilityButtonPressed(AbilityType abilityType)
    {
        var ability = FightAbilities.Find(ability => ability.abilityType == abilityType);
        if (!allowedToFight || ability == null || !CanUseAbility(ability))
            return;

        gameController.analyticsController.Track("BattleAbilityUsed");
        if (abilityType == Heal)
        {
            HealWith(ability);
            return;
        }
        TakeTurnFromPlayer();
        Run(AbilityEffectCoroutine(ability), Turn);
    }

    public void StartAbilityCooldown(Ability ability) => cooldowns[ability.abilityType] = ability.cooldownTurns;

    public void DecreaseAbilityCooldowns()
    {
        foreach (var type in cooldowns.Keys)
            cooldowns[type] = Math.Max(0, cooldowns[type] - 1);
    }

    private IEnumerator<Wait> AbilityEffectCoroutine(Ability ability)
    {
        var type = ability.abilityType;
        if (type is (>= Attack1Warrior and <= Attack1Mage) or (>= Attack3Warrior and <= Attack3Mage))
            yield return PickEnemy();
        if (!ability.IsGroupAbility)
            DecreaseAbilityCooldowns();
        PayFor(ability);
        yield return battleControllerScene.SummonPower();

        float multiplier = 1 + ability.GetMultiplier(ability.level.GetValue(), Abilities.classType, ignoreLevel0: true);
        switch (type)
        {
            case >= Attack1Warrior and <= Attack1Mage:
                StartPlayerAttack(multiplier, PlayerAttackType.AbilityAttack1);
                break;
            case >= Attack2Warrior and <= Attack2Mage:
                Run(Attack2AbilityCoroutine(multiplier), Turn);
                break;
            case >= Attack3Warrior and <= Attack3Mage:
                StartPlayerAttack(RandomUtil.Range(1, multiplier) * ThirdAttackFactor, PlayerAttackType.AbilityAttack3);
                break;
            default:
                bossBattleState?.UsePartyBonusItem(type, ability.level.GetValue());
                OnPartyAbilityUsed(null, type);
                Run(ContinueAfterPlayerAttackCoroutine(), Turn);
                break;
        }
    }

    /// <summary>At full health it is refused and costs no mana, but rests all the same.</summary>
    private void HealWith(Ability ability)
    {
        if (TryRestore(Health, ApplyActiveHealing(Abilities.GetHealAmount())))
        {
            PayFor(ability);
            battleControllerScene.PlayHealAbilityEffect();
        }
        else
            StartAbilityCooldown(ability);
        gameController.Save(async: true);
    }

    /// <summary>What every ability does as it acts: it costs mana, begins to rest, is counted and shows its name.</summary>
    private void PayFor(Ability ability)
    {
        gameController.walletController.Subtract(Currency.ManaId, ability.GetCurrentManaCost(), AnalyticsCurrencyReason.other);
        battleControllerHud.UpdateManaDisplay(animate: true);
        StartAbilityCooldown(ability);
        gameController.monthlyChallengesController.OnClassAbilityUsed();
        gameController.statsController.OnClassAbilityUsed();
        battleControllerHud.ShowStateIcon(ability.GetIconForClass(Abilities.classType), ability.GetNameForClass(Abilities.classType));
    }

    /// <summary>Hits everybody who still stands. Nobody dodges it, and Weakness spares only the first.</summary>
    private IEnumerator<Wait> Attack2AbilityCoroutine(float multiplier)
    {
        TryEndCondition(EnemyBufCondition.Blindness);
        var targets = battleEnemies.FindAll(enemy => !enemy.IsDead);
        battleControllerScene.PlayAttack2Effect();
        yield return Wait.Seconds(StormReachesSeconds);
        targets.ForEach(battleControllerScene.ShowFlinch);
        yield return Wait.Seconds(StormHurtsSeconds);

        foreach (var target in targets)
        {
            // Against other heroes a blow counts no perk at all, but this still counts the plain ones.
            float power = GetAttackPower(target) + (Fight.IsAgainstPlayers ? equipedWeapons.ExtraDamage : 0);
            battleControllerScene.ShowStormHit(target, Wound(target, power, multiplier));
        }
        if (TryWin(targets))
            yield break;
        yield return Wait.Seconds(targets.Exists(target => target.IsDead) ? DyingSeconds : StormEndsSeconds);
        Run(ContinueAfterPlayerAttackCoroutine(), Turn);
    }
}
