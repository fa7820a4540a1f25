using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

public class FightTests : GameFixture
{
    private BattleController Battle => game.Battle;
    private BattleControllerHud Hud => Battle.battleControllerHud;

    [Test]
    public void ACreatureIsFoughtFromTheEncounterToTheReward()
    {
        var point = game.PointOf(PoiType.Enemy, Creature());
        game.TakeSword();
        Meet(point);
        game.Click(game.Top<EnemyEncounterStartVC>().startButton);
        game.Scene.StepUntil(() => Battle.allowedToFight);
        game.FinishFight();

        Assert.That(game.TopScreen, Is.InstanceOf<RewardsVC>());
        Assert.That((Hub.mapNode.Active, Hub.battleNode.Active, Hud.Parent), Is.EqualTo((true, false, (Widget?)null)));
        Assert.That(Stat(StatType.BattlesCompleted), Is.EqualTo(1));
        Assert.That(HasCooldown(point));
    }

    [Test]
    public void ADefeatLeavesFiveHealthAndTheCreatureWhereItWas()
    {
        game.StartFight(Creature(health: 100, damage: 100));
        game.FinishFight();

        Assert.That(game.TopScreen, Is.InstanceOf<RewardsVC>());
        Assert.That((game.Health, Stat(StatType.BattlesFailed), Stat(StatType.BattlesCompleted)), Is.EqualTo((5, 1, 0)));
        Assert.That(HasCooldown(Battle.poi!), Is.False);
    }

    [Test]
    public void ATapOnlyShowsTheHintAndADialogGivesTheButtonsBack()
    {
        game.StartFight(Creature());
        game.Strike(holdSeconds: .1);
        Assert.That((Battle.allowedToFight, Hud.attackHint.Active, Hud.closeButton.Enabled), Is.EqualTo((true, true, true)));

        game.PressField();
        game.Play(.1);
        Assert.That(Hud.touch.ToLocal(TestGame.LeftOfField).Length(), Is.LessThan(1), "the ripple is under the finger");
        game.Play(.3);
        Assert.That((Battle.IsAiming, Hud.closeButton.Enabled), Is.EqualTo((true, false)));
        GeneralDialogVC.ShowErrorDialog("", Hub);
        game.Play(.1);
        game.ReleaseField();
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.Play(2);

        Assert.That((Battle.allowedToFight, Battle.IsAiming, Hud.closeButton.Enabled), Is.EqualTo((true, false, true)));
        Assert.That(Battle.currentBattleEnemy.enemyHealthRemaining, Is.EqualTo(45));
    }

    [Test]
    public void ABagFullOfPotionsIsCountedUpTo99()
    {
        foreach (var potion in (ItemId[])[ItemId.SmallPotion, ItemId.MediumPotion, ItemId.LargePotion])
            Hub.inventoryController.Add(potion, int.MaxValue);
        game.StartFight(Creature());
        Assert.That(Hud.healthButtonBadgeText.Text, Is.EqualTo("99"));
    }

    [Test]
    public void ACraftedWeaponHitsATenthHarder()
    {
        game.TakeSword();
        var weapon = Hub.inventoryController.GetItem(ItemId.Tier1OneHandedSword)!;
        weapon.power = 200;

        Assert.That(Blow(isCrafted: true) / Blow(isCrafted: false), Is.EqualTo(1.1).Within(.01));

        float Blow(bool isCrafted)
        {
            weapon.crafted = isCrafted;
            game.StartFight(Creature(health: 100));
            var enemy = Battle.currentBattleEnemy;
            RandomUtil.Seed(1);
            Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
            game.Scene.StepUntil(() => enemy.enemyHealthRemaining < enemy.enemyHealthStart);
            Battle.Flee();
            game.Scene.StepUntil(() => !Battle.IsInBattle && !Hub.hudVC.fadeTransition.transitioning);
            return enemy.enemyHealthStart - enemy.enemyHealthRemaining;
        }
    }

