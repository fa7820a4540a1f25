/*
 * Checks the creature catalogue that a started game holds and the way creatures are drawn from it.
 * The fixture starts one game for all its tests, so a test that altered a catalogue entry would
 * affect the others. Draws go through the Draw helper, and because they are seeded by place and
 * hour, their results can be computed again here.
 */
using Vornhollow.Figures;
using static Vornhollow.Game.EnemyQuality;

namespace Vornhollow.Game.Tests;

public class SpeciesTests
{
    private TestGame game = null!;

    private EnemyController Catalogue => game.gameController.enemyController;

    [OneTimeSetUp]
    public void Start() => game = new TestGame();

    [OneTimeTearDown]
    public void Stop() => game.Dispose();

    /// <summary>
    /// An entry's position in enemyConfigs must equal its numeric id, without gaps or duplicates up
    /// to TotalEnemyCount. Species.All has to list the same names in the same order, so a new
    /// creature needs its place in both.
    /// </summary>
    [Test]
    public void EverySpeciesStandsAtItsNumberAndHasItsOwnFigure()
    {
        Assert.That(Catalogue.enemyConfigs.Select(config => config.id.ToString()), Is.EqualTo(Species.All.Select(species => species.Id)));
        Assert.That(Catalogue.enemyConfigs.Select(config => (int)config.id), Is.EqualTo(Enumerable.Range(0, (int)EnemyId.TotalEnemyCount)));
    }

    [Test]
    public void EveryWorldHasEveryQualityOnLandAndInTheWater(
        [Values] MapTheme theme,
        [Values(EnemyRegion.Land, EnemyRegion.Water)] EnemyRegion region
    )
    {
        // Equal bounds leave a single quality to draw from. An empty pool gives null, which fails
        // the comparison instead of throwing.
        foreach (var quality in (EnemyQuality[])[Common, Rare, Legendary, Epic])
            Assert.That(Draw(theme, 17, region, quality, quality)?.enemyQuality, Is.EqualTo(quality));
    }

    /// <summary>
    /// Rebuilds the pool to prove the exact pick. A creature is repeated 27, 9, 3 or 1 times by its
    /// quality number, and the seeded index selects from that list, so reordering the catalogue
    /// changes who appears where.
    /// </summary>
    [Test]
    public void ADrawPicksFromThePoolInListOrder()
    {
        var pool = Catalogue
            .enemyConfigs.Where(config => config is { theme: MapTheme.UpperworldSnow, isWaterCreature: false })
            .SelectMany(config => Enumerable.Repeat(config, new[] { 27, 9, 3, 1 }[(int)config.enemyQuality]))
            .ToList();
        // The hour is part of the seed: place 6 at hour 99 draws like place 5 at hour 100.
        int hours = TimeUtil.GetServerHoursSinceEpoch(game.gameController);

        for (int poiId = 0; poiId < 300; poiId++)
        {
            var expected = pool[new MTRandom(poiId + hours).Next(0, pool.Count)];
            Assert.That(Draw(MapTheme.UpperworldSnow, poiId, EnemyRegion.Land, Common, Epic), Is.SameAs(expected));
        }
    }

    /// <summary>
    /// Two hundred places are enough for each expected home to turn up, and a creature from any
    /// other world would fail the comparison too.
    /// </summary>
    [TestCase(MapTheme.UpperworldDesert, new[] { MapTheme.UpperworldGrass, MapTheme.UpperworldSnow, MapTheme.UpperworldDesert })]
    [TestCase(
        MapTheme.Underworld,
        new[] { MapTheme.UpperworldGrass, MapTheme.UpperworldSnow, MapTheme.UpperworldDesert, MapTheme.Underworld }
    )]
    public void TheWatersOfTheUpperWorldAreShared(MapTheme theme, MapTheme[] homes) =>
        Assert.That(
            Enumerable.Range(0, 200).Select(poiId => Draw(theme, poiId, EnemyRegion.Water, Common, Epic)!.theme).Distinct(),
            Is.EquivalentTo(homes)
        );

    [Test]
    public void NobodyIsMetInTheWaterWhenWaterCreaturesAreLeftOut() =>
        Assert.That(
            Catalogue.GetRandomEnemyConfig(MapTheme.UpperworldGrass, 1, 5, EnemyRegion.Water, Common, Epic, allowWaterBased: false),
            Is.Null
        );

    /// <summary>
    /// The fixture's game has already built a controller, so this one is the second. If both
    /// weakened the same entry, the factor would be .81 instead of .9.
    /// </summary>
    [Test]
    public void UnderworldSpeciesAreWeakenedOnceHoweverOftenTheSceneStarts()
    {
        var row = Table.Load<EnemyConfig>("creatures").Find(creature => creature.id == EnemyId.DemonWarrior)!;
        Assert.That(
            new EnemyController().GetEnemyConfig(EnemyId.DemonWarrior)!.healthMultiplier,
            Is.EqualTo(row.healthMultiplier * .9f).Within(.001f)
        );
    }

    /// <summary>
    /// Relies on the numeric order of CompanionPerkId, where Critical to Dark form one range. A
    /// creature without an attack is examined over its whole list and may have none of these perks.
    /// </summary>
    [Test]
    public void PerksThatStrengthenAttacksFollowAnAttack()
    {
        foreach (var config in Catalogue.enemyConfigs)
            Assert.That(
                config.companionPerks.TakeWhile(perk => perk is not (CompanionPerkId.Attack or CompanionPerkId.ChainAttack)),
                Has.None.InRange(CompanionPerkId.Critical, CompanionPerkId.Dark),
                config.name
            );
    }

    [TestCase(EnemyBufCondition.Heal, EnemyBufCondition.CriticalHit)]
    [TestCase(EnemyBufCondition.AcidBurst, EnemyBufCondition.AcidBurst)]
    public void BossesKeepOnlySkillsThatNeedNoTurns(EnemyBufCondition own, EnemyBufCondition asBoss) =>
        Assert.That(new EnemyConfig { bufCondition = own }.GetBufCondition(isBossFight: true), Is.EqualTo(asBoss));

    private EnemyConfig? Draw(MapTheme theme, int poiId, EnemyRegion region, EnemyQuality least, EnemyQuality most) =>
        Catalogue.GetRandomEnemyConfig(theme, 1, poiId, region, least, most, allowWaterBased: true);
}
