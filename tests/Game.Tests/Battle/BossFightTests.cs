using static Vornhollow.Game.AbilityType;
using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

public class BossFightTests : GameFixture
{
    private BattleController Battle => game.Battle;
    private BossBattleState Round => Battle.bossBattleState!;
    private BattleEnemy Boss => Battle.currentBattleEnemy;

    [Test]
    public void TheBossGrowsWithThePartyAndNobodyCountsForLessThanHalfItsStrongest()
    {
        var boss = Creature();
        Hub.configController.bossFightEnemyHealthMultiplier = .5f;
        int HealthAt(int level) => Hub.enemyController.GetEnemyHealth(boss, level);
        Assert.That(
            BossBattleState.GetBossHealth(Hub, boss, [Bot(41), Bot(30), Bot(5)]),
            Is.EqualTo((HealthAt(41) + HealthAt(30) + 2 * HealthAt(20)) / 2)
        );
    }

    [Test]
    public void ARoundEndsWhenAllHaveActedOrAfterTenSeconds()
    {
        StartFight(Bot(1), Bot(1));
        StrikeOnce();
        Assert.That((Round.currentBossFightRound, Battle.allowedToFight), Is.EqualTo((0, false)), "he acts once");
        Assert.That(SecondsUntil(() => Round.currentBossFightRound == 1), Is.LessThan(4));
        Assert.That(SecondsUntil(() => Round.currentBossFightRound == 2), Is.EqualTo(13).Within(.2));
    }

    [Test]
    public void ALateBlowCountsForTheRoundInWhichItBegan()
    {
        StartFight();
        game.Scene.StepUntil(() => Round.currentBossFightRoundTimer < .1f);
        Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
        game.Scene.StepUntil(() => Round.currentBossFightRound == 1);
        Assert.That(Boss.enemyHealthRemaining, Is.LessThan(Boss.enemyHealthStart));
        game.AwaitTurn();
        Assert.That((Round.currentBossFightRound, Round.currentBossFightPlayerRoundReady), Is.EqualTo((1, false)));
    }

    [Test]
    public void TheRoundsRunOnUnderTheListWhichGivesNoTurnBackAndThePickerCloses()
    {
        StartFight(Bot(1));
        game.Health = 20;
        Battle.battleControllerHud.OnRestoreHealthButtonPressed();
        Assert.That(game.TopScreen, Is.InstanceOf<QuickItemPickVC>());
        game.Scene.StepUntil(() => Round.currentBossFightRound == 1);
        Assert.That(game.TopScreen, Is.Null);

        Battle.battleControllerHud.OnPlayersButtonPressed();
        game.Top<BattlePartyVC>().OnCloseButtonPressed();
        Assert.That(Battle.allowedToFight, Is.False);
        Battle.battleControllerHud.OnPlayersButtonPressed();
        game.Scene.StepUntil(() => game.Health < 20);
    }

    [Test]
    public void ThePartyWaitsWhileThePlayerReadsAHint()
    {
        StartFight(Bot(1));
        Hub.tutorialController.ShowDialog(TutorialId.BattleLowHealth);
        game.Play(BossBattleState.RoundSeconds + 1);
        Assert.That(Round.currentBossFightRoundTimer, Is.EqualTo(BossBattleState.RoundSeconds).Within(.5));
        Hub.tutorialController.HideDialog();
        game.Scene.StepUntil(() => Round.currentBossFightRound == 1);
    }

    [TestCase("aims")]
    [TestCase("asks to leave")]
    [TestCase("reads the list")]
    [TestCase("has just fallen")]
    public void ABotEndsTheFightOnceWhileThePlayer(string doing)
    {
        StartFight(Bot(1));
        if (doing == "aims")
        {
            game.PressField();
            game.Scene.StepUntil(() => Battle.IsAiming);
        }
        else if (doing == "asks to leave")
            Battle.battleControllerHud.OnCloseButtonPressed();
        else if (doing == "reads the list")
            Battle.battleControllerHud.OnPlayersButtonPressed();
        else
        {
            game.Health = 1;
            game.Scene.StepUntil(() => Round.currentBossFightRound == 1);
            while (game.Health > 0)
            {
                int round = Round.currentBossFightRound;
                game.Scene.StepUntil(() => game.Health == 0 || Round.currentBossFightRound > round);
            }
        }
        Battle.OnBotStrikes(Round.botConfigs[0], Boss.enemyHealthStart);
        Battle.OnBotStrikes(Round.botConfigs[0], Boss.enemyHealthStart);
        game.Scene.StepUntil(() => Battle.HasEnded);
        Assert.That((game.TopScreen, Battle.IsAiming), Is.EqualTo(((ViewController?)null, false)));
        game.Scene.Step();
        Assert.That(game.Health, Is.GreaterThanOrEqualTo(BattleController.LeastHealth));

        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        game.Scene.Step(frames: 300);
        var counts = new[] { StatType.KillsInBossFightMode, StatType.BattlesCompleted, StatType.BattlesFailed }.Select(
            Hub.statsController.GetStatAmountInt
        );
        Assert.That(counts, Is.EqualTo(new[] { 1, 1, 0 }));
        Assert.That(Hub.navigationController.GetStackCount(), Is.EqualTo(1));
    }

    [Test]
    public void WhoFallsWhileHeIsAskedWhetherToLeaveHasLost()
    {
        StartFight();
        game.Health = 1;
        Battle.battleControllerHud.OnCloseButtonPressed();
        game.Scene.StepUntil(() => game.Health == 0);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(Battle.HasEnded);
        game.Scene.StepUntil(() => Hub.statsController.GetStatAmountInt(StatType.BattlesFailed) == 1);
        Assert.That(game.Health, Is.GreaterThanOrEqualTo(BattleController.LeastHealth));
    }

