using SkiaSharp;
using static Vornhollow.Game.ChallengesController;

namespace Vornhollow.Game.Tests;

public class HuntTests : GameFixture
{
    private ChallengesController Hunts => Hub.challengesController;

    [SetUp]
    public void Begin() => Hunts.Initialize();

    [Test]
    public void AHuntFromBeforeTheDateWasSetBackIsOverAndTheNextLastsTwoHours()
    {
        game.LoadMap();
        Hunts.activeChallengeExpireTS += 3 * TimeUtil.SecondsPerDay;
        game.Scene.Step();
        Assert.That(Hunts.GetActiveChallengeType(), Is.EqualTo(ChallengeType.KillSpecificEnemy));
        Assert.That(TimeUtil.GetTimeRemaining(Hunts.activeChallengeExpireTS, Hub), Is.InRange(7100, 7200));
    }

    [Test]
    public void HuntsWaitForTheMapAndThenTakeTurns()
    {
        game.Scene.Step();
        Assert.That(Hunts.GetActiveChallengeType(), Is.EqualTo(ChallengeType.None));
        game.LoadMap();
        Assert.That(Hunts.GetActiveChallengeType(), Is.EqualTo(ChallengeType.FindTreasure));
        Hub.questController.SetActiveTrackingQuest(Hunts.GetTrackingQuestItem()!.quest);

        game.PassSeconds(7200);
        game.Scene.Step();
        var creature = Hunts.GetHuntedCreature()!;
        Assert.That(
            (QuestController.ActiveTrackingQuest?.isChallenge, Hunts.targetHuntLocationPoi),
            Is.EqualTo(((bool?)false, (POI?)null)),
            "the arrow has let go of the old one"
        );
        Assert.That(creature.enemyQuality, Is.AtLeast(EnemyQuality.Rare));
        Assert.That(Hunts.activeChallengeRewardAmount, Is.InRange(3, 10));
        Assert.That(
            (Hunts.OnTreasureFound(), Hunts.OnEnemyKilled(null), Hunts.OnEnemyKilled(creature), Hunts.OnEnemyKilled(creature)),
            Is.EqualTo((false, false, true, false))
        );

        game.PassSeconds(7100);
        Assert.That(Hunts.GetActiveChallengeType(), Is.EqualTo(ChallengeType.None));
        game.PassSeconds(100);
        Assert.That(Hunts.GetActiveChallengeType(), Is.EqualTo(ChallengeType.FindTreasure));
    }

    [Test]
    public void AHuntThatEndsTakesItsScreenAlongAndItsRow()
    {
        game.LoadMap();
        var hub = Hub.navigationController.Present<QuestsVC>();
        var screen = Hub.navigationController.Present<HuntingTreasureChallengeVC>();
        game.PassSeconds(7200);
        Assert.That(Hunts.GetActiveChallengeType(), Is.EqualTo(ChallengeType.KillSpecificEnemy));
        Assert.That(Hub.navigationController.GetTopMostViewController(), Is.SameAs(hub).And.Not.SameAs(screen));
        game.PassSeconds(7200);
        Assert.That(game.Shown<QuestsCell>(hub)[0].treasureButton.Active, Is.True);

        Hub.navigationController.Present<HuntingTreasureChallengeVC>();
        GeneralDialogVC.Tell(Hub, "", "");
        game.PassSeconds(7200);
        game.Top<GeneralDialogVC>().Close();
        game.Scene.Step();
        Assert.That(game.TopScreen, Is.SameAs(hub), "it ended under another screen");
    }

    [TestCase(BattleKind.EnemySettlement, true, TestName = "The guard of a settlement, to whom the arrow leads, counts for the hunt")]
    [TestCase(BattleKind.GuildCamp, false, TestName = "A guild camp does not count for the hunt")]
    public void HuntInARaid(BattleKind kind, bool counts)
    {
        Hunts.LoadSaveGame(HuntVC.SampleHunt(Hub, ChallengeType.KillSpecificEnemy));
        var hunted = Hunts.GetHuntedCreature()!;
        Hub.navigationController.Present<RewardsVC>(reward =>
            reward.SetupEnemyReward(new(kind, null, null, success: true) { enemyConfigs = [hunted] })
        );
        Assert.That(Hunts.OnEnemyKilled(hunted), Is.EqualTo(!counts), "still to be found");
    }

