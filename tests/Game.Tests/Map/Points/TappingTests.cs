namespace Vornhollow.Game.Tests;

public class TappingTests
{
    [TestCase(0, false)]
    [TestCase(-0.1f, true)]
    public void TheReachItselfIsTooFar(float beyond, bool isUsed)
    {
        using var game = new TestGame();
        var map = game.gameController.mapController;
        var rocks = game.PutPoint(PoiType.MiningResource, map.GetReach() + beyond);

        map.OnPOISelected(rocks);
        Assert.That((map.HasActivePoiCooldown(rocks.poiId), game.TopScreen is RewardsVC), Is.EqualTo((isUsed, isUsed)));
    }

    [Test]
    public void GatheringYieldsOnceAndTheSameAmountForEverybody()
    {
        using var game = new TestGame();
        var (map, bag) = (game.gameController.mapController, game.gameController.inventoryController);
        var bushes = game.PutPoint(PoiType.NaturalResource);
        int before = Held();

        map.OnPOISelected(bushes);
        map.OnPOISelected(bushes);
        game.Top<RewardsVC>().OnContinueButtonPressed();
        Assert.That((Held() - before, game.TopScreen), Is.EqualTo((new MTRandom(bushes.poiId).Next(1, 3), (ViewController?)null)));

        game.Restart();
        Assert.That(game.gameController.mapController.HasActivePoiCooldown(bushes.poiId), Is.True);

        int Held() => bag.items.Sum(item => item.amount.GetValue());
    }

    [Test]
    public void AFountainFillsWhatIsMissingAndIsNotWastedOnTheHealthy()
    {
        using var game = new TestGame();
        var (map, wallet) = (game.gameController.mapController, game.gameController.walletController);
        var fountain = game.PutPoint(PoiType.Energy);
        int full = wallet.GetBalance(Currency.ManaId);

        map.OnPOISelected(fountain);
        Assert.That((game.TopScreen is GeneralDialogVC, map.activeCooldowns.Count), Is.EqualTo((true, 0)));

        wallet.Subtract(Currency.ManaId, 13, default);
        map.OnPOISelected(fountain);
        game.Play(.5);
        Assert.That((wallet.GetBalance(Currency.ManaId), map.HasActivePoiCooldown(fountain.poiId)), Is.EqualTo((full, true)));
    }

    [TestCase("2024-05-05", true)]
    [TestCase("2024-05-20", false)]
    public void StrangersAreOnlyFreedWhileTheirEventRuns(string date, bool isFreed)
    {
        using var game = new TestGame(date);
        var map = game.gameController.mapController;

        map.OnPOISelected(game.PutPoint(PoiType.LiveEventRescueBuilding));
        game.Play(.5);
        Assert.That(game.gameController.buildController.settlementPopulation, isFreed ? Is.InRange(2, 3) : Is.Zero);
        Assert.That(map.activeCooldowns, Has.Count.EqualTo(isFreed ? 1 : 0));
    }

    [Test]
    public void AQuestsOrbStandsIsMarkedCountsAndGoes()
    {
        using var game = new TestGame();
        var (map, quests) = (game.LoadEmptyMap(), game.gameController.questController);
        var orb = game.PutPoint(PoiType.Interaction);
        var quest = new Quest
        {
            questConfigId = quests.GetQuestConfigId(QuestItemType.Interaction),
            targetId = (int)InteractionId.TrappedSoul,
            targetAmount = 2,
        };
        quests.AddNewQuest(quest);
        map.UpdateInteractionPois();
        Assert.That(orb.interactionConfig, Is.Null, "trapped souls belong to the underworld");

        quest.targetId = (int)InteractionId.DarkOrb;
        map.UpdateInteractionPois();
        game.Play(.2);
        Assert.That((orb.isSpawned, orb.FindTarget()), Is.EqualTo((true, PoiTarget.Quest)));

        map.OnPOISelected(orb);
        game.Play(.2);
        Assert.That((quest.currentAmount.GetValue(), orb.isVisible), Is.EqualTo((1, false)));
    }

    [Test]
    public void ATreasureIsDugUpOnceAndEndsItsHunt()
    {
        using var game = new TestGame();
        var (hub, hunts) = (game.gameController, game.gameController.challengesController);
        hunts.activeChallengeType = ChallengesController.ChallengeType.FindTreasure;
        hunts.activeChallengeCompleted = false;
        hunts.activeChallengeExpireTS = TimeUtil.GetServerUnixTime(hub) + 600;
        var spot = game.PutPoint(PoiType.TreasureHuntLocation);
        int before = hub.walletController.GetBalance(Currency.CoinsId);

        hub.mapController.OnPOISelected(spot);
        int found = hub.walletController.GetBalance(Currency.CoinsId) - before;
        hub.mapController.OnPOISelected(spot);

        Assert.That(found, Is.InRange(25, 52).And.EqualTo(hub.walletController.GetBalance(Currency.CoinsId) - before));
        Assert.That((hunts.activeChallengeCompleted, game.TopScreen is RewardsVC), Is.EqualTo((true, true)));
    }

