using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

public class ReminderTests
{
    private const int Hour = 3600,
        Day = 24 * Hour;

    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private long Now => TimeUtil.GetServerUnixTime(Hub);

    [SetUp]
    public void Start() => game = new TestGame("2026-05-31 12:00");

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void EachThingThatWillBeReadyHasItsReminder()
    {
        Hub.liveEventsController.scheduledLiveEvents.RemoveRange(2, Hub.liveEventsController.scheduledLiveEvents.Count - 2);
        var (running, next) = (Hub.liveEventsController.scheduledLiveEvents[0], Hub.liveEventsController.scheduledLiveEvents[1]);
        Assert.That(Reminders(), Is.EqualTo(new[] { At("NewMonthlyChallengesResetMessage", 12 * Hour), At("InactiveMessage", 2 * Day) }));

        Hub.mapController.activeCooldowns = [new() { endTime = Now + 900 }, new() { endTime = Now + 300 }];
        var hunt = Hub.challengesController;
        (hunt.activeChallengeType, hunt.activeChallengeCompleted, hunt.activeChallengeExpireTS) = (
            ChallengesController.ChallengeType.KillSpecificEnemy,
            true,
            Now + 500
        );
        Hub.monthlyChallengesController.activeChallenges =
        [
            new() { unlockDate = Now - 50 },
            new() { unlockDate = Now + 700 },
            new() { unlockDate = Now + 600 },
        ];
        Hub.guildController.activeGuildId = "owls";
        Building pit = Built(BuildingId.SpawnPit, Now),
            wheel = Built(BuildingId.SpinWheel, Now),
            empty = Built(BuildingId.DefendTower, Now - Day + 60);
        empty.targetId = -1;
        Hub.buildController.activeBuildings =
        [
            pit,
            wheel,
            empty,
            Built(BuildingId.DefendTower, Now - 2 * Day),
            Built(BuildingId.DefendTower, Now - Hour),
        ];
        Hub.fortuneWheelController.lastDefaultSpinUsedTime = Now;
        game.SetBalance(Currency.EnergyId, Hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance - 10);
        game.SetBalance(Currency.MovementId, 290);
        Hub.gnomeController.activeDayCompleted = Hub.dailyRewardsController.currentDayClaimed = true;
        running.startTime = TimeUtil.GetDateTime(Now - Day);
        running.endTime = TimeUtil.GetDateTime(Now + Day);
        next.startTime = TimeUtil.GetDateTime(Now + 3 * Day);
        next.endTime = TimeUtil.GetDateTime(Now + 4 * Day);

        Assert.That(
            Reminders(),
            Is.EqualTo(
                new[]
                {
                    At("AllCooldownsEndedMessage", 900),
                    At("NewTreasureMapChallengeMessage", 500),
                    At("NewMonthlyChallengesResetMessage", 12 * Hour),
                    At("NewMonthlyChallengesNewSetResetMessage", 600),
                    At("InactiveGuildMessage", 2 * Day),
                    At("SpawnPitRespawnMessage", Hub.buildController.GetResourceGenerationDuration(pit)),
                    At("FortuneWheelAvailableMessage", Hub.fortuneWheelController.GetDailySpinTimeRemaining(1)),
                    At("GuardTowerReadyMessage", 23 * Hour),
                    At("HealthRestoreMessage", 30),
                    At("MovementRestoreMessage", 600),
                    At("GnomeRespawnedMessage", 12 * Hour),
                    At("DailyRewardsTitleMessage", 18 * Hour),
                    At("UpcomingLiveEventMessage", 3 * Day),
                    At("EndingLiveEventMessage", 12 * Hour),
                }
            )
        );
        Assert.That(Hub.localPushNotificationsController.GetReminders().Select(reminder => reminder.title), Has.None.Empty);

        static Building Built(BuildingId kind, long lastClaim) =>
            new()
            {
                buildingId = (int)kind,
                level = 1,
                lastClaim = lastClaim,
            };
        static (string, double) At(string term, long seconds) => (Texts.Get("Notifications/" + term), Math.Round(seconds / 10.0));
        List<(string, double)> Reminders() =>
            Hub
                .localPushNotificationsController.GetReminders()
                .ConvertAll(reminder => (reminder.description, Math.Round(reminder.durationTillTrigger / 10.0)));
    }

    [TestCase("unfocused", true)]
    [TestCase("minimised", true)]
    [TestCase("back again", false)]
    [TestCase("switched off", false)]
    [TestCase("never asked", false)]
    public void AReminderIsShownWhenItFallsDueInTheBackground(string state, bool isShown)
    {
        List<string> shown = [];
        var desktop = new DesktopNotifications((title, _) => shown.Add(title));
        game.Host.Notifications = desktop;
        if (state != "never asked")
            Hub.localPushNotificationsController.Initialize();
        Hub.settingsController.notificationsEnabled = state != "switched off";
        game.SetBalance(Currency.EnergyId, Hub.walletController.GetCurrency(Currency.EnergyId)!.maxBalance - 10);

        game.Loop.Handle(state == "minimised" ? new WindowMinimised(0, true) : new WindowFocusChanged(0, false));
        foreach (int second in new[] { 0, 29 })
            desktop.Update(DateTime.UnixEpoch.AddSeconds(second));
        Assert.That(shown, Is.Empty);
        if (state == "back again")
            game.Loop.Handle(new WindowFocusChanged(0, true));
        foreach (int second in new[] { 30, 40 })
            desktop.Update(DateTime.UnixEpoch.AddSeconds(second));
        Assert.That(shown, Is.EqualTo(isShown ? new[] { "Full health" } : []));
    }

    [Test]
    public void TheTokenIsRegisteredAgainAfterThreeDaysOrAFailure()
    {
        game.Backend.Mishaps.Fail(nameof(IGameBackend.AndroidDevicePushNotificationRegistration));
        Assert.That((Registers(daysLater: 0), Registers(0), Registers(2), Registers(1)), Is.EqualTo((false, true, false, true)));

        bool Registers(int daysLater)
        {
            long before = game.Host.Store.GetNumber("PushTokenDateTicks");
            game.Scene.Clock.DeviceTime += TimeSpan.FromDays(daysLater);
            Hub.pushNotificationsController.Initialize();
            game.Play(.1);
            return game.Host.Store.GetNumber("PushTokenDateTicks") != before;
        }
    }
}
