using Vornhollow.Figures;
using static Vornhollow.Game.CompanionPerkId;

namespace Vornhollow.Game.Tests;

public class CollectionTests : GameFixture
{
    private const EnemyId Wolf = EnemyId.ForestWolf,
        Golem = EnemyId.ForestGolem;

    private EnemyCollectController Collection => Hub.enemyCollectController;
    private WalletController Wallet => Hub.walletController;

    [Test]
    public void NoCompanionAndTheFirstSpeciesAreToldApartAfterARestart([Values(EnemyId.None, Wolf)] EnemyId companion)
    {
        Collection.UnlockedVariant(Wolf, SeasonalCollections.Midsummer);
        Collection.SetPerkFilterActive(Attack, true);
        Collection.companionEnemyConfigId = companion;

        game.Restart();
        Assert.That(Collection.companionEnemyConfigId, Is.EqualTo(companion));
        Assert.That(
            (Collection.GetUnlockCount(), Collection.GetSpecialsUnlockCount(), Collection.IsPerkFilterActive(Attack)),
            Is.EqualTo((1, 1, true))
        );
    }

    [Test]
    public void ADamagedSaveCostsOnlyWhatIsWrongInIt()
    {
        Collection.LoadSaveGame(
            new()
            {
                companionEnemyConfigId = 999,
                companionEnemyConfigVariationId = 1,
                enemyCollectInfos =
                [
                    null!,
                    new() { id = 500 },
                    new()
                    {
                        id = (int)Golem,
                        level = int.MaxValue,
                        promotionSteps = 5,
                        seasonalUnlocks = 253,
                        preferredAppearanceId = 3,
                    },
                ],
            }
        );

        var golem = Collection.GetCollectInfo(Golem)!;
        Assert.That((Collection.companionEnemyConfigId, Collection.companionEnemyConfigVariationId), Is.EqualTo((EnemyId.None, 0)));
        Assert.That((golem.promotionSteps, golem.seasonalUnlocks, golem.preferredAppearanceId), Is.EqualTo((2, 61, 0)));
        Assert.That(Collection.GetOwnedLevelUpPrice(Golem), Is.Positive);
    }

    [Test]
    public void TrainingTakesWhatWasShownAndKeepsTheSurplus()
    {
        Choose(Wolf, level: 2, collected: 80);
        Wallet.Add(Currency.CoinsId, 1000);
        int coins = Wallet.GetBalance(Currency.CoinsId);

        Assert.That(Collection.TryTrain(Wolf, 2, EnemyQuality.Common, expectedPoints: 5, expectedCoins: 200, out _), Is.False);
        Assert.That(Collection.TryTrain(Wolf, 2, EnemyQuality.Common, expectedPoints: 0, expectedCoins: 200, out _), Is.True);
        Assert.That(
            (Collection.GetLevel(Wolf), Collection.GetCollectedAmountInLevel(Wolf), Wallet.GetBalance(Currency.CoinsId)),
            Is.EqualTo((3, 12, coins - 200))
        );
    }

    [Test]
    public void PromotionEndsAtMythic()
    {
        Choose(EnemyId.Hydra, level: 20);
        Wallet.Add(Currency.CoinsId, 100_000);
        Wallet.Add(Currency.CompanionEssenceId, 400);

        Assert.That(Collection.TryPromote(EnemyId.Hydra, 20, EnemyQuality.Epic), Is.True);
        Assert.That(Collection.TryPromote(EnemyId.Hydra, 20, EnemyQuality.Mythic), Is.False);
        Assert.That((Collection.IsMythicCompanion, Wallet.GetBalance(Currency.CompanionEssenceId)), Is.EqualTo((true, 250)));
    }