    [TestCase(PoiType.BossBattle, "Hud/DefaultReachLevel5")]
    [TestCase(PoiType.GuildCamp, "Hud/DefaultReachLevel5")]
    [TestCase(PoiType.Portal, null)]
    [TestCase(PoiType.EnemySettlement, null)]
    public void SomeDoorsStayShut(PoiType type, string? term)
    {
        using var game = new TestGame();
        game.gameController.mapController.OnPOISelected(game.PutPoint(type));

        Assert.That((game.TopScreen as GeneralDialogVC)?.descriptionText.Text, Is.EqualTo(term == null ? null : Texts.Get(term)));
        Assert.That(game.gameController.mapController.activeCooldowns, Is.Empty);
    }

    [TestCase(PoiType.Chest, typeof(ChestMiniGameVC))]
    [TestCase(PoiType.WaterResource, typeof(FishingMiniGameVC))]
    [TestCase(PoiType.Gnome, typeof(GnomeVC))]
    [TestCase(PoiType.Tavern, typeof(TavernVC))]
    [TestCase(PoiType.Trader, typeof(TraderVC))]
    public void ThePointerOpensAStop(PoiType type, Type screen)
    {
        using var game = new TestGame();
        game.SkipTutorials();
        var map = game.LoadEmptyMap();
        var stop = game.PutPoint(type);
        stop.position = map.avatar.Position + Vector3.Normalize(map.orbitCamera.Forward with { Y = 0 }) * 40;
        Watch(game);

        var pixel = map.orbitCamera.ToScreen(stop.position)!.Value - new Vector2(0, 12);
        for (int click = 0; click < 2; click++)
        {
            game.Loop.Handle(new PointerPressed(game.Scene.Clock.RealTime, pixel, PointerButton.Left));
            game.Play(.1);
            game.Loop.Handle(new PointerReleased(game.Scene.Clock.RealTime, pixel, PointerButton.Left));
            game.Play(.1);
            Assert.That(game.TopScreen, Is.TypeOf(screen), click == 0 ? "A click" : "The second half of a double click");
        }
        Assert.That(map.activeCooldowns, Is.Empty, "Nothing is used up before it has been seen");
    }

    [Test]
    public void APinFarAwayCanBeTappedWhereItIsSeen()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var tavern = game.PutPoint(PoiType.Tavern);
        tavern.position = map.avatar.Position + Vector3.Normalize(map.orbitCamera.Forward with { Y = 0 }) * 200;
        Watch(game);

        var foot = map.orbitCamera.ToScreen(tavern.position)!.Value;
        Assert.That(map.Picture.TargetAt(foot - new Vector2(0, 24)), Is.SameAs(tavern));
        Assert.That(map.Picture.TargetAt(foot - new Vector2(60, 24)), Is.Null);
    }

    [Test]
    public void HousesBehindABossCanBeTapped()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var ahead = Vector3.Normalize(map.orbitCamera.Forward with { Y = 0 });
        var boss = game.PutPoint(PoiType.BossBattle);
        var settlement = game.PutPoint(PoiType.EnemySettlement, poiId: 4712);
        boss.position = map.avatar.Position + ahead * 40;
        settlement.position = boss.position + ahead * 42;
        Watch(game);

        var lastHouse = settlement.position + Vector3.Normalize(map.orbitCamera.Right) * 5;
        Assert.That(map.Picture.TargetAt(map.orbitCamera.ToScreen(lastHouse)!.Value), Is.SameAs(settlement));
        Assert.That(map.Picture.TargetAt(map.orbitCamera.ToScreen(boss.position)!.Value), Is.SameAs(boss));
    }

    [Test]
    public void ABossesPinIsTappedWhereItIsSeen()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var boss = game.PutPoint(PoiType.BossBattle);
        boss.position = map.avatar.Position + Vector3.Normalize(map.orbitCamera.Forward with { Y = 0 }) * 40;
        game.Play(.1);
        var pin = map.orbitCamera.ToScreen(boss.position)!.Value - new Vector2(0, 53);
        Vector2 onChest = pin + new Vector2(-16, 0),
            onOtherBoss = pin + new Vector2(20, -8);
        game.PutPoint(PoiType.Chest, poiId: 4712).position = map.orbitCamera.GroundAt(onChest)!.Value;
        game.PutPoint(PoiType.BossBattle, poiId: 4713).position = map.orbitCamera.GroundAt(onOtherBoss + new Vector2(0, 53))!.Value;
        Watch(game);

        Assert.That(map.Picture.TargetAt(onChest), Is.SameAs(boss), "a chest stands hidden behind it");
        Assert.That(map.Picture.TargetAt(onOtherBoss), Is.SameAs(boss), "and the pin of a boss farther away");

        map.Picture.AllowTap("smaller", pin + new Vector2(0, 10), radius: 15);
        Assert.That(map.Picture.TargetAt(pin), Is.EqualTo("smaller"), "other pins lie over it");
    }

    /// <summary>Only what has been in the picture for a moment can be tapped.</summary>
    private static void Watch(TestGame game)
    {
        for (int frame = 0; frame < 20; frame++)
        {
            game.Scene.Step();
            game.gameController.mapController.ComposePicture();
        }
    }
}
