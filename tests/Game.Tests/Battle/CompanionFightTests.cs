using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

public class CompanionFightTests : GameFixture
{
    private const EnemyId Friend = EnemyId.ForestWolf;

    private BattleController Battle => game.Battle;
    private CompanionAbilityButton Card => Battle.battleControllerHud.companionAbilityWheelButtons.Single();
    private int Charges => Battle.companionCharges[Card.perk.id];
    private IEnumerable<float> Losses => Battle.battleEnemies.Select(enemy => enemy.enemyHealthStart - enemy.enemyHealthRemaining);

    [Test]
    public void AnAttackFromTheWheelHurtsOnceAndLeavesThePlayerHisTurn()
    {
        TakeAlong(CompanionPerkId.Attack);
        game.StartFight(Creature(health: 10, damage: 5));
        int health = game.Health;
        for (int i = 0; i < 2; i++)
        {
            game.Click(Battle.battleControllerHud.companionAbilitiesButton);
            game.Click(((WheelCard)Battle.battleControllerHud.wheelRoot.Children[0]).button);
            game.AwaitTurn();
            game.Play(2);
        }
        Assert.That((Losses.Single(), Charges, game.Health, Battle.allowedToFight), Is.EqualTo((22f, 0, health, true)));
    }

    [Test]
    public void TheCompanionCanWinTheFight()
    {
        TakeAlong(CompanionPerkId.Attack);
        game.StartFight(Creature(health: .1f));
        Use();
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That(Hub.statsController.GetStatAmountInt(StatType.BattlesCompleted), Is.EqualTo(1));
    }

    [TestCase(CompanionPerkId.Attack, 0)]
    [TestCase(CompanionPerkId.ChainAttack, 14)]
    public void OfTwoThePickedOneFallsAndOnlyAChainReachesTheOther(CompanionPerkId perk, int lossOfTheOther)
    {
        TakeAlong(perk);
        game.StartFight(new BattleSetup(BattleKind.Ship, game.PointOf(PoiType.Ship), [Creature(10), Creature(.1f, id: EnemyId.Crab)], 1));
        Use();
        Assert.That(
            (Losses.First(), Battle.battleEnemies[1] is { IsDead: true, WasTracked: true }, Battle.allowedToFight),
            Is.EqualTo(((float)lossOfTheOther, true, true))
        );
    }

    [TestCase(CompanionPerkId.Heal)]
    [TestCase(CompanionPerkId.RestoreMana)]
    [TestCase(CompanionPerkId.Cure)]
    public void HelpKeepsItsChargeUntilItIsNeeded(CompanionPerkId perk)
    {
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: false);
        TakeAlong(perk, level: 10);
        game.StartFight(Creature());
        var mana = Hub.walletController.GetCurrency(Currency.ManaId)!;
        Use();
        Assert.That(Charges, Is.EqualTo(1));
        Hub.analyticsController.Flush();
        Assert.That(File.ReadAllText(Path.Combine(game.Host.DataFolder, AnalyticsController.FileName)), Does.Contain("CompanionPerkUsed"));
        game.Click(game.Top<GeneralDialogVC>().yesButton);

        game.Health = 37;
        mana.balance = new SafeInt(10);
        Battle.SetEnemyBufCondition(EnemyBufCondition.Weakness);
        Use();
        Assert.That(
            (Charges, game.Health, mana.balance.GetValue(), Battle.activeEnemyBufCondition),
            Is.EqualTo(
                perk switch
                {
                    CompanionPerkId.Heal => (0, 40, 10, EnemyBufCondition.Weakness),
                    CompanionPerkId.RestoreMana => (0, 37, 29, EnemyBufCondition.Weakness),
                    _ => (0, 37, 10, EnemyBufCondition.None),
                }
            )
        );
    }

    [Test]
    public void ChargesForManaAreNotShownOnceTheCompanionHasNoManaLeft()
    {
        TakeAlong(CompanionPerkId.RestoreMana, level: 10);
        game.StartFight(Creature());
        var hud = Battle.battleControllerHud;
        Assert.That((Card.Refresh().amountBgText.Text, hud.chargesBadge.Active), Is.EqualTo(("1", true)));

        Battle.companionCharges[CompanionPerkId.RestoreMana] = 9;
        for (int i = 0; i < 8 && Battle.RemainingCompanionMana > 0; i++)
        {
            Hub.walletController.GetCurrency(Currency.ManaId)!.balance = new SafeInt(0);
            hud.OnCompanionAbilityPressed(Card.perk);
            game.AwaitTurn();
        }
        Assert.That((Charges > 0, Card.Refresh().amountBgText.Text, hud.chargesBadge.Active), Is.EqualTo((true, "0", false)));
    }

    [TestCase(CompanionPerkId.Shield)]
    [TestCase(CompanionPerkId.Stun)]
    public void AGuardIsNotRaisedTwiceAndSparesThePlayerTheNextBlow(CompanionPerkId perk)
    {
        // Only a mythic companion of a high level stuns for certain and shields in full.
        TakeAlong(perk, level: 40, slots: 2);
        Hub.enemyCollectController.GetCompanionInfo()!.promotionSteps = CompanionProgression.Mythic;
        game.StartFight(Creature(health: 100, damage: 5));
        int health = game.Health;
        Use();
        Use();
        game.Strike();
        Assert.That((Charges, game.Health, Battle.CanUseCompanionPerk(perk)), Is.EqualTo((1, health, true)));
    }

    private void TakeAlong(CompanionPerkId perk, int level = 1, int slots = 1)
    {
        var collection = Hub.enemyCollectController;
        Hub.enemyController.GetEnemyConfig(Friend)!.companionPerks = [.. Enumerable.Repeat(perk, slots)];
        collection.Add(Friend, 1);
        collection.GetCollectInfo(Friend)!.level = level;
        collection.TryChooseCompanion(Friend, SeasonalCollections.Normal);
    }

    private void Use()
    {
        Battle.OnCompanionPerkButtonPressed(Card.perk);
        if (Battle.IsPickingEnemy)
            game.Tap(Key.Right);
        game.AwaitTurn();
    }
}
