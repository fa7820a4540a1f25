namespace Vornhollow.Game.Tests;

public class HudTests
{
    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private Hud Hud => Hub.hudVC;

    [SetUp]
    public void Start()
    {
        game = new TestGame();
        game.Play(.3);
    }

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void GainsBehindAScreenAreCountedWhenTheMapIsBack()
    {
        var coins = Hud.counters[Currency.CoinsId];
        int before = Hub.walletController.GetBalance(Currency.CoinsId);
        var dialog = GeneralDialogVC.Tell(Hub, "", "", button: "Yes");
        game.Play(.1);
        Hub.walletController.Add(Currency.CoinsId, 500);
        Hub.progressController.AddExperience(65);
        game.Play(2);
        Assert.That((coins.label.Text, Hud.levelRing.levelLabel.Text), Is.EqualTo(($"{before:N0}", "1")));

        dialog.Close();
        game.Play(.2);
        Assert.That(int.Parse(coins.label.Text.Replace(",", "")), Is.InRange(before + 1, before + 499));
        Assert.That(coins.gainEffect.IsRunning && Hud.levelRing.sparks.IsRunning);

        game.Play(2);
        Assert.That((coins.label.Text, Hud.levelRing.levelLabel.Text), Is.EqualTo(($"{before + 505:N0}", "2")));
        Assert.That(Hud.levelRing.experienceCircle.Fill, Is.EqualTo(.5f));
    }

    [Test]
    public void LoadingASaveIsNoReasonToCelebrate()
    {
        Hub.walletController.Add(Currency.DiamondsId, 700);
        Hub.progressController.AddExperience(100);
        game.Restart();
        game.Play(.1);
        Assert.That(
            (Hud.counters[Currency.DiamondsId].label.Text, Hud.levelRing.levelLabel.Text),
            Is.EqualTo(($"{Hub.walletController.GetBalance(Currency.DiamondsId)}", "2"))
        );
        Assert.That(Hud.counters.Any(counter => counter.gainEffect.IsRunning) || Hud.levelRing.sparks.IsRunning, Is.False);
    }

    [Test]
    public void EveryButtonThatIsShownOpensARealScreen()
    {
        Hub.buildController.BuildSettlement("-");
        Hub.dailyRewardsController.UpdateDailyReward();
        Hub.challengesController.TryPickNewChallenge();
        game.Play(.6);
        List<Type> opened = [];
        foreach (
            var button in Hud
                .bottomBar.Children.Concat(Hud.leftButtonsRoot.Children)
                .Concat(Hud.rightButtonsRoot.Children)
                .OfType<HudButton>()
                .Where(button => button.Active && button.Rules.LockedTerm?.Invoke() == null)
                .ToList()
        )
        {
            game.Click(button);
            game.Play(.2);
            opened.Add(game.TopScreen!.GetType());
            while (Hub.tutorialController.IsVisible())
                Hub.tutorialController.HideDialog();
            Hub.navigationController.PopAllViewController();
        }
        Assert.That(
            opened,
            Is.Unique.And.SupersetOf(new[] { typeof(QuestsVC), typeof(DailyRewardsVC) }).And.No.Member(typeof(GeneralDialogVC))
        );
    }

    [Test]
    public void TheHuntCountsDownBetweenTheServersAnswersAndChangesItsPicture()
    {
        var (hunts, button) = (Hub.challengesController, Hud.huntChallengeButton);
        hunts.activeChallengeExpireTS = TimeUtil.GetServerUnixTime(Hub) + 100;
        foreach (
            var type in new[]
            {
                ChallengesController.ChallengeType.KillSpecificEnemy,
                ChallengesController.ChallengeType.FindTreasure,
                ChallengesController.ChallengeType.KillSpecificEnemy,
            }
        )
        {
            hunts.activeChallengeType = type;
            game.Play(1);
            Assert.That(button.symbolIcon.Active, Is.EqualTo(type == ChallengesController.ChallengeType.FindTreasure));
        }
        Assert.That(button.captionLabel.Text, Is.AnyOf(NumUtil.FormatRemainingTime(97), NumUtil.FormatRemainingTime(98)));
    }

    [Test]
    public void ATorchHasAButtonForAsLongAsItBurns()
    {
        var torch = ItemCatalogue.Find(ItemId.Torches)!;
        var before = Hud.leftButtonsRoot.Children.Where(button => button.Active).ToList();
        Hub.progressController.ActivateSpecialActiveBonusItem(torch);
        game.Play(.6);
        var added = Hud.leftButtonsRoot.Children.Where(button => button.Active).Except(before).Single();
        game.Click(added);
        Assert.That(game.Top<GeneralDialogVC>().headerText.Text, Is.EqualTo(torch.name));

        game.PassSeconds(Item.GetSpecialBonusItemDuration(torch) + 1);
        game.Play(.3);
        Assert.That(added.Active, Is.False);
    }

    [Test]
    public void ASecondTapOnSomethingFarKeepsTheBannerUp()
    {
        var far = game.LoadMap().GetAllPOIs().First();
        Hud.ShowNotInRangeBanner(far);
        game.Play(2);
        Hud.ShowNotInRangeBanner(far);
        game.Play(2);
        Assert.That(Hud.notInRangeBanner.Active);
        game.Play(1.1);
        Assert.That(Hud.notInRangeBanner.Active, Is.False);
    }

    [Test]
    public void TheArrowPointsRightToAGoalInTheEastAndDownToOneInTheOtherWorld()
    {
        game.LoadMap();
        var chests = new Quest { questConfigId = (int)QuestItemType.OpenChest };
        Hub.questController.SetActiveTrackingQuest(chests);
        var chest = Hub.questController.GetTrackingTarget(chests)!;
        game.GoTo(chest.position + new Vector3(-10.5f, 0, 0));
        game.Play(2.5);
        var arrow = Hud.goalArrow;
        // The symbol is drawn pointing down, which is +y on the screen.
        var tip = arrow.directionArrow.World.MapVector(0, 1);
        Assert.That(tip.X / tip.Length, Is.EqualTo(1).Within(.01));
        Assert.That(arrow.distanceLabel.Text, Is.EqualTo(NumUtil.FormatDistance(10, Hub)));

        Hub.questController.SetActiveTrackingQuest(new Quest { questConfigId = (int)QuestItemType.ClearCrypt });
        game.Play(.3);
        Assert.That((arrow.directionArrow.Active, arrow.upperIcon.Active), Is.EqualTo((false, true)));
    }

    [TestCase(259_201, false)]
    [TestCase(259_200, true)]
    [TestCase(0, false)]
    public void AnEventIsAnnouncedForThreeDays(int secondsBefore, bool isAnnounced)
    {
        var spring = Hub.liveEventsController.GetLiveEvent(LiveEventId.Spring_2026)!;
        game.PassSeconds(TimeUtil.GetUnixTime(spring.startTime) - secondsBefore - TimeUtil.GetServerUnixTime(Hub));
        Assert.That(Hud.GetAnnouncedEvent() == spring, Is.EqualTo(isAnnounced));
    }
}
