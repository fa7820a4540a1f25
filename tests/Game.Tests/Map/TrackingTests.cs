using static Vornhollow.Game.CreatureTrackingState;

namespace Vornhollow.Game.Tests;

public class TrackingTests : GameFixture
{
    private const EnemyId Wolf = EnemyId.ForestWolf;

    private CreatureTrackingController Tracker => Hub.walletController.Tracking!;
    private CreatureTrackingHud Widget => Hub.hudVC.creatureTrackingHud;
    private CreatureTrackingVC Screen => game.Top<CreatureTrackingVC>();

    private int Balance
    {
        get => Tracker.Balance;
        set => Hub.walletController.GetCurrency(Currency.TrackingTimeId)!.balance = new SafeInt(value);
    }

    [SetUp]
    public void Start()
    {
        game.SkipTutorials();
        game.LoadEmptyMap();
        Balance = 300;
    }

    [TearDown]
    public void End() => GameController.loadMode = GameController.LoadMode.Default;

    [Test]
    public void TheArrowLeadsToTheNearestOfTheAppearanceAndOnToTheNextAfterItsFight()
    {
        PutWolf(5, poiId: 1).enemyVariant = SeasonalCollections.Shiny;
        var (far, near) = (PutWolf(-90, poiId: 2), PutWolf(20, poiId: 3));
        Tracker.Start(Wolf, SeasonalCollections.Normal);
        game.Play(.1);
        Assert.That((Tracker.Target, Widget.distanceLabel.Text, Widget.arrowOrbit.Rotation), Is.EqualTo((near, "20m", -90f)));

        game.StartFight(new BattleSetup(BattleKind.Creature, near, [TestGame.Creature(health: .1f)], 1));
        int charged = Tracker.Session.chargedSeconds;
        game.FinishFight();
        game.Play(5);
        Assert.That(
            (Tracker.State, Tracker.Session.chargedSeconds),
            Is.EqualTo((Paused, charged)),
            "neither the fight nor its reward costs"
        );

        Hub.navigationController.PopAllViewController();
        game.Play(.1);
        Assert.That((Tracker.Target, Widget.arrowOrbit.Rotation), Is.EqualTo((far, 90f)));
    }

    [Test]
    public void TheFirstTickOnlyArmsTheClockAndALongOneCountsHalfASecond()
    {
        Follow();
        var paid = new[] { .6f, .6f, .6f, float.NaN, -3, 9, .6f }.Select(seconds =>
        {
            Tracker.Tick(seconds, foreground: true);
            return 300 - Balance;
        });
        Assert.That(paid.ToList(), Is.EqualTo([0, 0, 1, 1, 1, 1, 2]));
    }

    [TestCase(false, 300, 10.5, 300, TestName = "Stopping before anything was found costs nothing")]
    [TestCase(true, 300, 10.5, 240, TestName = "Stopping soon after costs a minute in all")]
    [TestCase(true, 300, 70.5, 230, TestName = "Stopping after the first minute costs nothing more")]
    [TestCase(true, 25, 10.5, 0, TestName = "The minimum takes no more than is there")]
    public void Stopping(bool isFound, int balance, double seconds, int left)
    {
        Balance = balance;
        if (isFound)
            PutWolf();
        Tracker.Start(Wolf, SeasonalCollections.Normal);
        game.Play(seconds);
        Assert.That((Tracker.State, Widget.questionMark.Active), Is.EqualTo((isFound ? Tracking : Searching, !isFound)));
        Tracker.Stop();
        Assert.That((Balance, Tracker.State), Is.EqualTo((left, Stopped)));
    }

    [TestCase("a menu", 3)]
    [TestCase("no focus", 0)]
    [TestCase("a settlement", 0)]
    [TestCase("a fade", 0)]
    [TestCase("a video", 0)]
    public void TheClockRunsOnlyOnTheMap(string cover, int paid)
    {
        if (cover == "a video")
        {
            game.Scene.StepUntil(() => game.Videos.IsReady);
            Hub.adController.ShowRewardBasedVideo();
        }
        Follow();
        if (cover == "a menu")
            Hub.navigationController.Present<InventoryVC>();
        if (cover == "no focus")
            game.Loop.Handle(new WindowFocusChanged(game.Scene.Clock.RealTime, HasFocus: false));
        if (cover == "a settlement")
            GameController.loadMode = GameController.LoadMode.Settlement;
        if (cover == "a fade")
            Hub.hudVC.StartFade(null, isReady: () => false);
        game.Play(3.5);
        Assert.That((300 - Balance, Tracker.State), Is.EqualTo((paid, paid > 0 ? Tracking : Paused)));
    }