    [Test]
    public void ThePlayersBonusTakesHisRoundAndLastsForTwoBlowsOfTheBoss()
    {
        game.Learn(ClassType.Warrior, 2);
        StartFight();
        game.UseAbility(GroupShield);
        Assert.That((Round.currentBossFightRound, Round.GetAvailablePartyBonusItem(GroupShield)), Is.EqualTo((1, true)));
        Assert.That(
            Battle.battleControllerHud.partyBonusButtons.Select(button => button.Active),
            Is.EqualTo(new[] { false, false, false, true })
        );
        game.Strike();
        Assert.That(Round.GetAvailablePartyBonusItem(GroupShield), Is.False);
    }

    [Test]
    public void ABattleCryStrengthensTheNextBlowByOneToThreeLevels()
    {
        StartFight();
        float plain = Damage();
        Round.UsePartyBonusItem(GroupDamage, 5);
        Assert.That(Damage() / plain, Is.InRange(1.1f, 1.5f));

        float Damage()
        {
            game.AwaitTurn();
            float before = Boss.enemyHealthRemaining;
            Battle.StartPlayerAttack(10, PlayerAttackType.AbilityAttack1);
            game.Scene.StepUntil(() => Boss.enemyHealthRemaining < before);
            return before - Boss.enemyHealthRemaining;
        }
    }

    [Test]
    public void AMageHealsTheOthersAndRestoresMoreManaThanHePays()
    {
        game.Learn(ClassType.Mage, 1);
        // Without it he can't have learnt the other.
        Hub.abilityController.GetAbility(ExtraMana)!.level = new SafeInt(1);
        Hub.walletController.FillHealthAndMana();
        StartFight(Bot(1));
        int full = game.Mana;
        game.Mana = 20;
        game.UseAbility(GroupMana);
        Assert.That(game.Mana, Is.EqualTo(20 - 5 + (int)MathF.Round(.11f * full)).And.GreaterThan(20));

        (Round.botConfigs[0].Health, game.Health) = (50, 20);
        Round.UsePartyBonusItem(GroupHeal, 2);
        Assert.That((Round.botConfigs[0].Health, game.Health), Is.EqualTo((57, 20)));
    }

    [Test]
    public void ABotsBonusIsUsedUpByThePlayerAndItsHealingShowsAtOnce()
    {
        Hub.configController.bossFightEnemyDamageMultiplier = 0;
        StartFight([.. Enumerable.Range(0, 400).Select(i => Bot(0, i % 2 == 0 ? ClassType.Warrior : ClassType.Mage))]);
        game.Health = 20;
        game.Scene.StepUntil(() => game.Health > 20);
        Assert.That(Battle.battleControllerHud.healthBar.amountLabel.Text, Does.StartWith($"{game.Health}/"));
        game.Scene.StepUntil(() => Round.currentBossFightBotsRoundReady);
        Assert.That(
            (Round.GetAvailablePartyBonusItem(GroupDamage), Round.GetAvailablePartyBonusItem(GroupDodge)),
            Is.EqualTo((true, false))
        );
        StrikeOnce();
        Assert.That(Round.GetAvailablePartyBonusItem(GroupDamage), Is.False);
    }

    [Test]
    public void AShieldThePlayerHasNotLearntStillSparesTheBotsAndOnlyTheBadlyHurtFall()
    {
        var state = new BossBattleState(Hub, [.. Enumerable.Range(0, 500).Select(_ => Bot(5))]);
        state.UsePartyBonusItem(GroupShield, 1);
        state.DamageBots();
        Assert.That(state.botConfigs.Min(bot => bot.Health), Is.EqualTo(100 - 22), "a tenth off 24");

        state.botConfigs.ForEach(bot => bot.Health = 2);
        state.DamageBots();
        Assert.That(state.botConfigs.Count(bot => bot.IsDead), Is.InRange(25, 75));
        Assert.That(state.botConfigs.Select(bot => bot.Health == 0 == bot.IsDead), Is.All.True);
    }

    [Test]
    public void TheLobbyGathersSevenArmedBotsAndStopsWhenItIsLeft()
    {
        var left = OpenLobby();
        left.OnCloseButtonPressed();
        var lobby = OpenLobby();
        game.Scene.StepUntil(() => lobby.startBattleButton.Active);
        game.Scene.Step(frames: 200);
        Assert.That((left.Fight.botConfigs.Count, lobby.Fight.botConfigs.Count), Is.EqualTo((0, 7)));
        Assert.That(lobby.Fight.botConfigs.Select(bot => bot.GetGear().MainHand), Is.All.Not.Null);

        BossBattleLobbyVC OpenLobby() =>
            Hub.navigationController.Present<BossBattleLobbyVC>(screen => screen.Setup(game.PointOf(PoiType.BossBattle)));
    }

    private void StartFight(params BotRecord[] party) =>
        game.StartFight(BattleSetup.Boss(game.PointOf(PoiType.BossBattle), Creature(health: 1000), [.. party]));

    private void StrikeOnce()
    {
        float before = Boss.enemyHealthRemaining;
        Battle.StartPlayerAttack(.5f, PlayerAttackType.Regular);
        game.Scene.StepUntil(() => Boss.enemyHealthRemaining < before);
    }

    private double SecondsUntil(Func<bool> isTrue)
    {
        double start = game.Scene.Clock.GameTime;
        game.Scene.StepUntil(isTrue);
        return game.Scene.Clock.GameTime - start;
    }
}
