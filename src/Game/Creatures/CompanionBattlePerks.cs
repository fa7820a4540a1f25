namespace Vornhollow.Game;

/// <summary>What a companion's perks have done so far in one encounter.</summary>
public class CompanionBattlePerks
{
    private bool extraStunRolled,
        intimidatePending;

    public int ManaRestored { get; private set; }

    /// <summary>Turns the creature still skips.</summary>
    public int StunnedTurns { get; private set; }

    /// <param name="refreshCharges">False between the stages of one dungeon: what was spent stays spent.</param>
    public void StartEncounter(bool refreshCharges)
    {
        StunnedTurns = 0;
        intimidatePending = false;
        if (!refreshCharges)
            return;

        ManaRestored = 0;
        extraStunRolled = false;
    }

    /// <summary>How much is really given.</summary>
    public int RestoreMana(int amount, int missing, int budget)
    {
        int granted = Math.Max(0, Math.Min(Math.Min(amount, missing), budget - ManaRestored));
        ManaRestored += granted;
        return granted;
    }

    /// <param name="rollPercent">Says yes in so many of a hundred cases.</param>
    public void Stun(int extraPercent, Func<int, bool> rollPercent)
    {
        StunnedTurns = 1;
        if (extraPercent <= 0 || extraStunRolled)
            return;

        extraStunRolled = true;
        if (rollPercent(extraPercent))
            StunnedTurns = 2;
    }

    public void SkipEnemyTurn() => StunnedTurns = Math.Max(0, StunnedTurns - 1);

    public static bool KeepCureCharge(bool clearedCondition, bool isMythic, Func<int, bool> rollPercent) =>
        !clearedCondition || isMythic && rollPercent(CompanionProgression.CureRefundPercent);

    public static int ApplyShield(float damage, float remainingMultiplier) =>
        remainingMultiplier == 0 ? 0 : Math.Max(1, (int)(damage * remainingMultiplier));

    public void OnMythicFirstStrikeBlocked() => intimidatePending = true;

    /// <summary>The damage of a creature's hit, weakened once after a mythic companion has stopped its first strike.</summary>
    public int OnLandedHit(int damage)
    {
        if (!intimidatePending)
            return damage;

        intimidatePending = false;
        return damage <= 0 ? 0 : Math.Max(1, damage * (100 - CompanionProgression.IntimidateReductionPercent) / 100);
    }
}
