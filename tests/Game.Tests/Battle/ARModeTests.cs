namespace Vornhollow.Game.Tests;

public class ARModeTests : GameFixture
{
    private static readonly ArHit floor = new(Vector3.Zero, 2, Guid.NewGuid());

    private ScriptedTracker tracker = null!;

    private ARController AR => Hub.arController;
    private BattleController Battle => game.Battle;
    private BattleControllerHud Hud => Battle.battleControllerHud;

    private string Events
    {
        get
        {
            Hub.analyticsController.Flush();
            return File.ReadAllText(Path.Combine(game.Host.DataFolder, AnalyticsController.FileName));
        }
    }

    [SetUp]
    public void Start()
    {
        Hub.characterController.wasCharacterSetup = true;
        Hub.settingsController.SavePrivacySettings(dataEnabled: true, adsEnabled: false);
        game.Host.Tracker = tracker = new ScriptedTracker { Hit = floor };
    }

    [TestCase(BattleKind.Creature, true, true)]
    [TestCase(BattleKind.Rescue, true, true)]
    [TestCase(BattleKind.SpawnPit, true, true)]
    [TestCase(BattleKind.Creature, false, false)]
    [TestCase(BattleKind.Dungeon, true, false)]
    [TestCase(BattleKind.Cave, true, false)]
    [TestCase(BattleKind.EnemySettlement, true, false)]
    public void TheButtonShowsInOrdinaryFightsOnADeviceThatCan(BattleKind kind, bool isInstalled, bool isShown)
    {
        tracker.IsInstalled = isInstalled;
        var wolf = TestGame.Creature();
        game.StartFight(
            new BattleSetup(kind, game.PointOf(PoiType.Enemy, wolf), [.. Enumerable.Repeat(wolf, BattleSetup.DungeonStages)], 1)
        );
        Assert.That((Hud.arButton.Active, Hud.arPhotoButton.Active), Is.EqualTo((isShown, false)));
    }

    [Test]
    public void TheHoldBeginsAnewOnAnotherPlaneWithoutOneAndTooClose()
    {
        BeginPlacement();
        game.Play(.9);
        tracker.Hit = floor with { PlaneId = Guid.NewGuid() };
        game.Play(.9);
        Assert.That((AR.IsPlacing, AR.spawnedObject!.isShown), Is.EqualTo((true, true)));

        tracker.Hit = floor with { Distance = .49f };
        game.Play(2);
        Assert.That(Hud.arPlacementNode.placementDescriptionLabel.Text, Is.EqualTo(Texts.Get("Hud/ARPlacementTooClose")));
        tracker.Hit = floor with { Distance = .5f };
        game.Play(.9);
        tracker.Hit = null;
        game.Scene.Step();
        Assert.That(AR.spawnedObject.isShown, Is.False);

        tracker.Hit = floor;
        game.Play(.9);
        Assert.That((AR.IsPlacing, Battle.allowedToFight, Hud.controls.Active), Is.EqualTo((true, false, false)));
        game.Play(.2);
        Assert.That((AR.IsPlacing, Battle.allowedToFight, Hud.controls.Active), Is.EqualTo((false, true, true)));
        Assert.That((tracker.DetectsPlanes, Hud.arPhotoButton.Active), Is.EqualTo((false, true)));
        Assert.That(AR.spawnedObject.forward, Is.EqualTo(-Vector3.UnitZ));
    }

    [Test]
    public void NobodyStrikesDuringPlacementAndEscapeGivesTheTurnBack()
    {
        tracker.Hit = null;
        BeginPlacement();
        game.PressField();
        game.Play(.5);
        game.ReleaseField();
        game.Play(2);
        game.Tap(Key.Escape);
        Assert.That(
            Events,
            Does.Contain("ArButtonPressed").And.Contain("ArPlacementCloseButtonPressed").And.Not.Contain("BattleAttackPressed")
        );
        Assert.That((Battle.arModeEnabled, Battle.allowedToFight, game.TopScreen), Is.EqualTo((false, true, (ViewController?)null)));
    }