    [Test]
    public void AimingWithTheSpaceBarClosesAnOpenWheel()
    {
        game.StartFight(Creature());
        Hud.OnAbilityWheelPressed();
        game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.Space, default, IsRepeat: false));
        game.Play(.4);

        Assert.That((Battle.IsAiming, Hud.blockingOverlay.Active), Is.EqualTo((true, false)));
    }

    [Test]
    public void EscapeClosesAnOpenWheelAndOnlyThenAsksWhetherToLeave()
    {
        Hub.characterController.wasCharacterSetup = true;
        game.StartFight(Creature());
        Hud.OnAbilityWheelPressed();
        game.Tap(Key.Escape);
        game.Play(1);
        Assert.That((Hud.blockingOverlay.Active, game.TopScreen), Is.EqualTo((false, (ViewController?)null)));

        game.Tap(Key.Escape);
        Assert.That(game.Top<GeneralDialogVC>().headerText.Text, Is.EqualTo(Texts.Get("Hud/BattleDialogLeaveTitle")), "as the door asks");
    }

    [Test]
    public void WhoClosesTheWindowInAFightReadsThatHeGivesItUpUntilItIsOver()
    {
        game.StartFight(Creature());
        game.Loop.Handle(new WindowClosing(0));
        game.Scene.Frame(.02);
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get("Hud/QuitFightDescription")));

        Hub.SwitchToMap();
        game.Play(1);
        Assert.That((game.TopScreen, game.Scene.IsOver), Is.EqualTo(((ViewController?)null, false)));
    }

    [Test]
    public void AWinIsCountedAndPaidInOneFrameAndShownOnTheMap([Values] bool isRaid)
    {
        game.StartFight(
            isRaid
                ? BattleSetup.Raid(game.PointOf(PoiType.EnemySettlement), [Creature()])
                : BattleSetup.At(game.PointOf(PoiType.Enemy, Creature()))
        );
        int coins = game.Coins;
        Battle.FellAllOpponents();
        game.Scene.StepUntil(() => Stat(StatType.BattlesCompleted) == 1);
        Assert.That((game.Coins > coins, game.TopScreen), Is.EqualTo((true, (ViewController?)null)));

        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That(Hub.mapNode.Active);
    }

    [Test]
    public void AnAbsenceOfFiveMinutesStartsTheGameAnewButFirstTheFightIsPaid()
    {
        game.StartFight(Creature());
        var scene = Hub;
        game.StayAway(TimeSpan.FromMinutes(5));
        game.Play(1);
        Assert.That((Hub, Battle.allowedToFight), Is.EqualTo((scene, true)));

        Battle.FellAllOpponents();
        game.FinishFight();
        game.Play(1);
        game.Top<RewardsVC>().OnContinueButtonPressed();
        game.Play(.1);
        Assert.That(Hub, Is.Not.SameAs(scene));
    }

    [Test]
    public void AnOpponentsBarFollowsHisHealthAndOnlyItsNumberIsRoundedUp()
    {
        var panel = ScreenLoader.Load<EnemyBattleHud>();
        panel.Setup(new BattleEnemy(Creature(), 50) { enemyHealthRemaining = 37.2f }, dungeonStage: null, crown: default);
        Assert.That(panel.healthBar.amountLabel.Text, Is.EqualTo("38/50"));
        Assert.That(panel.healthBar.fill.Fill, Is.EqualTo(.744f).Within(.0001f));
    }

    [Test]
    public void FleeingCostsHalfTheHealthAndNothingCountsAfterIt()
    {
        game.StartFight(Creature(health: .01f));
        game.Health = 7;
        game.Click(Hud.closeButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
        Battle.Win();
        Battle.Flee();
        game.Play(3);

        Assert.That(
            (game.Health, Battle.IsInBattle, game.TopScreen, Stat(StatType.BattlesCompleted)),
            Is.EqualTo((4, false, (ViewController?)null, 0))
        );
    }

    [Test]
    public void AFightIsWonOnlyOnce()
    {
        game.StartFight(Creature());
        Battle.Win();
        Battle.Win();
        Battle.Flee();
        game.Play(6);

        Assert.That((Hub.navigationController.GetStackCount(), Stat(StatType.BattlesCompleted), game.Health), Is.EqualTo((1, 1, 40)));
    }

    [Test]
    public void HealthComesBackOnlyAfterTheFight()
    {
        game.StartFight(Creature());
        game.Health = 20;
        game.PassSeconds(60);
        Assert.That(game.Health, Is.EqualTo(20));

        Battle.Flee();
        game.PassSeconds(60);
        Assert.That(game.Health, Is.GreaterThan(10));
    }

    [Test]
    public void TooFewOpponentsAreRefusedBeforeTheFade()
    {
        Hub.SwitchToFightMode(new BattleSetup(BattleKind.Ship, game.PointOf(PoiType.Ship), [Creature()], 1));

        Assert.That(Hub.hudVC.fadeTransition.transitioning, Is.False);
        Assert.That(game.TopScreen, Is.InstanceOf<GeneralDialogVC>());
    }

    [Test]
    public void OfTwoOpponentsTheSideThatIsPressedIsStruckAndEachCountsOnce()
    {
        game.StartFight(new BattleSetup(BattleKind.Ship, game.PointOf(PoiType.Ship), [Creature(.1f), Creature(.1f, id: EnemyId.Crab)], 1));
        game.Strike(right: true);
        Assert.That(Battle.battleEnemies.Select(enemy => enemy.IsDead), Is.EqualTo(new[] { false, true }));

        game.Strike(right: true);
        game.FinishFight();
        Assert.That((Stat(StatType.TimesMeleeWeaponUsed), Stat(StatType.BattlesCompleted)), Is.EqualTo((2, 1)));
    }

    [Test]
    public void AHuntIsWonByWhoWasFoughtEvenIfTheHourHasTurnedSince()
    {
        var wreck = game.PointOf(PoiType.Ship);
        var crew = wreck.GetShipEnemyConfigs();
        game.StartFight(new BattleSetup(BattleKind.Ship, wreck, crew, 1));
        Hub.challengesController.LoadSaveGame(
            new()
            {
                activeChallengeType = (int)ChallengesController.ChallengeType.KillSpecificEnemy,
                activeChallengeTarget = (int)crew[1].id,
                activeChallengeRewardAmount = 3,
                activeChallengeExpireTS = TimeUtil.GetServerUnixTime(Hub) + 2 * TimeUtil.SecondsPerHour,
            }
        );
        game.PassSeconds(TimeUtil.SecondsPerHour);
        Assert.That(wreck.GetShipEnemyConfigs(), Has.None.SameAs(crew[1]), "somebody else is at the wreck by now");
        Battle.FellAllOpponents();
        game.FinishFight();

        Assert.That(Hub.challengesController.activeChallengeCompleted);
    }

    [Test]
    public void TheSpaceBarStrikesWhomTheArrowsChoseWhereverThePointerRests()
    {
        game.StartFight(new BattleSetup(BattleKind.Ship, game.PointOf(PoiType.Ship), [Creature(100, 0), Creature(100, 0)], 1));
        var (left, right) = (Battle.battleEnemies[0], Battle.battleEnemies[1]);
        game.Strike(right: false);
        Assert.That(Battle.MarkedEnemy, Is.Null, "no mark for the pointer");

        game.Tap(Key.Right);
        Assert.That(Battle.MarkedEnemy, Is.SameAs(right));
        Assert.That(StrikeWithSpace(), Is.SameAs(right));
        Assert.That(StrikeWithSpace(), Is.SameAs(right), "the choice outlasts the opponents' turn");
        right.enemyHealthRemaining = 0;
        Assert.That(StrikeWithSpace(), Is.SameAs(left));

        BattleEnemy StrikeWithSpace()
        {
            game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.Space, default, IsRepeat: false));
            game.Scene.StepUntil(() => Battle.IsAiming && Battle.attackStartTime > .4f);
            var target = Battle.currentBattleEnemy;
            game.Loop.Handle(new KeyReleased(game.Scene.Clock.RealTime, Key.Space));
            game.Scene.StepUntil(() => !Battle.IsAiming);
            game.AwaitTurn();
            return target;
        }
    }

    [Test]
    public void EachWorldHasItsOwnCaveDungeonAndArena([Values(BattleKind.Cave, BattleKind.Dungeon, BattleKind.Boss)] BattleKind kind)
    {
        var fight = new BattleSetup(kind, game.PointOf(PoiType.Enemy), [Creature(), Creature()], 1);
        Assert.That(
            BattleGround.GetUsualPlace(BattleGround.KindOf(fight, isUnderworld: false)),
            Is.Not.EqualTo(BattleGround.GetUsualPlace(BattleGround.KindOf(fight, isUnderworld: true)))
        );
    }

    [Test]
    public void ADungeonGoesOnStageByStageEvenWithAlmostNoHealth()
    {
        var point = game.PointOf(PoiType.Dungeon);
        var creatures = point.GetDungeonEnemyConfigs();
        game.StartFight(new BattleSetup(BattleKind.Dungeon, point, creatures, 1));
        for (int stage = 1; stage < BattleSetup.DungeonStages; stage++)
        {
            game.PassSeconds(TimeUtil.SecondsPerHour);
            game.Health = 4;
            Battle.Win();
            game.FinishFight();
            Assert.That((game.Top<EnemyEncounterStartVC>().closeButton.Active, Hub.battleNode.Active), Is.EqualTo((false, true)));
            game.Click(game.Top<EnemyEncounterStartVC>().startButton);
            game.Scene.StepUntil(() => Battle.Fight.dungeonStageIdx == stage);
            Assert.That(Battle.currentBattleEnemy.enemyConfig, Is.SameAs(creatures[stage]), "whatever the point has by now");
        }
        Battle.Win();
        game.FinishFight();

        Assert.That(game.TopScreen, Is.InstanceOf<RewardsVC>());
        Assert.That(Stat(StatType.DungeonsCleared), Is.EqualTo(1));
    }

    [Test]
    public void TheSpawnPitRestsByItsBuildingAndNotByACooldown()
    {
        var point = game.PointOf(PoiType.SettlementSpawnPit);
        point.building = new Building();
        game.TakeSword();
        Meet(encounter => encounter.SetupSpawnPit(point, Creature()));
        game.Click(game.Top<EnemyEncounterStartVC>().startButton);
        game.Scene.StepUntil(() => Battle.allowedToFight);
        game.FinishFight();

        Assert.That(game.TopScreen, Is.InstanceOf<RewardsVC>());
        Assert.That((point.building.lastClaim > 0, HasCooldown(point), Stat(StatType.BattlesCompleted)), Is.EqualTo((true, false, 1)));
    }

    [Test]
    public void APointWithoutACreatureOnlySaysSo()
    {
        Meet(game.PointOf(PoiType.Enemy));
        game.Play(.5);
        game.Click(game.Top<GeneralDialogVC>().yesButton);

        Assert.That(game.TopScreen, Is.Null);
    }

    [Test]
    public void AnAbilitysBlowIsNeverDodgedAndLeavesTheRunOfCriticals(
        [Values(PlayerAttackType.AbilityAttack1, PlayerAttackType.AbilityAttack3)] PlayerAttackType type
    )
    {
        game.StartFight(Creature(health: 100, damage: .1f));
        Battle.criticalCount = 2;
        var enemy = Battle.currentBattleEnemy;
        HashSet<float> damages = [];
        for (int turn = 0; turn < 25; turn++)
        {
            float before = enemy.enemyHealthRemaining;
            Battle.StartPlayerAttack(1.25f, type);
            game.Scene.StepUntil(() => enemy.enemyHealthRemaining < before);
            damages.Add(before - enemy.enemyHealthRemaining);
            game.AwaitTurn();
        }
        Assert.That((damages.Count, Battle.criticalCount), Is.EqualTo((1, 2)));
    }

    [TestCase(5, true, null)]
    [TestCase(4, true, "Hud/BattleLowHealth")]
    [TestCase(5, false, "Map/BattleStartNoWeaponTitle")]
    public void AFightNeedsFiveHealthAndAWeapon(int health, bool isArmed, string? refusal)
    {
        if (isArmed)
            game.TakeSword();
        game.Health = health;
        Meet(game.PointOf(PoiType.Enemy, Creature()));
        game.Click(game.Top<EnemyEncounterStartVC>().startButton);
        game.Play(1);

        Assert.That(Battle.IsInBattle, Is.EqualTo(refusal == null));
        Assert.That((game.TopScreen as GeneralDialogVC)?.headerText.Text, Is.EqualTo(refusal == null ? null : Texts.Get(refusal)));
    }

    [Test]
    public void WhoIsTooWeakIsLedToTheShopAndNoFightOffersWhatDoesNotWork()
    {
        Hub.abilityController.classType = ClassType.Mage;
        Hub.abilityController.GetAbility(AbilityType.Attack1Mage)!.level = new SafeInt(1);
        game.Health = 4;
        Meet(game.PointOf(PoiType.Enemy, Creature()));
        game.Click(game.Top<EnemyEncounterStartVC>().startButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(game.Top<ShopVC>().tabs.Selected, Is.EqualTo((int)ShopSection.Health));

        Hub.navigationController.PopAllViewController();
        game.StartFight(Creature());
        Assert.That((Hud.abilityWheelButtons.Count, Hud.abilitiesButton.Active), Is.EqualTo((1, true)));
    }

    [Test]
    public void APotionHealsWhatIsMissingAndIsKeptAtFullHealth()
    {
        var potion = Hub.inventoryController.Add(ItemId.LargePotion, 2)!;
        game.StartFight(Creature());
        game.Health = 12;
        Hud.OnBattleSceneItemPicked(potion);
        Hud.OnBattleSceneItemPicked(potion);

        Assert.That((game.Health, potion.amount.GetValue(), Battle.allowedToFight), Is.EqualTo((40, 1, true)));
    }

    [Test]
    public void ABlowMayBeginWhereAndAtOnceAfterAPotionWasTaken()
    {
        Hub.inventoryController.Add(ItemId.LargePotion, 1);
        game.StartFight(Creature());
        game.Health = 12;
        game.Click(Hud.healthButton);
        game.Play(1);
        var use = game.Shown<GeneralItemCell>(game.TopScreen!)[0].selectButton;
        var at = use.World.MapPoint(use.Rect.MidX, use.Rect.MidY);
        double time = game.Scene.Clock.RealTime + 100;
        game.Loop.Handle(new PointerPressed(time, new(at.X, at.Y), PointerButton.Left));
        game.Loop.Handle(new PointerReleased(time, new(at.X, at.Y), PointerButton.Left));
        game.Play(.3);
        game.Loop.Handle(new PointerPressed(time + .3, new(at.X, at.Y), PointerButton.Left));
        game.Play(.3);
        Assert.That((game.Health, Battle.IsAiming), Is.EqualTo((40, true)));
    }

    [Test]
    public void ABlowIsPutAwayWhenThePlayerTurnsToAnotherWindow([Values] bool usesSpace)
    {
        game.StartFight(Creature());
        if (usesSpace)
            game.Loop.Handle(new KeyPressed(game.Scene.Clock.RealTime, Key.Space, default, IsRepeat: false));
        else
            game.PressField();
        game.Play(.5);
        Assert.That(Battle.IsAiming);

        // As the system tells it: it lets go of the keys first.
        if (usesSpace)
            game.Loop.Handle(new KeyReleased(game.Scene.Clock.RealTime, Key.Space));
        game.Loop.Handle(new WindowFocusChanged(game.Scene.Clock.RealTime, HasFocus: false));
        game.Scene.Step(20, 1 / 300.0);
        game.Play(3);
        Assert.That((Battle.IsAiming, Battle.allowedToFight, Hud.closeButton.Enabled), Is.EqualTo((false, true, true)));
        Assert.That(Battle.currentBattleEnemy.enemyHealthRemaining, Is.EqualTo(45));
    }

    [Test]
    public void AFightBrokenOffByARestartKeepsItsWoundsAndLeavesNothingOnTheScreen()
    {
        game.StartFight(Creature(health: 100, damage: 4));
        while (game.Health == 40)
            game.Strike();
        int health = game.Health;
        game.Restart();

        Assert.That(game.Health, Is.InRange(health, health + 1), "one comes back in three seconds");
        Assert.That(Battle.IsInBattle, Is.False);
        Assert.That(game.Host.Canvas.Children.OfType<BattleControllerHud>(), Is.Empty);
    }

    private void Meet(POI point) => Meet(encounter => encounter.Setup(point));

    private void Meet(Action<EnemyEncounterStartVC> setUp)
    {
        game.SkipTutorials();
        var encounter = ResourcesUtil.LoadGUI<EnemyEncounterStartVC>(Hub);
        setUp(encounter);
        Hub.navigationController.PresentViewController(encounter);
    }

    private int Stat(StatType type) => Hub.statsController.GetStatAmountInt(type);

    private bool HasCooldown(POI point) => Hub.mapController.activeCooldowns.Exists(cooldown => cooldown.poiId == point.poiId);
}
