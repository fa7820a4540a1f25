namespace Vornhollow.Game.Tests;

public class PoiTests
{
    [Test]
    public void ATilesQueriesPassOverWhatIsResting()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var (creature, captive, dungeon) = (
            game.PutPoint(PoiType.Enemy, 10, 1),
            game.PutPoint(PoiType.Rescue, 50, 2),
            game.PutPoint(PoiType.Dungeon, 90, 3)
        );
        var tile = creature.mapTile!;
        map.AddPoiCooldown(dungeon);
        game.Play(.1);

        Assert.That(
            tile.FindAllEnemyPOIs(includeRegular: true, includeRescues: false, includeDungeons: true, ignoreCooldown: false),
            Is.EqualTo(new[] { creature })
        );
        Assert.That(
            tile.FindAllEnemyPOIs(includeRegular: false, includeRescues: true, includeDungeons: true, ignoreCooldown: true),
            Is.EqualTo(new[] { captive, dungeon })
        );
        Assert.That(
            (tile.IsPOICloseBy(captive.position + Vector3.UnitZ * 15.8f), tile.IsPOICloseBy(captive.position + Vector3.UnitZ * 15.9f)),
            Is.EqualTo((true, false))
        );
    }

    [Test]
    public void ASettlementWithoutAnOwnerIsNobodysGoal([Values] bool hasEmptyRecord)
    {
        using var game = new TestGame();
        var poi = game.PutPoint(PoiType.EnemySettlement);
        var creature = game.gameController.enemyController.enemyConfigs[0];
        if (hasEmptyRecord)
            poi.settlementsInfoSaveData = new() { canSpawn = true };

        Assert.That(
            new[] { poi.IsSettlementPOI(), poi.IsEnemyPOI(creature, false), poi.IsEnemyQualityPOI(EnemyQuality.Common) },
            Has.All.False
        );
        Assert.That((poi.FindTarget(), PoiSign.Of(poi).Caption), Is.EqualTo((PoiTarget.None, Texts.Get("General/UnknownPlayer"))));
    }

    [Test]
    public void ThePinOfACaveOrWreckRisesWithTheHeroAsItsFightDoes([Values(PoiType.Cave, PoiType.Ship)] PoiType type)
    {
        using var game = new TestGame();
        var poi = game.PutPoint(type);
        game.gameController.progressController.level = new SafeInt(7);
        var sign = PoiSign.Of(poi);
        Assert.That((sign.Level, sign.Difficulty), Is.EqualTo((7, 0)));
    }

    [Test]
    public void ANeighborsNameLiesUnderTheLevelsOfCreatures()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        Assert.That(((PoiType[])[PoiType.BossBattle, PoiType.EnemySettlement, PoiType.Enemy]).Select(LayerOf), Is.Ordered.And.Unique);

        int LayerOf(PoiType type)
        {
            var figure = new PoiFigure(game.PutPoint(type)) { IsWanted = true };
            figure.Show(new MapPicture(map.orbitCamera), isPointedAt: false, seconds: .1f);
            return figure.SignLayer;
        }
    }

    [Test]
    public void ADungeonHoldsEachOfItsCreaturesButNoCaptiveAndNoShinyOne()
    {
        using var game = new TestGame();
        var dungeon = game.PutPoint(PoiType.Dungeon);
        var creatures = dungeon.GetDungeonEnemyConfigs();

        Assert.That(creatures.Select(creature => dungeon.IsEnemyPOI(creature, searchForRescue: false)), Has.Exactly(3).True);
        Assert.That(creatures[2].enemyQuality, Is.AnyOf(EnemyQuality.Legendary, EnemyQuality.Epic));
        Assert.That(
            (
                dungeon.IsEnemyPOI(creatures[0], searchForRescue: true),
                dungeon.IsEnemyPOI(creatures[0], false, appearanceId: SeasonalCollections.Shiny)
            ),
            Is.EqualTo((false, false))
        );
    }

    [TestCase(PoiType.Dungeon, 1)]
    [TestCase(PoiType.GuildCamp, 2)]
    [TestCase(PoiType.Cave, 0)]
    [TestCase(PoiType.TreeResource, 3)]
    [TestCase(PoiType.HuntingResource, 1)]
    public void LootGoesByTypeAndAMinerAlsoFellsMoreTrees(PoiType type, int count)
    {
        using var game = new TestGame();
        game.gameController.skillController.GetSkill(SkillType.Mining)!.level = new SafeInt(9); // two more for certain

        Assert.That(game.PutPoint(type).GetItemRewardItemIds(), Has.Count.EqualTo(count));
    }

    [Test]
    public void FindersKeepToTheirWorldAndTheirDistance()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        game.PutPoint(PoiType.Tavern, distance: 2000.1f);
        var dungeon = game.PutPoint(PoiType.Dungeon, distance: 1999.9f);

        Assert.That(
            new[] { map.FindClosestTavernPOI(), map.FindClosestDungeonPOI(), map.FindClosestCryptPOI() },
            Is.EqualTo(new[] { null, dungeon, null })
        );
        map.darkTheme = true;
        Assert.That(new[] { map.FindClosestDungeonPOI(), map.FindClosestCryptPOI() }, Is.EqualTo(new[] { null, dungeon }));
    }

    [Test]
    public void TheStorysSenderWaitsUntilTheMessageIsTakenAndThenItsRecipient()
    {
        using var game = new TestGame();
        var quests = game.gameController.questController;
        var (sender, recipient) = (game.PutPoint(PoiType.Quest, poiId: 1), game.PutPoint(PoiType.Quest, poiId: 2));
        sender.questNpcType = PoiNpcType.SenderLocation;
        recipient.questNpcType = PoiNpcType.TargetLocation;
        Assert.That(Who(), Is.EqualTo(((int?)MainQuestNPC.Diego, (int?)null)));
        Assert.That(sender.FindTarget(), Is.EqualTo(PoiTarget.Quest));

        quests.GetMainQuestProgressOrCreate(1).mainQuestStarted = true;
        Assert.That(Who(), Is.EqualTo(((int?)null, (int?)MainQuestNPC.Garmon)));

        game.gameController.mapController.darkTheme = true;
        Assert.That(Who(), Is.EqualTo(((int?)null, (int?)null)));

        (int?, int?) Who()
        {
            sender.UpdateNpc();
            recipient.UpdateNpc();
            return (sender.npcConfig?.id, recipient.npcConfig?.id);
        }
    }

    [TestCase(MonthlyChallengeType.DungeonsCleared, false, PoiTarget.Challenge)]
    [TestCase(MonthlyChallengeType.DungeonsCleared, true, PoiTarget.Guild)]
    [TestCase(MonthlyChallengeType.CryptsCleared, false, PoiTarget.None)]
    [TestCase(MonthlyChallengeType.CryptsCleared, true, PoiTarget.Challenge)]
    public void OwnChallengesMarkAPointBeforeTheGuildsOpenOnes(MonthlyChallengeType type, bool darkTheme, PoiTarget expected)
    {
        using var game = new TestGame();
        var hub = game.gameController;
        hub.mapController.darkTheme = darkTheme;
        hub.challengesController.activeChallengeCompleted = true;
        hub.monthlyChallengesController.activeChallenges = [new() { type = type, state = MonthlyChallengeState.Active }];
        hub.azureController.latestReceivedChallengeData = new()
        {
            challenges =
            [
                new()
                {
                    type = ChallengeBoardType.ClearDungeons,
                    goal = 5,
                    amount = 5,
                },
                new() { type = ChallengeBoardType.ClearCrypts, goal = 5 },
            ],
        };
        var dungeon = game.PutPoint(PoiType.Dungeon);
        Assert.That(dungeon.FindTarget(), Is.EqualTo(expected));

        hub.settingsController.poiTargetIconsDisabled = true;
        Assert.That(dungeon.FindTarget(), Is.EqualTo(PoiTarget.None));
    }

    [Test]
    public void OfAllPointsThatCountThisMonthThoseOfTheFollowedChallengeStandOut()
    {
        using var game = new TestGame();
        var hub = game.gameController;
        hub.monthlyChallengesController.activeChallenges =
        [
            Active(MonthlyChallengeType.OpenChests),
            Active(MonthlyChallengeType.VisitTaverns),
        ];
        POI[] points = [game.PutPoint(PoiType.Chest), game.PutPoint(PoiType.Tavern), game.PutPoint(PoiType.Trader)];
        Assert.That(points.Select(point => point.ServesFollowedChallenge()), Is.All.False);

        var followed = hub.monthlyChallengesController.activeChallenges[1].GetTrackingQuestItem(hub)!.quest;
        hub.questController.SetActiveTrackingQuest(followed);
        Assert.That(points.Select(point => point.ServesFollowedChallenge()), Is.EqualTo(new[] { false, true, false }));

        static MonthlyChallenge Active(MonthlyChallengeType type) =>
            new()
            {
                type = type,
                amountRequired = 5,
                state = MonthlyChallengeState.Active,
            };
    }

    [Test]
    public void CountdownsRunBetweenTheServersAnswersAndTheWheelHasOneToo()
    {
        using var game = new TestGame();
        var (well, wheel) = (game.PutPoint(PoiType.SettlementHealingWell), game.PutPoint(PoiType.SettlementSpinWheel));
        well.building = new()
        {
            buildingId = (int)BuildingId.HealingWell,
            level = 10,
            lastClaim = TimeUtil.GetServerUnixTime(game.gameController) - 1798,
        };
        wheel.building = new() { buildingId = (int)BuildingId.SpinWheel, level = 1 };
        Assert.That(PoiSign.Of(well).Caption, Is.EqualTo(NumUtil.FormatRemainingTime(2)));

        game.Play(3);
        Assert.That(new[] { PoiSign.Of(well).Caption, PoiSign.Of(wheel).Caption }, Has.All.EqualTo(Texts.Get("General/Ready") + "!"));
    }
}