    [TestCase(10, false, false)]
    [TestCase(-90, false, true)]
    [TestCase(90, true, false)]
    [TestCase(130, true, false)]
    [TestCase(180, true, true)]
    public void ArrowsPointTheWayBack(float degreesToTheRight, bool left, bool right)
    {
        Place();
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degreesToTheRight));
        tracker.Camera = tracker.Camera with { Target = tracker.Camera.Position + new Vector3(sin, -2, cos) };
        game.Scene.Step();
        Assert.That((Hud.leftArrowIcon.Active, Hud.rightArrowIcon.Active), Is.EqualTo((left, right)));
    }

    [Test]
    public void ItsNameStaysBelowTheRunningConditionHoweverNearThePlayerComes()
    {
        Place();
        Hud.ShowCondition(EnemyBufCondition.Weakness);
        var panel = Hud.enemyPanels.Children.OfType<EnemyBattleHud>().Single();
        panel.Point = Arena.CameraPose.Duel.Position + Arena.CameraPose.Duel.Through(across: .6f, up: 1.2f) * 3;
        game.Play(1);
        var name = panel.enemyNameLabel;
        Assert.That(panel.Alpha, Is.EqualTo(1));
        Assert.That(
            name.World.MapRect(name.Rect).Top,
            Is.GreaterThan(Hud.conditionButton.World.MapRect(Hud.conditionButton.Rect).Bottom),
            "its head has left the picture"
        );
    }

    [TestCase(30)]
    [TestCase(60)]
    [TestCase(240)]
    public void TheCreatureTurnsAfterThePlayerAlikeAtEveryFrameRate(int rate)
    {
        Place();
        tracker.Camera = new Camera(new(2, 1, 0), Vector3.Zero);
        for (int frame = 0; frame < rate / 6; frame++)
            game.Loop.Advance(1.0 / rate);
        Assert.That(float.RadiansToDegrees(MathF.Acos(AR.spawnedObject!.forward.X)), Is.EqualTo(38).Within(2));
    }

    [Test]
    public void WalkingOutWithABlowInTheAirGivesNoSecondAttack()
    {
        Place();
        tracker.Camera = new Camera(new(0, 0, -10), Vector3.Zero);
        game.Play(.1);
        Assert.That(Battle.arModeEnabled, "ten metres are still near enough");

        Battle.OnAttackButtonPressed();
        tracker.Camera = new Camera(new(0, 1, -10), Vector3.Zero);
        game.Scene.Step();
        Assert.That((Battle.arModeEnabled, Battle.allowedToFight), Is.EqualTo((false, false)));
        Hud.ToggleARMode();
        Assert.That(Battle.arModeEnabled, Is.False, "it begins only on the player's turn");
        game.AwaitTurn();
        Assert.That(Battle.allowedToFight);
    }

    [Test]
    public void ATrackerWithoutSupportIsExplainedAndTheFightGoesOn()
    {
        tracker.IsSupported = false;
        BeginPlacement();
        game.WaitFor<GeneralDialogVC>();
        Assert.That((Battle.arModeEnabled, Battle.allowedToFight), Is.EqualTo((false, true)));
        Assert.That(Events, Does.Contain("ArModeNotSupportedError"));
    }

    [TestCase("victory", 1)]
    [TestCase("defeat", 0)]
    [TestCase("flight", 0)]
    [TestCase("restart", 0)]
    public void EveryEndLeavesTheRoomAndOnlyAVictoryCounts(string end, int kills)
    {
        Place(end == "defeat" ? TestGame.Creature(health: 100, damage: 1000) : TestGame.Creature(health: .1f));
        if (end == "restart")
            game.Restart();
        else if (end == "flight")
            Battle.Flee();
        else
            game.FinishFight();
        game.Scene.StepUntil(() => !Battle.IsInBattle);

        Assert.That((Battle.arModeEnabled, tracker.Resets), Is.EqualTo((false, 1)));
        Assert.That(
            (Hub.statsController.GetStatAmountInt(StatType.KillsInARMode), Battle.lastBattleWasWonInAR),
            Is.EqualTo((kills, kills > 0))
        );
        Hub.navigationController.PopAllViewController();
        game.StartFight(TestGame.Creature());
        Assert.That((Battle.lastBattleWasWonInAR, Hud.arPlacementNode.Active, Hud.arPhotoButton.Active), Is.EqualTo((false, false, false)));
    }

    [Test]
    public void KeysCarryThePhoneThroughTheSimulatedRoomAndCountNoSteps()
    {
        using var room = new Arena.SimulatedRoom();
        game.Host.Tracker = room;
        BeginPlacement();
        var (start, steps) = (room.Camera.Position, game.Host.Phone.Steps.Write());
        game.Play(3);
        Assert.That(AR.IsPlacing, "nothing is placed before the player points somewhere");

        game.Loop.Handle(new KeyPressed(0, Key.Down, default, IsRepeat: false));
        game.Scene.StepUntil(() => !AR.IsPlacing);
        game.Loop.Handle(new KeyPressed(0, Key.W, default, IsRepeat: false));
        game.Play(1);
        Assert.That(room.Camera.Position.Z - start.Z, Is.EqualTo(MapControls.WalkSpeed).Within(.1));
        Assert.That(game.Host.Phone.Steps.Write(), Is.EqualTo(steps));
    }

    [TestCase(1 / 60f)]
    [TestCase(1 / 12f)]
    public void ADoubleClickOnTheFloorOfTheSimulatedRoomPointsThere(float frame)
    {
        using var room = new Arena.SimulatedRoom();
        game.Host.Tracker = room;
        BeginPlacement();
        var screen = new Vector2(game.Host.ScreenSize.Width, game.Host.ScreenSize.Height);
        float pitch = room.Pose.Pitch + room.GetTurnTo(new Vector2(.5f, .8f)).Y;
        for (int press = 0; press < 2; press++)
        {
            game.Loop.Handle(new PointerPressed(game.Scene.Clock.RealTime, screen * new Vector2(.5f, .8f), PointerButton.Left));
            game.Scene.Step((int)(.2f / frame), frame);
        }
        game.Scene.StepUntil(() => !AR.IsPlacing);
        Assert.That(room.Pose.Pitch, Is.EqualTo(pitch).Within(.1));
    }

    private void BeginPlacement(EnemyConfig? creature = null)
    {
        game.StartFight(creature ?? TestGame.Creature());
        game.Click(Hud.arButton);
    }

    private void Place(EnemyConfig? creature = null)
    {
        BeginPlacement(creature);
        game.Scene.StepUntil(() => AR.mode == ARController.Mode.Spawned);
    }
}
