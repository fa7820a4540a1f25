using Vornhollow.Arena;

namespace Vornhollow.Game.Tests;

public class BattleRulesTests
{
    [TestCase(10, 1, false, 1.006f)]
    [TestCase(10, 100, false, .3f)]
    [TestCase(10, 100, true, .15f)]
    public void TheCircleIsSlowedByAccuracyAndHurriedByLevelAndBlindness(int accuracy, int level, bool isBlinded, float seconds) =>
        Assert.That(TimingRules.GetCycleSeconds(accuracy, level, isBlinded), Is.EqualTo(seconds).Within(1e-5));

    [TestCase(.2499f, 2, Grade.Miss, .2499f, 0)]
    [TestCase(.25f, 0, Grade.Ok, .25f, 0)]
    [TestCase(.5f, 0, Grade.Good, .5f, 0)]
    [TestCase(.8999f, 2, Grade.Great, .8999f, 0)]
    [TestCase(.9f, 0, Grade.Critical, 1.1f, 1)]
    [TestCase(1f, 1, Grade.Critical2, 1.45f, 2)]
    [TestCase(1f, 2, Grade.Critical3, 2f, 3)]
    [TestCase(1f, 3, Grade.Critical, 1.2f, 1)]
    public void CriticalsInARowGrowAndAnythingElseEndsTheRun(float value, int before, Grade grade, float multiplier, int after)
    {
        var release = TimingRules.Judge(value, before);
        Assert.That((release.Grade, release.CriticalCount), Is.EqualTo((grade, after)));
        Assert.That(release.Multiplier, Is.EqualTo(multiplier).Within(1e-5));
    }

    private static IEnumerable<TestCaseData> Hands()
    {
        BattleWeapon sword = new(ItemType.Sword, 100),
            bow = new(ItemType.Bow, 100),
            quiver = new(ItemType.Quiver, 7);
        yield return Case("Skill adds a twentieth a level", new(sword), VulnerabilityType.Magic, 125, skillSteps: 5);
        yield return Case("The weak spot adds a half", new(sword), VulnerabilityType.Slashing, 187.5f, skillSteps: 5);
        yield return Case("A second sword of 7 adds 4", new(sword, sword with { Damage = 7 }), VulnerabilityType.Magic, 104);
        yield return Case("A second sword of 5 adds 2", new(sword, sword with { Damage = 5 }), VulnerabilityType.Magic, 102);
        yield return Case("Alone in the off hand it counts whole", new(null, sword), VulnerabilityType.Magic, 100);
        yield return Case("A quiver counts whole and pierces with its bow", new(bow, quiver), VulnerabilityType.Piercing, 160.5f);
        yield return Case(
            "A quiver crushes with a crossbow",
            new(bow with { Type = ItemType.CrossBow }, quiver),
            VulnerabilityType.Crushing,
            160.5f
        );
        yield return Case(
            "Fire is magic",
            new(sword with { Perk = ItemPerkType.ExtraFireDamage, PerkDelta = 10 }),
            VulnerabilityType.Magic,
            115
        );
        yield return Case(
            "Fire does not slash",
            new(sword with { Perk = ItemPerkType.ExtraFireDamage, PerkDelta = 10 }),
            VulnerabilityType.Slashing,
            160
        );
        yield return Case(
            "A perk goes by its own weapon",
            new(sword, new(ItemType.Dagger, 0, ItemPerkType.ExtraDamage, 20)),
            VulnerabilityType.Piercing,
            115
        );
        yield return Case(
            "Other perks add nothing",
            new(sword with { Perk = ItemPerkType.ExtraAccuracy, PerkDelta = 10 }),
            VulnerabilityType.Magic,
            100
        );

        static TestCaseData Case(string name, BattleWeapons weapons, VulnerabilityType weakSpot, float power, int skillSteps = 0) =>
            new TestCaseData(weapons, weakSpot, skillSteps, power).SetName(name);
    }

    [TestCaseSource(nameof(Hands))]
    public void WeaponsAddUp(BattleWeapons weapons, VulnerabilityType weakSpot, int skillSteps, float power) =>
        Assert.That(weapons.GetPower(skillSteps, weakSpot), Is.EqualTo(power).Within(1e-3));

    [TestCase(125f, .5f, false, 62)]
    [TestCase(187.5f, .5f, false, 94)]
    [TestCase(100f, .8f, true, 20)]
    [TestCase(12000f, 1f, false, 10000)]
    public void DamageRoundsHalvesToEvenAndHasALimit(float power, float multiplier, bool isDodged, int damage) =>
        Assert.That(BattleWeapons.GetDamage(power, multiplier, isDodged), Is.EqualTo(damage));

    [TestCase(0, false, 1f)]
    [TestCase(245, false, .5f)]
    [TestCase(900, false, .1f)]
    [TestCase(245, true, 1f)]
    [TestCase(441, true, .4f)]
    public void ArmourLetsATenthThroughAtLeastAndAcidFourTimesAsMuch(int armor, bool isCorroded, float factor) =>
        Assert.That(EnemyDamageRules.GetArmorFactor(armor, playerLevel: 40, isCorroded), Is.EqualTo(factor).Within(1e-5));
}
