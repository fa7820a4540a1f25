using SkiaSharp;
using Mode = Vornhollow.Game.GameController.LoadMode;

namespace Vornhollow.Game.Tests;

public class HudTests : GameFixture
{
    private Hud Hud => Hub.hudVC;

    [SetUp]
    public void Start() => game.Play(.3);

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

    [TestCase(8, true, TestName = "A fifth of the health is a danger")]
    [TestCase(80, false, TestName = "With much health nothing warns")]
    public void LowHealthIsSeen(int percent, bool warns)
    {
        var health = Hub.walletController.GetCurrency(Currency.EnergyId)!;
        Hub.walletController.Subtract(Currency.EnergyId, health.balance.GetValue() - health.maxBalance * percent / 100, default);
        game.Play(1.5);
        var (counter, mana) = (Hud.counters[Currency.EnergyId], Hud.counters[Currency.ManaId]);
        Assert.That(counter.label.Color != mana.label.Color, Is.EqualTo(warns));
        float filledTo = counter.fill.Rect.Width * counter.fill.Fill + counter.fill.Rect.Left;
        Assert.That(counter.fill.World.MapPoint(filledTo, 0).X, Is.GreaterThan(counter.icon.World.MapRect(counter.icon.Rect).Right));
    }

    [Test]
    public void EveryButtonLeadsToItsScreen()
    {
        using var release = new ReleaseWithPages();
        game.Dispose();
        game = new TestGame(serverDate: "2026-12-27 12:00"); // between two events, in a season
        game.LoadMap();
        Hub.progressController.LoadSaveGame(new() { level = 5, experience = 230 });
        Hub.statsController.IncreaseStat(StatType.BattlesCompleted);
        Hub.buildController.BuildSettlement("-");
        Hub.dailyRewardsController.UpdateDailyReward();
        Hub.challengesController.TryPickNewChallenge();
        Hub.questController.TrackOpenStoryStep();
        Hub.promotionsController.OpenStartOffer();
        Hub.promotionsController.OpenLevelUpOffer(5);
        Hub.promotionsController.OpenPremiumOffer();
        HashSet<Widget> pressed = [];

        Press<AccountVC>(Hud.levelRing);
        Press<SkillsVC>(Hud.skillsButton);
        Press<InventoryVC>(Hud.inventoryButton);
        Press<QuestsVC>(Hud.questsButton);
        Press<PortalsVC>(Hud.portalButton);
        Press<PortalVC>(Hud.settlementButton);
        Press<GuildSelectVC>(Hud.guildsButton);
        Press<CollectedEnemiesVC>(Hud.companionButton);
        Press<CreatureTrackingVC>(Hud.creatureTrackingHud);
        Press<SeasonalCollectionVC>(Hud.seasonalCollectionsButton);
        Press<GeneralDialogVC>(Hud.upcomingLiveEventButton);
        Press<HuntVC>(Hud.huntChallengeButton);
        Press<DailyRewardsVC>(Hud.dailyRewardButton);
        Press<SettingsVC>(Hud.settingsButton);
        Press<GeneralDialogVC>(Hud.freeMovementNode);
        Press<GlobalChatVC>(Hud.globalChatButton);
        Press<FriendsVC>(Hud.friendsButton);
        Press<ShopVC>(Hud.shopButton);
        Press<LevelUpPromotionVC>(Hud.levelUpPromotionButton);
        Press<StartPromotionVC>(Hud.startPromotionButton);
        Press<PremiumPromotionVC>(Hud.premiumPromotionButton);
        Press<CrossPromoVC>(Hud.crossPromoButtonNode);
        game.PassSeconds(3 * TimeUtil.SecondsPerDay + TimeUtil.SecondsPerHour);
        Press<PromoteGameVC>(Hud.gamePromotionButton);
        Press<LiveEventsShopVC>(Hud.liveEventButton);
        Assert.That(ShownButtons().OfType<HudButton>(), Is.SubsetOf(pressed));

        Hub.RestartGame(Mode.Settlement, Hub.buildController.settlementLocation);
        game.Arrive();
        Press<GeneralDialogVC>(Hud.settlementBackButton);
        Press<InventoryVC>(Hud.settlementInventoryButtons[0]);
        Press<BuildVC>(Hud.settlementBuildButton);
        Press<QuestsVC>(Hud.settlementQuestsButtons[0]);
        Press<GuildSelectVC>(Hud.settlementGuildsButton);
        Press<GeneralDialogVC>(Hud.settlementDeleteButton);

        void Press<T>(Widget button)
        {
            CloseAll();
            game.Play(.6);
            CloseAll();
            if (!button.Active && pressed.Add(Hud.foldButton))
                game.Click(Hud.foldButton);
            Assert.That(button.Active, $"The button for {typeof(T).Name} is not there");
            game.Click(button);
            Assert.That(game.TopScreen, Is.InstanceOf<T>());
            pressed.Add(button);
        }

        void CloseAll()
        {
            while (Hub.tutorialController.IsVisible())
                Hub.tutorialController.HideDialog();
            Hub.navigationController.PopAllViewController();
        }
    }

    [Test]
    public void WithEverythingShowingNoButtonCoversAnotherOrLeavesTheWindow(
        [Values(Mode.Default, Mode.GuildPortal, Mode.Settlement, Mode.EnemySettlement)] Mode mode,
        [Values(450, 300, 1600)] int width
    )
    {
        int height = width == 300 ? 650 : 975;
        Hud.ShowEverything(mode);
        for (int frame = 0; frame < 5; frame++)
            game.Host.Canvas.Advance(width, height, seconds: .5f);

        var places = ShownButtons().Append(Hud.compass).Select(button => button.World.MapRect(button.Rect)).ToList();
        Assert.That(places, Has.Count.GreaterThan(20).And.All.Matches<SKRect>(SKRect.Create(width, height).Contains));
        Assert.That(places, Has.None.Matches<SKRect>(place => places.Count(place.IntersectsWith) > 1));
        if (width >= 450)
            Assert.That(places.Min(place => place.Width), Is.GreaterThanOrEqualTo(47.9));
    }

