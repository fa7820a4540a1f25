using static Vornhollow.Game.AbilityType;
using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

public class AbilityFightTests : GameFixture
{
    private BattleController Battle => game.Battle;
    private IEnumerable<float> Losses => Battle.battleEnemies.Select(enemy => enemy.enemyHealthStart - enemy.enemyHealthRemaining);

    /// <summary>The plain damage of the hero's sword.</summary>
    private float Power => Battle.equipedWeapons.GetPower(0, Battle.currentBattleEnemy.enemyConfig!.vulnerability);

    [SetUp]
    public void Start()
    {
        game.Learn(ClassType.Warrior, level: 2);
        game.Mana = 30;
    }

    [TestCase(Attack1Warrior, 8, 1.5f, 1.5f)]
    [TestCase(Attack2Warrior, 15, 1.25f, 1.25f)]
    [TestCase(Attack3Warrior, 19, 1.2f, 2.1f)]
    public void AnAttackCostsItsManaHurtsByItsLevelAndRests(AbilityType type, int mana, float least, float most)
    {
        game.StartFight(Creature(10));
        game.UseAbility(type);
        Assert.That(Losses.Single(), Is.InRange(MathF.Round(Power * least), MathF.Round(Power * most)));
        Assert.That((30 - game.Mana, UsesCounted), Is.EqualTo((mana, 1)));

        game.Mana = 30;
        int turns = 0;
        for (; !Battle.CanUseAbility(Hub.abilityController.GetAbility(type)!); turns++)
            game.Strike();
        Assert.That(turns, Is.EqualTo(Hub.abilityController.GetAbility(type)!.cooldownTurns));
    }

    [Test]
    public void APressOutOfTurnWithoutManaOrTooSoonDoesNothing()
    {
        game.StartFight(Creature(10));
        Battle.OnAbilityButtonPressed(Attack1Warrior);
        Battle.OnAbilityButtonPressed(Attack2Warrior);
        game.AwaitTurn();
        game.UseAbility(Attack1Warrior);
        game.UseAbility(GroupDamage);
        game.Mana = 14;
        game.UseAbility(Attack2Warrior);
        Assert.That((UsesCounted, game.Mana), Is.EqualTo((1, 14)));
    }

    [TestCase(0, 0, 0, TestName = "A heal at full health is refused, costs nothing and rests")]
    [TestCase(5, 5, 13, TestName = "A heal fills no more than the bar")]
    [TestCase(30, 24, 13, TestName = "A heal gives its amount and leaves the turn")]
    public void Healing(int missing, int healed, int mana)
    {
        game.StartFight(Creature(10));
        int before = game.Health = Hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance - missing;
        Battle.OnAbilityButtonPressed(Heal);
        Assert.That((game.Health - before, 30 - game.Mana, game.TopScreen is GeneralDialogVC), Is.EqualTo((healed, mana, missing == 0)));
        Assert.That((Battle.allowedToFight, Battle.CanUseAbility(Hub.abilityController.GetAbility(Heal)!)), Is.EqualTo((true, false)));
    }

    [TestCase(Key.Left, 0)]
    [TestCase(Key.Right, 1)]
    public void AgainstTwoAnAttackWaitsUnpaidUntilOneIsPicked(Key key, int picked)
    {
        StartWreck(10, 10);
        Battle.OnAbilityButtonPressed(Attack1Warrior);
        game.PressField();
        game.Play(8);
        game.ReleaseField();
        Assert.That((Battle.IsPickingEnemy, Battle.IsAiming, game.Mana), Is.EqualTo((true, false, 30)));

        game.Tap(key);
        game.AwaitTurn();
        Assert.That(Losses.Select(loss => loss > 0), Is.EqualTo([picked == 0, picked == 1]));
    }

    [Test]
    public void WeaknessSparesOnlyTheFirstAndTheLastOneStandingNeedsNoPick()
    {
        StartWreck(10, .1f);
        Battle.SetEnemyBufCondition(EnemyBufCondition.Weakness);
        game.UseAbility(Attack2Warrior);
        Assert.That((Losses.First(), Battle.battleEnemies[1].WasTracked), Is.EqualTo((MathF.Round(Power * 1.25f / 4), true)));

        game.UseAbility(Attack1Warrior);
        Assert.That(UsesCounted, Is.EqualTo(2));
    }

    [Test]
    public void AnAreaAttackThatFellsBothCountsTwoKillsOneWreckAndOneReward()
    {
        var kills = new MonthlyChallenge
        {
            type = MonthlyChallengeType.KillEnemies,
            amountRequired = 99,
            state = MonthlyChallengeState.Active,
        };
        var wrecks = new MonthlyChallenge
        {
            type = MonthlyChallengeType.ClearShips,
            amountRequired = 99,
            state = MonthlyChallengeState.Active,
        };
        Hub.monthlyChallengesController.activeChallenges = [kills, wrecks];
        StartWreck(.1f, .1f);
        game.UseAbility(Attack2Warrior);
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        game.Play(3);
        Assert.That((kills.amount.GetValue(), wrecks.amount.GetValue(), Hub.navigationController.GetStackCount()), Is.EqualTo((2, 1, 1)));
    }

    [TestCase(ItemPerkType.ExtraDamage, Attack2Warrior, 25)]
    [TestCase(ItemPerkType.ExtraFireDamage, Attack2Warrior, 15)]
    [TestCase(ItemPerkType.ExtraDamage, Attack1Warrior, 18)]
    public void AgainstAHeroOnlyTheAreaAttackCountsAPerkAndOnlyAPlainOne(ItemPerkType perk, AbilityType type, int damage)
    {
        game.StartFight(BattleSetup.Duel(game.PointOf(PoiType.EnemyPVP), game.Opponent(level: 5)));
        Battle.equipedWeapons = new BattleWeapons(new BattleWeapon(ItemType.Sword, Damage: 12, perk, PerkDelta: 8));
        Battle.OnAbilityButtonPressed(type);
        game.Scene.StepUntil(() => Losses.Single() > 0);
        Assert.That(Losses.Single(), Is.EqualTo(damage));
    }

    private int UsesCounted => Hub.statsController.GetStatAmountInt(StatType.AbilitiesUsed);

    private void StartWreck(float left, float right) =>
        game.StartFight(
            new BattleSetup(BattleKind.Ship, game.PointOf(PoiType.Ship), [Creature(left), Creature(right, id: EnemyId.Crab)], 1)
        );
}
