/*
 * Pins the companion formulas to fixed results, so a change of balance or rounding shows up as a
 * wrong number. The table-driven tests and PerkValuesAreExact call static functions and need no
 * setup. The two battle tests build a CompanionBattlePerks instead and depend on the order of
 * their calls, because that object remembers what has been spent.
 */
using static Vornhollow.Game.CompanionProgression;

namespace Vornhollow.Game.Tests;

public class CompanionRulesTests
{
    /// <summary>
    /// The price shrinks with the share still missing: after 8 of 17, 20 * 9 / 17 is about 10.6 and
    /// 11 is charged. Progress beyond the requirement, 80 of 68, gives 0 and not a negative price.
    /// </summary>
    [TestCase(1, 0, 17, 20)]
    [TestCase(1, 8, 17, 11)]
    [TestCase(2, 0, 68, 70)]
    [TestCase(2, 80, 68, 0)]
    public void DefeatedCreaturesMakeTrainingCheaper(int level, int progress, int required, int points) =>
        Assert.That(TrainingPoints(level, progress, required), Is.EqualTo(points));

    [TestCase(1, 5, 2, true)]
    [TestCase(0, 5, 2, false)]
    [TestCase(1, 4, 2, false)]
    [TestCase(4, 11, 5, true)]
    [TestCase(4, 99, 6, false)]
    public void ASlotNeedsRarityAndLevel(int rarity, int level, int slot, bool isOpen) =>
        Assert.That(SlotUnlocked(rarity, level, slot), Is.EqualTo(isOpen));

    [Test]
    public void PerkValuesAreExact() =>
        Assert.Multiple(() =>
        {
            Assert.That(Attack(0, 1, chain: false), Is.EqualTo(22));
            Assert.That((Critical(0, 1, 1), Critical(0, 1, 2)), Is.EqualTo((0.1615m, 0.3332m)));
            Assert.That((Stun(3, 20), Stun(3, 40), Stun(4, 40)), Is.EqualTo((0.76m, 0.95m, 1m)));
            Assert.That((Vision(1, 3), Vision(2, 2), Vision(3, 2), Vision(4, 2)), Is.EqualTo((29, 29, 37, 41)));
            Assert.That((ShieldReduction(0, 1), ShieldReduction(2, 1)), Is.EqualTo((0.17385m, 0.2052m)));
            Assert.That((Restore(0, 1, mana: false), ManaBudget(0, 5, 1), ManaBudget(2, 5, 3)), Is.EqualTo((1, 10, 57)));
            // The chance is a strict bound: a roll of 0.05 misses where 0.049 earns 3 points.
            Assert.That((RollPoints(false, 0.05, 1), RollPoints(false, 0.049, 1), RollPoints(true, 0.19, 2)), Is.EqualTo((0, 3, 5)));
        });

    [Test]
    public void ManaAndTheExtraStunStaySpentBetweenTheStagesOfADungeon()
    {
        var perks = new CompanionBattlePerks();
        // Tuples evaluate from left to right: the first call spends 4 of the 20, the second 10,
        // which leaves 6 for the next stage.
        Assert.That((perks.RestoreMana(10, 4, 20), perks.RestoreMana(10, 30, 20)), Is.EqualTo((4, 10)));
        perks.Stun(5, _ => true);
        Assert.That(perks.StunnedTurns, Is.EqualTo(2));

        perks.StartEncounter(refreshCharges: false);
        perks.Stun(5, _ => true);
        // The stun lasts 1 turn instead of 2 because the first stage has used up the extra one.
        Assert.That((perks.RestoreMana(10, 30, 20), perks.StunnedTurns), Is.EqualTo((6, 1)));

        perks.StartEncounter(refreshCharges: true);
        Assert.That(perks.RestoreMana(10, 30, 20), Is.EqualTo(10));
    }

    /// <summary>
    /// A block weakens just the next hit: 40 becomes 38, then 40 lands in full. A hit of 1 is not
    /// weakened to 0.
    /// </summary>
    [TestCase(40, 38)]
    [TestCase(1, 1)]
    [TestCase(0, 0)]
    public void AnIntimidatedCreatureHitsSofterOnce(int damage, int weakened)
    {
        var perks = new CompanionBattlePerks();
        perks.OnMythicFirstStrikeBlocked();
        Assert.That((perks.OnLandedHit(damage), perks.OnLandedHit(damage)), Is.EqualTo((weakened, damage)));
    }

    /// <summary>
    /// Increases round up, 10.5 to 11, and reduced damage rounds down, yet a hit of 1 still costs
    /// 1.
    /// </summary>
    [TestCase(1, 2, 1)]
    [TestCase(10, 11, 9)]
    [TestCase(100, 105, 97)]
    public void AppearanceBonusesRoundInThePlayersFavour(int amount, int raised, int lowered)
    {
        Assert.That(CompanionAppearanceBonus.ApplyIncrease(amount, 1.05f), Is.EqualTo(raised));
        Assert.That(new CompanionAppearanceBonus(SeasonalCollections.Halloween, true).ApplyIncomingDamage(amount), Is.EqualTo(lowered));
        Assert.That(new CompanionAppearanceBonus(SeasonalCollections.Halloween, false).ApplyIncomingDamage(amount), Is.EqualTo(amount));
    }

    /// <summary>
    /// With a denominator of 10, December rolls below 600 are shiny, those from 600 to 2999 normal,
    /// and the theme starts at 3000. A denominator of 0 rules shiny out even for a roll of 0.
    /// </summary>
    [TestCase("2027-01-31 23:59:59", 3000, 10, SeasonalCollections.Normal)]
    [TestCase("2027-02-01", 3000, 10, SeasonalCollections.Valentine)]
    [TestCase("2026-02-14", 3000, 10, SeasonalCollections.Normal, TestName = "A theme's month passes unmarked before its first year")]
    [TestCase("2026-12-24", 7000, 10, SeasonalCollections.Christmas)]
    [TestCase("2026-12-24", 2999, 10, SeasonalCollections.Normal)]
    [TestCase("2026-12-24", 599, 10, SeasonalCollections.Shiny)]
    [TestCase("2026-12-24", 600, 10, SeasonalCollections.Normal)]
    [TestCase("2026-12-24", 0, 0, SeasonalCollections.Normal)]
    public void TheRollAndTheMonthDecideHowACreatureLooks(DateTime utc, int roll, int shinyDenominator, int appearance) =>
        Assert.That(SeasonalCollections.Roll(utc, roll, shinyDenominator), Is.EqualTo(appearance));
}