    [Test]
    public void AFightDropsOnceAndItsBonusOnce()
    {
        Assert.That(Collection.GrantBattleCurrencies("another fight", higherEffort: true, automaticBonus: false), Is.Null);
        var drop = Enumerable
            .Range(0, 100)
            .Select(fight => Collection.GrantBattleCurrencies(Hub.battleController.companionRewardId = $"fight {fight}", true, false)!)
            .First(drop => drop.points > 0);

        game.Restart();
        Collection.GrantBattleCurrencies(drop.id, higherEffort: true, automaticBonus: false);
        Assert.That(
            (Collection.GrantBattleCurrencyBonus(drop.id), Collection.GrantBattleCurrencyBonus(drop.id)),
            Is.EqualTo((true, false))
        );
        Assert.That(Wallet.GetBalance(Currency.TrainingPointsId), Is.EqualTo(drop.points + (drop.points + 1) / 2));
    }

    [Test]
    public void ASaveOnItsWayToTheDiskKnowsNothingOfALaterBonus()
    {
        Collection.lastBattleReward = new() { id = "fight", points = 4 };
        var save = Hub.GatherSaveGame();
        Assert.That(Collection.GrantBattleCurrencyBonus("fight"), Is.True);
        Assert.That(save.enemyCollectController!.lastBattleReward!.bonusGranted, Is.False);
    }

    // A mythic companion of level 11 attacks for (60 + 33) × 1.025 = 95.
    [TestCase(false, false, .99f, 95)]
    [TestCase(true, false, .99f, 95 + 53, TestName = "Light shines in the underworld only")]
    [TestCase(false, true, .99f, 95 + 64, TestName = "The finisher needs a wounded creature")]
    [TestCase(true, true, 0f, 95 + 53 + 64 + 99, TestName = "Each extra is cut to a whole number by itself")]
    public void ExtrasAddToACompanionsAttack(bool isUnderworld, bool isWounded, float roll, int damage)
    {
        Choose(Wolf, level: 11, promotions: 4, perks: [Attack, Light, Critical, Finisher]);
        Assert.That(Collection.GetCompanionAttackDamage(Attack, isUnderworld, isWounded, roll), Is.EqualTo(damage));
    }

    [TestCase(5, 1, 2)]
    [TestCase(4, 1, 1)]
    [TestCase(9, 0, 1)]
    public void OnlyOpenSlotsCount(int level, int promotions, int copies)
    {
        Choose(Wolf, level, promotions: promotions, perks: [Attack, Critical, Critical, Shield]);
        Assert.That(Collection.GetCompanionPerkCount(Critical), Is.EqualTo(copies));
    }

    [Test]
    public void EveryPerkIsDescribedWithItsValuesFilledIn()
    {
        Assert.That(Collection.GetShortDescription(Scavenger, Wolf, 1), Does.Contain("1.65%"));

        Choose(Wolf, level: 11, promotions: 4, perks: [RestoreMana, RestoreMana, Stun, Stun, Vision, Vision]);
        foreach (var perk in Enum.GetValues<CompanionPerkId>())
            Assert.That(Collection.GetDescription(perk, Wolf, 11, "Rex"), Is.Not.Empty.And.Not.Contains("{").And.Not.Contains("Enemies/"));
    }

    [Test]
    public void TheCompanionFollowsTheHeroAndRestsNearHim()
    {
        Choose(Wolf, level: 1);
        var companion = new MapCompanion(Hub);
        companion.Refresh();
        companion.Update(Vector3.Zero, .02f);

        var hero = new Vector3(500, 0, 0);
        for (int frame = 0; frame < 480; frame++)
            companion.Update(hero, .02f);
        Assert.That(Vector3.Distance(companion.Actor!.Place, hero), Is.InRange(19.5f, 29.5f));
        Assert.That(companion.Actor.Motion, Is.EqualTo(Motion.Idle));
    }

    private void Choose(EnemyId id, int level, int collected = 1, int promotions = 0, List<CompanionPerkId>? perks = null)
    {
        if (perks != null)
            Hub.enemyController.GetEnemyConfig(id)!.companionPerks = perks;
        Collection.LoadSaveGame(
            new()
            {
                companionEnemyConfigId = (int)id,
                enemyCollectInfos =
                [
                    new()
                    {
                        id = (int)id,
                        level = level,
                        amountInLevel = collected,
                        promotionSteps = promotions,
                    },
                ],
            }
        );
    }
}