    [Test]
    public void ASpeciesOfTheOtherWorldShowsThePortalAndCostsNothing()
    {
        Tracker.Start(
            Hub.enemyController.enemyConfigs.First(creature => creature.theme == MapTheme.Underworld).id,
            SeasonalCollections.Normal
        );
        game.Play(2);
        Assert.That((Tracker.State, Widget.portal.Active, Widget.questionMark.Active, Balance), Is.EqualTo((OtherWorld, true, false, 300)));
    }

    [Test]
    public void ASessionGoesOnAfterARestartWithoutTheMinimum()
    {
        Follow();
        game.Play(3.5);
        game.Restart();
        Assert.That(
            (Tracker.State, Tracker.Species?.id, Balance, Tracker.Session.usefulSeconds > 3.4),
            Is.EqualTo((Paused, Wolf, 297, true))
        );
        Assert.That(Tracker.Progress, Is.EqualTo(296.5f / 300).Within(.001));
    }

    [TestCase(EnemyId.None, SeasonalCollections.Normal, 300, TestName = "No session starts without a species")]
    [TestCase(Wolf, SeasonalCollections.Christmas, 300, TestName = "No session starts for an appearance out of season")]
    [TestCase(Wolf, SeasonalCollections.Normal, 0, TestName = "No session starts without time")]
    public void Refused(EnemyId species, int appearance, int balance)
    {
        Balance = balance;
        Assert.That((Tracker.Start(species, appearance), Tracker.Enabled), Is.EqualTo((false, false)));
    }

    [Test]
    public void APlaceHoldsWhomItsFightWouldBringInEveryHour()
    {
        var dungeon = game.PutPoint(PoiType.Dungeon);
        for (int hour = 0; hour < 12; hour++, game.PassSeconds(TimeUtil.SecondsPerHour))
            Assert.That(
                Hub.enemyController.enemyConfigs.Where(creature => dungeon.IsEnemyPOI(creature, searchForRescue: false)),
                Is.EquivalentTo(dungeon.GetDungeonEnemyConfigs().Distinct())
            );
    }

    [Test]
    public void ASpeciesNeverMetIsChosenAndFollowedUntilTheTimeRunsOut()
    {
        Balance = 3;
        game.Play(.6);
        game.Click(Widget.Children[0]);
        Assert.That((Screen.actionButton.Enabled, Screen.appearanceButton.Interactable), Is.EqualTo((false, false)));
        game.Click(Screen.selectButton);
        game.Click(game.Shown<CollectedEnemyCell>(game.TopScreen!)[0].button);
        game.Click(Screen.appearanceButton);
        game.Click(game.Shown<AppearanceOptionCell>(game.TopScreen!)[1]);
        var wanted = PutWolf();
        (wanted.enemyConfig, wanted.enemyVariant) = (
            Hub.enemyController.GetEnemyConfig(Screen.SelectedSpeciesId),
            SeasonalCollections.Shiny
        );
        game.Click(Screen.actionButton);
        Assert.That((game.TopScreen, Hub.enemyCollectController.companionEnemyConfigId), Is.EqualTo(((ViewController?)null, EnemyId.None)));

        game.Click(Widget.Children[0]);
        Screen.SelectSpecies(Wolf);
        Assert.That((Tracker.Target, Screen.speciesLabel.Text), Is.EqualTo((wanted, wanted.enemyConfig!.name)));
        game.Scene.StepUntil(() => Balance == 0);
        Assert.That(Tracker.State, Is.EqualTo(Stopped));
        game.Play(.1);
        Assert.That((Screen.statusLabel.Text, Screen.actionButton.Enabled), Is.EqualTo((TrackingText.Get("Empty"), false)));
        game.Click(Screen.shopButton);
        Assert.That(game.TopScreen, Is.TypeOf<ShopVC>());
    }

    [Test]
    public void ADoubleClickOnStopDoesNotStartAnew()
    {
        Follow();
        game.Play(.6);
        game.Click(Widget.Children[0]);
        game.DoubleClick(Screen.actionButton);
        Assert.That(Tracker.Enabled, Is.False);
        game.Click(Screen.actionButton);
        Assert.That(Tracker.Enabled);
    }

    private void Follow()
    {
        PutWolf();
        Tracker.Start(Wolf, SeasonalCollections.Normal);
    }

    private POI PutWolf(float distance = 30, int poiId = 4711)
    {
        var poi = game.PutPoint(PoiType.Enemy, distance, poiId);
        poi.enemyConfig = Hub.enemyController.GetEnemyConfig(Wolf);
        return poi;
    }
}