    [TestCase(30, false)]
    [TestCase(40, true)]
    public void CreaturesOfTheUnderworldAreHuntedOnlyOnceItIsOpen(int storyStep, bool areHunted)
    {
        game.LoadMap();
        Hub.questController.lastCompletedMainQuestId = storyStep;
        List<MapTheme> homes = [];
        for (int i = 0; i < 60; i++)
        {
            Hunts.LoadSaveGame(new() { activeChallengeType = (int)ChallengeType.FindTreasure });
            Hunts.TryPickNewChallenge();
            homes.Add(Hunts.GetHuntedCreature()!.theme);
        }
        Assert.That(homes.Contains(MapTheme.Underworld), Is.EqualTo(areHunted));
    }

    [Test]
    public void TheTreasureOutlastsAChangeOfWorldsAndIsFoundOnce()
    {
        var map = game.LoadMap();
        map.SwitchWorld();
        game.Play(.6);
        var treasure = map.GetAllPOIs().Single(poi => poi.poiType == PoiType.TreasureHuntLocation);
        Assert.That(Hub.questController.GetTrackingTarget(Hunts.GetTrackingQuestItem()!.quest), Is.SameAs(treasure));

        game.GoTo(treasure.position);
        map.OnPOISelected(treasure);
        game.Scene.Step();
        Assert.That(Hub.navigationController.Find<RewardsVC>(), Is.Not.Null);
        Assert.That(map.GetAllPOIs().Select(poi => poi.poiType), Has.None.EqualTo(PoiType.TreasureHuntLocation));
    }

    [Test]
    public void TheMapCountsOnlyWhileItIsStoredReadableAndOfThisTreasure()
    {
        var map = game.LoadMap();
        var coord = Hunts.activeChallengeCoord!.Value;
        Hunts.Run(
            Hunts.RenderTreasureLocationToImageRoutine(
                map.GetMapTileForCoord(coord)!.goTile,
                map.goMap.convertCoordinateToVector(coord),
                coord
            )
        );
        Assert.That(Hunts.HasTreasureMapImage, Is.False);
        SpinWait.SpinUntil(
            () =>
            {
                game.Scene.Step();
                return Hunts.HasTreasureMapImage;
            },
            TimeSpan.FromSeconds(60)
        );

        using var chart = SKBitmap.FromImage(Hunts.GetTreasureLocationImage());
        var middle = chart.GetPixel(256, 256);
        Assert.That((chart.Width, chart.Height, middle.Red > 4 * middle.Green), Is.EqualTo((512, 512, true)), "a red cross in the middle");

        Hunts.activeChallengeCoord = coord with { latitude = coord.latitude + .001 };
        Assert.That(Hunts.GetTreasureLocationImage(), Is.Null);
        Hunts.activeChallengeCoord = coord;
        File.WriteAllText(Hunts.TreasureMapImagePath, "torn");
        Assert.That(Hunts.GetTreasureLocationImage(), Is.Null);
    }

    [TestCase(ChallengeType.FindTreasure, true)]
    [TestCase(ChallengeType.KillSpecificEnemy, true)]
    [TestCase(ChallengeType.None, false)]
    public void TheChallengeForTreasureMapsTracksTheRunningHunt(ChallengeType running, bool canTrack)
    {
        Hunts.LoadSaveGame(HuntVC.SampleHunt(Hub, running));
        var row = ScreenLoader.Load<MonthlyChallengesCell>();
        row.Setup(
            new()
            {
                type = MonthlyChallengeType.CompleteTreasureMaps,
                amountRequired = 3,
                state = MonthlyChallengeState.Active,
            },
            null
        );
        Assert.That(row.trackButton.Active, Is.EqualTo(canTrack));
    }
}
