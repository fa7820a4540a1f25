using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

public class ConditionTests : GameFixture
{
    private BattleController Battle => game.Battle;
    private float EnemyLoss => Battle.currentBattleEnemy.enemyHealthStart - Battle.currentBattleEnemy.enemyHealthRemaining;

    [Test]
    public void WeaknessQuartersOneBlow()
    {
        game.StartFight(Creature(health: 100));
        game.Strike();
        float strong = EnemyLoss;
        Battle.criticalCount = 0;
        Battle.SetEnemyBufCondition(EnemyBufCondition.Weakness);
        game.Strike();

        Assert.That(EnemyLoss - strong, Is.EqualTo(strong / 4).Within(.75));
        Assert.That(Battle.activeEnemyBufCondition, Is.EqualTo(EnemyBufCondition.None));
    }

    [Test]
    public void BlindnessBringsTheGoldInHalfTheTimeForOneBlow()
    {
        game.StartFight(Creature(health: 100));
        Battle.SetEnemyBufCondition(EnemyBufCondition.Blindness);
        game.Strike(holdSeconds: .26);

        Assert.That((Battle.criticalCount, Battle.activeEnemyBufCondition), Is.EqualTo((1, EnemyBufCondition.None)));
    }

    [TestCase(false, 4, 8)]
    [TestCase(true, 11, 16)]
    public void TheStunnedAreStruckTwiceUnlessCured(bool staysStunned, int leastHits, int mostHits)
    {
        game.StartFight(Creature(health: 100, damage: .1f, EnemyBufCondition.Stun));
        for (int turn = 0; turn < 8; turn++)
        {
            Battle.SetEnemyBufCondition(EnemyBufCondition.Stun);
            if (!staysStunned)
                Battle.battleControllerHud.OnBattleSceneItemPicked(game.gameController.inventoryController.Add(ItemId.CurePotion, 1)!);
            game.Strike();
        }
        Assert.That(40 - game.Health, Is.InRange(leastHits, mostHits));
    }

    [Test]
    public void AQuickCreatureStrikesFirstAndNeverLeavesACondition()
    {
        game.StartFight(Creature(health: 100, damage: .1f, EnemyBufCondition.FirstAttack));
        Assert.That(game.Health, Is.EqualTo(39));

        for (int turn = 0; turn < 25; turn++)
            game.Strike();
        Assert.That(Battle.activeEnemyBufCondition, Is.EqualTo(EnemyBufCondition.None));
    }

    [Test]
    public void AWatchfulCompanionKeepsAQuickCreatureFromStrikingFirst()
    {
        var hub = game.gameController;
        hub.enemyController.GetEnemyConfig(EnemyId.ForestWolf)!.companionPerks = [CompanionPerkId.BlockFirstStrike];
        hub.enemyCollectController.Add(EnemyId.ForestWolf, 1);
        hub.enemyCollectController.TryChooseCompanion(EnemyId.ForestWolf, SeasonalCollections.Normal);
        game.StartFight(Creature(condition: EnemyBufCondition.FirstAttack));

        Assert.That((game.Health, Battle.battleControllerHud.stateLabel.Text), Is.EqualTo((40, "On Guard")));
    }

    [Test]
    public void TheSignOfAnAbilityStandsHigherOverAHat()
    {
        var creature = Creature();
        var fight = new BattleSetup(BattleKind.Creature, game.PointOf(PoiType.Enemy, creature), [creature], 1);
        Assert.That(HeightOfSign(fight with { enemyVariant = SeasonalCollections.Christmas }), Is.GreaterThan(HeightOfSign(fight)));

        float HeightOfSign(BattleSetup setup)
        {
            game.StartFight(setup);
            return Battle.battleControllerHud.stateIcon.AnchoredPosition.Y;
        }
    }

    [Test]
    public void ManaDrainTakesHalfOfAllMana()
    {
        var wallet = game.gameController.walletController;
        FightUntil(EnemyBufCondition.ManaDrain, () => wallet.GetBalance(Currency.ManaId) < 40);

        Assert.That((wallet.GetBalance(Currency.ManaId), Battle.activeEnemyBufCondition), Is.EqualTo((20, EnemyBufCondition.None)));
    }

    [Test]
    public void LifeDrainDoublesTheBlowAndHealsTheCreature()
    {
        FightUntil(EnemyBufCondition.LifeDrain, () => EnemyLoss == 0);
        Assert.That(40 - game.Health, Is.EqualTo(2));
    }

    [Test]
    public void ACriticalHitDoublesTheBlowAndLeavesNothingBehind()
    {
        FightUntil(EnemyBufCondition.CriticalHit, () => game.Health < 39);
        Assert.That((game.Health, Battle.activeEnemyBufCondition), Is.EqualTo((38, EnemyBufCondition.None)));
    }

    [Test]
    public void AHealerTakesBackAQuarterOfHisHealth()
    {
        game.StartFight(Creature(health: 1000, damage: .1f, EnemyBufCondition.Heal));
        var enemy = Battle.currentBattleEnemy;
        float half = enemy.enemyHealthRemaining = enemy.enemyHealthStart / 2f;
        StrikeUntil(() => enemy.enemyHealthRemaining > half);

        Assert.That(enemy.enemyHealthRemaining / enemy.enemyHealthStart, Is.InRange(.7, .75));
    }

    [Test]
    public void AScaredCompanionIsBackInTheNextFight()
    {
        FightUntil(EnemyBufCondition.ScareCompanion, () => Battle.companionScared);
        Assert.That(
            (Battle.battleControllerHud.companionAbilitiesButton.Active, Battle.activeEnemyBufCondition),
            Is.EqualTo((false, EnemyBufCondition.None))
        );

        game.StartFight(Creature());
        Assert.That(Battle.companionScared, Is.False);
    }

    /// <summary>A skill that nothing ends would be worn until the fight is over.</summary>
    [Test]
    public void WhatACreatureCastsIsOverAfterARound([Values] EnemyBufCondition condition)
    {
        game.SetBalance(Currency.ManaId, 1_000_000);
        game.StartFight(Creature(health: 1000, damage: .1f, condition));
        for (int turn = 0, worn = 0; turn < 40; turn++)
        {
            game.Health = 40;
            game.Strike();
            worn = Battle.activeEnemyBufCondition == EnemyBufCondition.None ? 0 : worn + 1;
            Assert.That(worn, Is.LessThan(8), $"{condition} never ends: no turn calls TryEndCondition for it");
        }
    }

    private void FightUntil(EnemyBufCondition condition, Func<bool> hasFired)
    {
        game.StartFight(Creature(health: 1000, damage: .1f, condition));
        StrikeUntil(hasFired);
    }

    private void StrikeUntil(Func<bool> hasFired)
    {
        for (int turn = 0; turn == 0 || !hasFired(); turn++)
        {
            Assert.That(turn, Is.LessThan(100), "the condition never fires");
            game.Health = 40;
            game.Strike();
        }
    }
}
