using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class WalkingTests : GameFixture
{
    private MapController map = null!;

    [SetUp]
    public void Start()
    {
        map = game.LoadMap();
        Hub.navigationController.PopAllViewController();
        if (Hub.tutorialController.IsVisible())
            Hub.tutorialController.HideDialog();
    }

    [TestCase(Key.W, false, 0, 0, 1.4, AvatarAnimationState.Walk, TestName = "W walks ahead")]
    [TestCase(Key.Left, true, 0, -18, 0, AvatarAnimationState.Run, TestName = "Shift runs")]
    [TestCase(Key.Up, false, 90, 1.4, 0, AvatarAnimationState.Walk, TestName = "Ahead is where the camera looks")]
    public void KeysCarryTheHeroEvenlyAndStepsAreCounted(
        Key key,
        bool runs,
        float yaw,
        double east,
        double north,
        AvatarAnimationState state
    )
    {
        const int seconds = 4;
        var velocity = new Vector3((float)east, 0, (float)north);
        map.orbitCamera.Yaw = float.DegreesToRadians(yaw);
        Hold(
            runs ? [key, Key.Shift] : [key],
            seconds,
            afterFrame: (time, step) =>
            {
                if (time < 2)
                    return;
                Assert.That(map.avatar.animationState, Is.EqualTo(state));
                Assert.That(step / .02, Is.EqualTo(velocity.Length()).Within(5).Percent, "the glide neither stalls nor jumps");
            }
        );
        game.Play(1.2);

        Assert.That(Vector3.Distance(map.avatar.Position, velocity * seconds), Is.LessThan(.05));
        Assert.That(map.avatar.animationState, Is.EqualTo(AvatarAnimationState.Idle));
        Hub.stepsController.RefreshStepsData();
        Assert.That(Hub.stepsController.stepsToday, Is.EqualTo(velocity.Length() * seconds / .75).Within(1));
        Assert.That(Hub.statsController.GetStatAmountInt(StatType.DistanceWalked), Is.EqualTo(velocity.Length() * seconds).Within(2));
    }

    [Test]
    public void TheSlowestCompanionKeepsUpWithTheFastestMount()
    {
        Hub.horseController.Adopt(Hub.horseController.horseConfigs.MaxBy(mount => mount.movementBonus)!);
        Hub.enemyCollectController.companionEnemyConfigId = Hub.enemyController.enemyConfigs.MinBy(species => species.moveSpeed)!.id;
        map.UpdateCompanionModel();
        Hold([Key.W, Key.Shift], seconds: 20, afterFrame: (_, _) => map.ComposePicture());
        Assert.That(Vector3.Distance(map.mapCompanion!.Actor!.Place, map.avatar.Position), Is.LessThan(45));
    }

    [Test]
    public void BesideAWalkingHeroTheCompanionWalksAsSteadily()
    {
        Hub.enemyCollectController.companionEnemyConfigId = Hub.enemyController.enemyConfigs[0].id;
        map.UpdateCompanionModel();
        Hold(
            [Key.W],
            seconds: 8,
            afterFrame: (time, _) =>
            {
                map.ComposePicture();
                Assert.That(time < 1 || map.mapCompanion!.Actor!.Motion != Figures.Motion.Idle);
            }
        );
    }

    [TestCase(false, TestName = "A few steps do not take the keys away before one has read how to run")]
    [TestCase(true, TestName = "Who has run needs no more help with the keys")]
    public void TheKeysAreShownUntilTheyAreKnown(bool runs)
    {
        var overlay = Hub.hudVC.mapNode.Children.OfType<MapOverlay>().Single();
        game.Play(.5);
        Assert.That(overlay.helpPanel.Active);
        Hold(runs ? [Key.W, Key.Shift] : [Key.W], 4);
        Assert.That((overlay.helpPanel.Active, overlay.helpButton.Active), Is.EqualTo((!runs, runs)));
    }

    [Test]
    public void ARoughLocationCountsWalksAndRunsWholeAndAJumpNotAtAll()
    {
        Hub.settingsController.sensorsLowMode = true;
        Hub.settingsController.UpdateSensorsMode();
        game.Play(3.5);
        Hold([Key.W], 37);
        Assert.That(Walked(), Is.EqualTo(50));
        Hold([Key.W, Key.Shift], 6);
        Assert.That(Walked(), Is.EqualTo(50 + 6 * MapControls.RunSpeed).Within(25));

        int before = Walked();
        game.Play(2);
        Hub.locationManager.JumpTo(new(TestGame.Meadow.latitude, TestGame.Meadow.longitude));
        Assert.That(Walked(), Is.EqualTo(before));

        int Walked() => Hub.statsController.GetStatAmountInt(StatType.DistanceWalked);
    }

    [Test]
    public void NobodyWalksBehindAScreenOrAtTheFarEndOfAPortal()
    {
        var dialog = GeneralDialogVC.Tell(Hub, "", "", button: "");
        Hold([Key.W], 1);
        dialog.Close();
        Hub.locationManager.useLocationServices = false;
        Hold([Key.W], 1);
        Assert.That(game.Host.Phone.LastFix, Is.EqualTo((TestGame.Meadow.latitude, TestGame.Meadow.longitude)));
    }

    [Test]
    public void HoldingTheMouseOnOpenLandLeadsTheHeroThere()
    {
        var goal = new Vector3(25, 0, 25);
        game.Loop.Handle(new PointerPressed(0, map.orbitCamera.ToScreen(goal)!.Value, PointerButton.Left));
        game.Play(2);
        Assert.That(map.avatar.Position.Length(), Is.GreaterThan(10));
        Assert.That(map.avatar.Heading % 360, Is.EqualTo(45).Within(10));
    }

    [Test]
    public void WhoTurnsToAnotherWindowLetsGoOfTheMouse([Values] bool leads)
    {
        var tower = new RegionTowerMapModel(default) { towerInfo = new() { id = "1-1" } };
        map.Picture.AllowTap(tower, default, radius: 8, height: 20);
        var at = map.orbitCamera.ToScreen(leads ? new(25, 0, 25) : new(0, 6, 0))!.Value;
        game.Loop.Handle(new PointerPressed(0, at, PointerButton.Left));
        game.Play(2);
        var place = map.avatar.Position;
        game.Loop.Handle(new WindowFocusChanged(0, HasFocus: false));
        game.Play(1); // the figure catches up with where the phone already is
        var end = game.Host.Phone.LastFix;
        game.Play(5);
        Assert.That(place.Length() > 10, Is.EqualTo(leads));
        Assert.That((game.Host.Phone.LastFix, game.TopScreen), Is.EqualTo((end, (ViewController?)null)));
    }

    [Test]
    public void ARightDragTurnsTheViewAcrossAButtonAsOverOpenLand()
    {
        var button = Hub.hudVC.inventoryButton;
        var middle = button.World.MapPoint(button.Rect.MidX, button.Rect.MidY);
        Assert.That(Drag(over: middle.Y), Is.EqualTo(Drag(over: middle.Y - 200)).Within(1e-4));

        float[] Drag(float over)
        {
            float before = map.orbitCamera.Yaw;
            var at = new Vector2(middle.X - 60, middle.Y - 200);
            game.Loop.Handle(new PointerMoved(0, at));
            game.Loop.Handle(new PointerPressed(0, at, PointerButton.Right));
            at.Y = over;
            float[] turned = new float[12];
            for (int i = 0; i < turned.Length; i++)
            {
                game.Loop.Handle(new PointerMoved(0, at += new Vector2(10, 0)));
                game.Scene.Step();
                turned[i] = map.orbitCamera.Yaw - before;
            }
            game.Loop.Handle(new PointerReleased(0, at, PointerButton.Right));
            game.Play(2);
            return turned;
        }
    }

    [TestCase(0, 1.0, false, true, TestName = "A slow click on something is a tap")]
    [TestCase(4, 0.04, false, true, TestName = "A pointer that creeps still taps")]
    [TestCase(6, 0.04, false, false, TestName = "A pointer that jumps drags")]
    [TestCase(0, 0.04, true, false, TestName = "A press that ends on the interface is no tap")]
    public void TapsReachWhatIsDrawn(float pixelsPerStep, double seconds, bool endsOnInterface, bool isTap)
    {
        map.Picture.AllowTap(new RegionTowerMapModel(default) { towerInfo = new() { id = "1-1" } }, default, radius: 8, height: 20);
        var at = map.orbitCamera.ToScreen(new(0, 6, 0))!.Value;
        game.Loop.Handle(new PointerPressed(0, at, PointerButton.Left));
        for (double time = 0; time < seconds; time += .02)
        {
            game.Scene.Step();
            game.Loop.Handle(new PointerMoved(0, at += new Vector2(pixelsPerStep, 0)));
        }
        if (endsOnInterface)
            game.Host.Canvas.Add(
                new Widget
                {
                    AnchorMin = default,
                    AnchorMax = Vector2.One,
                    BlocksPointer = true,
                }
            );
        game.Scene.Step();
        game.Loop.Handle(new PointerReleased(0, at, PointerButton.Left));
        game.Scene.Step();
        Assert.That(game.TopScreen is RegionTowerVC, Is.EqualTo(isTap));
    }

    [Test]
    public void TheBackKeyClosesWhatMayBeClosedAndElseAsksBeforeLeaving()
    {
        StartPlaceVC.AskToMove(Hub);
        Back();
        Assert.That(game.TopScreen, Is.Null);

        StartPlaceVC.Ask(Hub, () => { });
        Back();
        Back();
        Assert.That(Hub.navigationController.GetStackCount(), Is.EqualTo(2));

        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Back();
        Assert.That(game.Scene.IsOver, Is.False);
        game.Top<GeneralDialogVC>().OnNoPressed();
        game.Scene.Frame(.02);
        Assert.That(game.Scene.IsOver);

        void Back()
        {
            game.Scene.Press(Key.Escape);
            game.Scene.Step(2);
        }
    }

    [Test]
    public void TheBackKeyTakesARewardAndGoesOnToTheNewLevel()
    {
        var bundle = Bundle.Of(BundleEntry.OfExperience(100), BundleEntry.Of(ObjectType.ITEM, (int)ItemId.Gears, 2));
        var reward = RewardsVC.Present(Hub, bundle, "");
        game.Scene.Press(Key.Escape);
        game.Scene.Step(2);
        Assert.That(game.Top<RewardsVC>(), Is.Not.SameAs(reward));
        Assert.That(Hub.inventoryController.GetAmountIncludingNonStackables(ItemId.Gears), Is.EqualTo(2));
    }

    [Test]
    public void FarFromItsOriginTheMapIsLaidOutAnew()
    {
        var before = Hub;
        game.GoTo(new Vector3(0, 0, 16_000));
        Assert.That(Hub, Is.Not.SameAs(before));
    }

    [Test]
    public void ATypedPlaceMustExistAndBringsThePlayerIntoATownNearIt()
    {
        game.Host.Tiles = new BuiltInWorld(7);
        bool isGranted = false;
        StartPlaceVC.Ask(Hub, () => isGranted = true);
        var screen = game.Top<StartPlaceVC>();
        screen.placeField.Focus();
        screen.placeField.Insert("91, 13");
        Assert.That(screen.startButton.Enabled, Is.False);
        foreach (char _ in "91, 13")
            game.Tap(Key.Backspace);
        screen.placeField.EndTyping();
        Assert.That(screen.startButton.Enabled, "The empty field shows the town again");

        screen.placeField.Insert("-33,9 18,4");
        Hub.locationManager.useLocationServices = false;
        game.Play(.2);
        game.Tap(Key.Enter);
        var (latitude, longitude) = new SimulatedPhone(game.Host.Store).LastFix;
        Assert.That(isGranted);
        Assert.That(double.Hypot(latitude + 33.9, longitude - 18.4), Is.InRange(1e-5, .1));
    }

    /// <param name="afterFrame">Hears the seconds so far and how far the hero has moved in the frame.</param>
    private void Hold(Key[] keys, double seconds, Action<double, float>? afterFrame = null)
    {
        foreach (var key in keys)
            game.Loop.Handle(new KeyPressed(0, key, default, IsRepeat: false));
        for (int frame = 0; frame < seconds * 50; frame++)
        {
            var before = map.avatar.Position;
            game.Scene.Step();
            afterFrame?.Invoke(frame / 50.0, Vector3.Distance(before, map.avatar.Position));
        }
        foreach (var key in keys)
            game.Loop.Handle(new KeyReleased(0, key));
    }
}
