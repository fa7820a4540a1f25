namespace Vornhollow.Game;

/// <summary>
/// The rule book of companions: prices, promotions, drops and the worth of every perk. Rarities are the numbers of
/// <see cref="EnemyQuality"/>. Decimals keep 0.133 exact, so a screen shows just what the fight will apply.
/// </summary>
public static class CompanionProgression
{
    public const int Mythic = 4,
        SlotCount = 6,
        CureRefundPercent = 5,
        IntimidateReductionPercent = 5;

    private static readonly int[] AttackBase = [20, 30, 45, 60],
        ChainAttackBase = [12, 18, 27, 36];
    private static readonly decimal[] PowerBase = [0.10m, 0.133m, 0.166m, 0.20m];

    /// <summary>Mythic companions use the epic row of every table.</summary>
    public static int LegacyRank(int rarity) => Math.Min(rarity, 3);

    public static decimal OutputScale(int rarity) => rarity == Mythic ? 1.05m : 0.95m;

    public static decimal DamageScale(int rarity) => rarity == Mythic ? 1.025m : 0.975m;

    public static int WholeAmount(decimal value) => (int)Math.Min(Math.Round(value, MidpointRounding.AwayFromZero), int.MaxValue);

    public static int CurrentRarity(int speciesQuality, int promotionSteps) =>
        (int)Math.Min(Mythic, (long)Math.Max(0, speciesQuality) + Math.Max(0, promotionSteps));

    public static int SlotLevel(int index) => 2 * index + 1;

    public static int SlotRarity(int index) => Math.Max(0, index - 1);

    public static bool SlotUnlocked(int rarity, int level, int index) =>
        index is >= 0 and < SlotCount && rarity >= SlotRarity(index) && level >= SlotLevel(index);

    public static int LevelPrice(int rarity, int level) => checked(Math.Max(1, level) * (100 * rarity + 100));

    public static int PromotionLevel(int rarity) => 2 * rarity + 5;

    public static int PromotionEssence(int rarity) =>
        rarity switch
        {
            0 => 10,
            1 => 25,
            2 => 60,
            3 => 150,
            _ => 0,
        };

    public static int PromotionCoins(int level) => checked(50 * Math.Max(1, level) * (Math.Max(1, level) - 1));

    /// <summary>What the next level costs; whatever was collected by defeating the species lowers it in proportion.</summary>
    public static int TrainingPoints(int level, int progress, int required)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(required);
        if (progress >= required)
            return 0;

        decimal power = (decimal)Math.Pow(Math.Max(1, level), 1.8);
        return (int)Math.Ceiling(20 * power * (required - Math.Max(0, progress)) / required);
    }

    public static int RollPoints(bool higherEffort, double chance, int amountRoll)
    {
        if (chance >= (higherEffort ? 0.2 : 0.05))
            return 0;
        return higherEffort ? 3 + Math.Abs(amountRoll % 3) : 2 + (amountRoll & 1);
    }

    public static int RollEssence(bool higherEffort, double chance) => chance < (higherEffort ? 0.1 : 0.01) ? 1 : 0;

    /// <summary>Half as much again, rounded up.</summary>
    public static int Bonus(int amount) => (Math.Max(0, amount) + 1) / 2;

    public static int Attack(int rarity, int level, bool chain) =>
        WholeAmount(
            (chain ? ChainAttackBase[LegacyRank(rarity)] + 2m * level : AttackBase[LegacyRank(rarity)] + 3m * level) * DamageScale(rarity)
        );

    public static decimal ElementalPower(int rarity, int level) =>
        (1 + PowerBase[LegacyRank(rarity)] + 0.03m * level) * DamageScale(rarity);

    public static decimal Finisher(int rarity, int level, int copies) =>
        copies <= 0 ? 1 : (1 + PowerBase[LegacyRank(rarity)] + 0.04m * level) * copies * DamageScale(rarity);

    public static decimal Critical(int rarity, int level, int copies)
    {
        if (copies <= 0)
            return 0;
        decimal chance = Math.Min(1, (0.15m + 0.05m * LegacyRank(rarity) + 0.02m * level) * copies);
        return Math.Min(
            1,
            chance
                * (
                    rarity == Mythic ? 1.05m
                    : copies == 1 ? 0.95m
                    : 0.98m
                )
        );
    }

    public static decimal CriticalMultiplier(int rarity, int copies) => rarity == Mythic ? 2 + 0.05m * copies : 2;

    public static decimal Stun(int rarity, int level) => ScaledShare(0.15m + 0.05m * LegacyRank(rarity) + 0.025m * level, rarity);

    public static int StunCharges(int copies) => Math.Min(copies, 2);

    public static int ExtraStunPercent(int rarity, int copies) =>
        rarity != Mythic || copies <= 0 ? 0
        : copies < 3 ? 5
        : 10;

    public static decimal ShieldReduction(int rarity, int level) =>
        ScaledShare(PowerBase[Math.Max(1, LegacyRank(rarity))] + 0.05m * level, rarity);

    public static decimal Luck(int rarity, int level, int copies) =>
        copies <= 0
            ? 1
            : (1.04m + 0.01m * Math.Min(LegacyRank(rarity), copies == 1 ? 2 : 1) + 0.03m * level) * copies * OutputScale(rarity);

    public static int Restore(int rarity, int level, bool mana) => WholeAmount(RestoreBase(rarity, level, mana) * OutputScale(rarity));

    /// <summary>The most mana a companion may restore in one fight.</summary>
    public static int ManaBudget(int rarity, int level, int copies) =>
        Math.Min(
            WholeAmount(RestoreBase(rarity, level, mana: true) * Math.Min(copies, rarity == 1 ? 3 : 2) * OutputScale(rarity)),
            Restore(rarity, level, mana: true) * copies
        );

    /// <summary>Extra finds on average.</summary>
    public static decimal Gathering(int rarity, int copies) => copies * (LegacyRank(rarity) + 1) * OutputScale(rarity);

    /// <summary>Extra reach on the map.</summary>
    public static int Vision(int rarity, int copies)
    {
        if (copies <= 0)
            return 0;
        int reach = (LegacyRank(rarity), copies) switch
        {
            (2, >= 3) => 35,
            (3, 2) => 39,
            (3, >= 3) => 40,
            (var rank, _) => 5 * (rank + 1) * copies,
        };
        return WholeAmount(reach * OutputScale(rarity));
    }

    private static decimal ScaledShare(decimal share, int rarity) => Math.Min(1, Math.Min(1, share) * OutputScale(rarity));

    private static decimal RestoreBase(int rarity, int level, bool mana) => (LegacyRank(rarity) + 1m) * level * (mana ? 2 : 1);
}
