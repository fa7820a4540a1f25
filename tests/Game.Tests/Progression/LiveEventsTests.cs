using Vornhollow.Figures;

namespace Vornhollow.Game.Tests;

public class LiveEventsTests
{
    [TestCase(
        "2026-02-19 23:59:59",
        null,
        LiveEventId.KillSpecificEnemies_February2026,
        TestName = "Of two events that start together the first is announced"
    )]
    [TestCase(
        "2026-02-20",
        LiveEventId.KillSpecificEnemies_February2026,
        LiveEventId.SaintPatrick_2026,
        TestName = "Of two events at once the first runs"
    )]
    [TestCase(
        "2026-12-26",
        LiveEventId.Christmas_December2026,
        LiveEventId.NewYear_2027,
        TestName = "An event still runs in its last second"
    )]
    [TestCase("2026-12-26 00:00:01", null, LiveEventId.NewYear_2027, TestName = "A second later it is over")]
    [TestCase("2080-01-05", null, null, TestName = "After the calendar's end there is none")]
    public void TheCalendarFollowsTheServer(string date, LiveEventId? current, LiveEventId? next)
    {
        using var game = new TestGame(date);
        var events = game.gameController.liveEventsController;
        Assert.That(
            (events.GetCurrentLiveEvent()?.liveEventId, events.GetNextUpcomingLiveEvent()?.liveEventId),
            Is.EqualTo((current, next))
        );
    }

    [TestCase(LiveEventId.Easter_2026, new[] { 50, 125, 312, 781, 1953 }, 20)]
    [TestCase(LiveEventId.KillSpecificEnemies_June2026, new[] { 25, 62, 156, 390, 976 }, 20)]
    [TestCase(LiveEventId.ClearDungeons_EndJuly2026, new[] { 17, 41, 100, 250, 625 }, 16)]
    [TestCase(LiveEventId.ClearEnemyPVP_MidSeptember2026, new[] { 31, 75, 188, 469, 1172 }, 16)]
    [TestCase(LiveEventId.RescueStrangers_May2024, new[] { 50, 100, 200, 300 }, 10)]
    public void LaddersGrowWithTheirEvent(LiveEventId id, int[] targets, int lastGems)
    {
        var tiers = new LiveEventsController().GetLiveEvent(id)!.tieredEventConfig!.tiers;
        Assert.That(tiers.Select(tier => tier.targetAmount), Is.EqualTo(targets));
        Assert.That(tiers[^1].rewards.bundleEntries[0].objectAmount, Is.EqualTo(lastGems));
    }

    [Test]
    public void AFightShowsItsEventPoints()
    {
        using var game = new TestGame("2026-12-30");
        var hub = game.gameController;
        game.Play(.1);

        var screen = ResourcesUtil.LoadGUI<RewardsVC>(hub);
        screen.SetupEnemyReward(new BattleOutcome(BattleKind.Creature, null, TestGame.Creature(), success: true));
        Assert.That(hub.liveEventsController.GetCollectedPoints(), Is.EqualTo(1));
        Assert.That(screen.Tiles.Any(tile => tile.nameText.Text == Texts.Get("General/Points")));
    }

    [Test]
    public void TheTablesNameOnlyWhatExists()
    {
        var events = new LiveEventsController();
        var ids = Enum.GetValues<LiveEventId>().Except([LiveEventId.None]);
        Assert.That(events.scheduledLiveEvents.Select(entry => entry.liveEventId), Is.EquivalentTo(ids));
        Assert.That(
            events.scheduledLiveEvents.Where(entry =>
                entry.tieredEventConfig?.tiers.Count < 4 || entry.liveEventTheme.liveEventThemeType != entry.themeType
            ),
            Is.Empty
        );
        var things = events
            .liveEventThemes.SelectMany(theme =>
                theme
                    .upperworldMapDecorationPaths.Concat(theme.upperworldMapSmallDecorationPaths)
                    .Concat(theme.underworldMapDecorationPaths)
                    .Append(theme.upperworldPOIPrefabResPath)
                    .Append(theme.underworldPOIPrefabResPath)
            )
            .OfType<string>();
        Assert.That(things.Distinct(), Is.SubsetOf(Things.Groups.SelectMany(group => group.Rows).Select(thing => thing.Name)));
    }

    [Test]
    public void ATierCountsOnlyItsOwnTargetAndIsKeptInTheSave()
    {
        using var game = new TestGame("2026-06-20");
        var events = game.gameController.liveEventsController;
        var creatures = game.gameController.enemyController.enemyConfigs;
        events.OnEnemyKilled((int)creatures.First(creature => creature.isWaterCreature).id);
        events.OnEnemyKilled((int)creatures.First(creature => !creature.isWaterCreature).id);
        events.OnEnemyKilled(-1, enemyPVP: true);
        Assert.That(events.OnTieredPointsCollected(10), Is.Zero);

        var loaded = new LiveEventsController();
        loaded.LoadSaveGame(events.GetSaveData());
        Assert.That(
            loaded.GetLiveEvent(LiveEventId.KillSpecificEnemies_June2026)!.tieredEventConfig!.GetCurrentTierRemainingObjects(),
            Is.EqualTo(24)
        );

        events.LoadSaveGame(
            new()
            {
                liveEvents =
                [
                    new()
                    {
                        id = 41,
                        level = 5,
                        progress = 9999,
                    },
                    new() { id = 600 },
                ],
            }
        );
        Assert.That(
            (events.IsLiveEventCompleted(LiveEventId.KillSpecificEnemies_June2026), events.GetCurrentLiveEvent()!.IsClaimable),
            Is.EqualTo((true, false))
        );
    }

    [TestCase("2026-10-16", 1, 2, TestName = "The week of dungeons counts the dungeon, not the points")]
    [TestCase("2026-12-20", 12, 3, TestName = "Christmas counts the points")]
    public void PresentsFillByTheirTheme(string date, int counted, int fightsForFirstPresent)
    {
        using var game = new TestGame(date);
        var events = game.gameController.liveEventsController;
        for (int fight = 1; fight <= fightsForFirstPresent; fight++)
        {
            Assert.That(events.OnPresentPointsCollected(12, dungeonCompleted: true, guildCampCompleted: false), Is.EqualTo(counted));
            Assert.That(events.GetCurrentLiveEvent()!.IsClaimable, Is.EqualTo(fight == fightsForFirstPresent));
        }
    }

    [Test]
    public void PresentsThatNothingFillsAreAMistakeInTheCalendar()
    {
        var calendar = new LiveEventsController().scheduledLiveEvents;
        var christmas = calendar.Find(entry => entry.liveEventId == LiveEventId.Christmas_December2026)!;
        Assert.That(MistakesIn(christmas), Is.Empty);
        christmas.themeType = LiveEventThemeType.Halloween;
        Assert.That(MistakesIn(christmas), Has.Count.EqualTo(1));

        static RowErrors MistakesIn(LiveEvent entry)
        {
            var errors = new RowErrors();
            entry.Check(errors);
            return errors;
        }
    }

    [Test]
    public void EventPointsAreSpentOnlyWhenTheyAreThere()
    {
        using var game = new TestGame("2026-10-27");
        var events = game.gameController.liveEventsController;
        events.OnPointsCollected(100);
        Assert.That(
            new[] { 101, 0, -5, 100, 1 }.Select(events.TrySpendCollectedPoints).ToList(),
            Is.EqualTo(new[] { false, false, false, true, false })
        );
    }
}