    [TestCase(false, TestName = "Three offers stand at the edges, without a fold")]
    [TestCase(true, TestName = "With everything showing the rest waits behind a fold")]
    public void TheMiddleOfTheMapBelongsToThePlayer(bool hasEverything)
    {
        Hub.promotionsController.OpenStartOffer();
        Hub.promotionsController.OpenLevelUpOffer(5);
        Hub.promotionsController.OpenPremiumOffer();
        if (hasEverything)
            Hud.ShowEverything(Mode.Default);
        game.Play(1);
        Assert.That(Hud.foldButton.Active, Is.EqualTo(hasEverything));
        Assert.That(Hud.premiumPromotionButton.Active, Is.Not.EqualTo(hasEverything));
        Assert.That(ButtonsInTheMiddle(), Is.Empty);
        if (!hasEverything)
            return;

        game.Click(Hud.foldButton);
        game.Play(1);
        Assert.That(ButtonsInTheMiddle(), Does.Contain(Hud.premiumPromotionButton));
        game.Click(Hud.foldButton);
        game.Play(1);
        Assert.That(ButtonsInTheMiddle(), Is.Empty);

        List<Widget> ButtonsInTheMiddle() =>
            [
                .. ButtonsIn(Hud.leftButtonsRoot)
                    .Concat(ButtonsIn(Hud.rightButtonsRoot))
                    .Where(button => button.World.MapRect(button.Rect).MidX / game.Host.ScreenSize.Width is > .2f and < .8f),
            ];
    }

    [TestCase("en", 5 * 86400 + 3 * 3600 + 100, "5d3h")]
    [TestCase("ja", 5 * 86400 + 3 * 3600 + 100, "5日")]
    [TestCase("ja", 3 * 3600 + 100, "3:01:")]
    public void ACountdownIsShortInEveryLanguage(string language, int seconds, string begins)
    {
        long end = TimeUtil.GetServerUnixTime(Hub) + seconds;
        Hud.settingsButton.Rules = Hud.settingsButton.Rules with { EndTime = () => end };
        Texts.Use(Language.Find(language));
        game.Play(.3);
        Assert.That(Hud.settingsButton.captionLabel.Text, Does.StartWith(begins));
    }

    [Test]
    public void TheFoldIsThereOnlyWhileSomethingWaitsBehindIt()
    {
        List<HudButton> left = OffersIn(Hud.leftButtonsRoot),
            right = OffersIn(Hud.rightButtonsRoot);
        for (int atLeft = 0; atLeft <= left.Count; atLeft++)
        for (int atRight = 0; atRight <= right.Count; atRight++)
        {
            foreach (var button in left.Concat(right))
                button.Rules = new(() => { }, () => left.Take(atLeft).Concat(right.Take(atRight)).Contains(button));
            game.Play(.3);
            bool isAnyFolded = left.Concat(right).Any(button => button is { IsOffered: true, Active: false });
            Assert.That(Hud.foldButton.Active, Is.EqualTo(isAnyFolded), $"{atLeft} at the left and {atRight} at the right");
        }

        List<HudButton> OffersIn(HudColumn column) => [.. column.Children.OfType<HudButton>().Where(button => button != Hud.foldButton)];
    }

    [Test]
    public void WhoComesHomeCanReachEveryBuilding()
    {
        game.FoundSettlement();
        var places = new (BuildingId Kind, float East, float North)[]
        {
            (BuildingId.FoodCraftStation, -66, -20),
            (BuildingId.HealingWell, 0, 55),
            (BuildingId.RockMine, 60, -10),
            (BuildingId.SpinWheel, 85, 70),
        };
        foreach (var (kind, east, north) in places)
            game.Raise(kind, east: east, north: north);
        Hub.RestartGame(Mode.Settlement, Hub.buildController.settlementLocation);
        game.Arrive();
        game.Play(1);

        var map = Hub.mapController;
        foreach (var building in map.GetAllPOIs().Where(poi => poi.building != null))
        {
            var pixel = map.orbitCamera.ToScreen(building.position)!.Value;
            Assert.That(game.Host.Canvas.Hit(pixel), Is.Null, $"{building.building!.Kind} at {pixel}");
        }
    }

    [TestCase(1280, 800, 0, 100, TestName = "In a wide window a new settlement is seen from near")]
    [TestCase(1280, 800, 120, 226, TestName = "In a wide window a large one is seen from as far as it needs")]
    [TestCase(450, 975, 0, 190, TestName = "In an upright window a new settlement leaves room for the next building")]
    public void HowFarAwayASettlementIsSeen(int width, int height, float reach, float distance)
    {
        Vector3[] buildings = [default, new(reach, 0, 0), new(-reach, 0, 0), new(0, 0, reach), new(0, 0, -reach)];
        var view = SettlementView.Find(new Vector2(width, height), default, buildings);
        Assert.That(view.Distance, Is.EqualTo(distance).Within(10));
    }

    private IEnumerable<Widget> ShownButtons() => ButtonsIn(Hud.mapNode);

    private static IEnumerable<Widget> ButtonsIn(Widget widget) =>
        !widget.Active ? []
        : widget is Button ? [widget]
        : widget.Children.SelectMany(ButtonsIn);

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
