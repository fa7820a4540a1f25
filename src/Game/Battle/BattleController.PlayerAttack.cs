using Vornhollow.Arena;

namespace Vornhollow.Game;

/// <summary>A blow timed with the circle, or one of the two abilities that strike a single opponent.</summary>
public enum PlayerAttackType
{
    Regular,
    AbilityAttack1,
    AbilityAttack3,
}

// The player's blow, from letting go to the opponent's answer.
public partial class BattleController
{
    private const float WeakenedShare = .25f;
    private const int DodgePercent = 10;
    private const double DyingSeconds = 1.2;

    /// <summary>Criticals in a row so far.</summary>
    public int criticalCount;

    public static bool RollPercent(int percent) => RandomUtil.Next(100) < percent;

    /// <param name="multiplier">The value of the timing circle, or what an ability makes of the damage.</param>
    public void StartPlayerAttack(float multiplier, PlayerAttackType type)
    {
        if (!HasEnded)
            Run(AttackEnemyCoroutine(multiplier, type), Turn);
    }

    private IEnumerator<Wait> AttackEnemyCoroutine(float multiplier, PlayerAttackType type)
    {
        TakeTurnFromPlayer();
        gameController.analyticsController.Track("BattleAttackPressed");
        TryEndCondition(EnemyBufCondition.Blindness);

        var grade = Grade.Great;
        if (type == PlayerAttackType.Regular)
            (grade, multiplier) = JudgeTiming(MathF.Min(1, multiplier + UsePartyBonus(AbilityType.GroupAccuracy)));
        var target = currentBattleEnemy;
        yield return battleControllerScene.StrikeEnemy(target, grade, type);

        bool isDodged =
            !Fight.isBossBattle
            && !companionStunActivated
            && RollPercent(DodgePercent)
            && type == PlayerAttackType.Regular
            && grade < Grade.Critical;
        battleControllerScene.ShowEnemyHit(target, Wound(target, GetAttackPower(target), multiplier, isDodged), isDodged);
        if (grade >= Grade.Critical)
            OnCriticalHit();

        if (TryWin([target]))
            yield break;
        if (target.IsDead)
            yield return Wait.Seconds(DyingSeconds);
        Run(ContinueAfterPlayerAttackCoroutine(), Turn);
    }

    /// <returns>The damage that the hero has done.</returns>
    private int Wound(BattleEnemy target, float power, float multiplier, bool isDodged = false)
    {
        int damage = BattleWeapons.GetDamage(
            power * UseAttackFactors(),
            multiplier,
            isDodged,
            gameController.progressController.GetCurrentDamageItemBonusMultiplier(),
            ActiveAppearanceBonus.Damage
        );
        target.Hurt(damage);
        gameController.statsController.OnDamageInflicted(damage);
        return damage;
    }

    /// <summary>After any attack of the player's side. While somebody still stands, it only counts those who have fallen.</summary>
    private bool TryWin(List<BattleEnemy> struck)
    {
        if (AreAllEnemiesDead)
        {
            Win();
            return true;
        }
        foreach (var fallen in struck.Where(enemy => enemy.IsDead))
            TrackEnemyKilled(fallen);
        if (currentBattleEnemy.IsDead)
            currentBattleEnemy = FirstLivingEnemy;
        return false;
    }

    private (Grade, float Multiplier) JudgeTiming(float value)
    {
        var release = TimingRules.Judge(value, criticalCount);
        criticalCount = release.CriticalCount;
        if (criticalCount > 0)
        {
            gameController.monthlyChallengesController.OnCriticalHit(criticalCount);
            gameController.statsController.OnCriticalHit(criticalCount);
        }
        return (release.Grade, release.Multiplier);
    }

    /// <summary>What the next blow loses by Weakness and gains by the party's battle cry.</summary>
    private float UseAttackFactors() =>
        (TryEndCondition(EnemyBufCondition.Weakness) ? WeakenedShare : 1) * (1 + UsePartyBonus(AbilityType.GroupDamage));

    private float GetAttackPower(BattleEnemy target)
    {
        var skills = gameController.skillController;
        var skill = equipedWeapons.Skill;
        int steps =
            skills.GetSkillLevel(skill, true) - 1 + skills.GetRaceSkillBonus(gameController.characterController.characterRace, skill);
        return equipedWeapons.GetPower(steps, target.enemyConfig?.vulnerability);
    }
}
