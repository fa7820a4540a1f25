namespace Vornhollow.Game;

/// <summary>Reminds the player of what becomes ready while the game is in the background. Nothing is pending while it is in front.</summary>
public class LocalPushNotificationsController : Controller
{
    private const int Hour = 3600,
        Day = TimeUtil.SecondsPerDay,
        FarthestUnlock = 100_000_000;

    private List<LocalPushNotificationData> reminders = [];
    private bool isFocused = true;

    private SettingsController Settings => gameController.settingsController;
    private long LastServerTime => gameController.playfabController.lastReceivedServerTimestamp;

    /// <summary>A desktop asks nobody for permission.</summary>
    public void Initialize()
    {
        if (Settings.notificationsPermissionAsked)
            return;
        Settings.notificationsPermissionAsked = true;
        gameController.Save(async: true);
    }

    public void OnPNSettingChanged(bool enabled) => Schedule(isInBackground: !isFocused);

    /// <summary>All that the player would be reminded of if he turned away now.</summary>
    public List<LocalPushNotificationData> GetReminders()
    {
        reminders = [];
        RemindOfMap();
        RemindOfMonth();
        Remind(gameController.guildController.IsInGuild ? "InactiveGuild" : "Inactive", 2 * Day);
        RemindOfSettlement();
        RemindOfRefill("HealthRestore", Currency.EnergyId);
        RemindOfRefill("MovementRestore", Currency.MovementId);
        RemindOfTomorrow();
        RemindOfEvents();
        return reminders;
    }

    protected override void OnFocus(bool hasFocus) => Schedule(isInBackground: !(isFocused = hasFocus));

    /// <summary>A window that has lost the focus has scheduled already.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (isFocused)
            Schedule(isInBackground: isPaused);
    }

    private void Schedule(bool isInBackground)
    {
        bool isWanted =
            isInBackground
            && Settings is { notificationsPermissionAsked: true, notificationsEnabled: true }
            && TimeUtil.HasServerTime(gameController);
        gameController.host.Notifications.Schedule(isWanted ? GetReminders() : []);
    }

    private void RemindOfMap()
    {
        Remind(
            "AllCooldownsEnded",
            Until(gameController.mapController.activeCooldowns.Select(cooldown => cooldown.endTime).DefaultIfEmpty().Max())
        );

        // Hunt and treasure take turns.
        if (
            gameController.challengesController is
            { activeChallengeCompleted: true, activeChallengeType: not ChallengesController.ChallengeType.None } hunt
        )
            Remind(
                hunt.activeChallengeType == ChallengesController.ChallengeType.FindTreasure
                    ? "NewHuntChallenge"
                    : "NewTreasureMapChallenge",
                Until(hunt.activeChallengeExpireTS)
            );
    }

    private void RemindOfMonth()
    {
        var today = TimeUtil.GetDateTime(LastServerTime).Date;
        Remind("NewMonthlyChallengesReset", Until(TimeUtil.GetUnixTime(today.AddDays(1 - today.Day).AddMonths(1)) - 1));
        var gaps = gameController.monthlyChallengesController.activeChallenges.Select(challenge => challenge.unlockDate - LastServerTime);
        ScheduleLocalizedNotification(
            "Notifications/NewMonthlyChallengesNewSetTitle",
            "Notifications/NewMonthlyChallengesNewSetResetMessage",
            Soonest(gaps.Where(gap => gap < FarthestUnlock))
        );
    }

    private void RemindOfSettlement()
    {
        var build = gameController.buildController;
        if (build.activeBuildings.Find(building => building.Kind == BuildingId.SpawnPit) is { } pit)
            Remind("SpawnPitRespawn", build.GetTimeRemaining(pit));
        if (build.activeBuildings.Find(building => building.Kind == BuildingId.SpinWheel) is { } wheel)
            Remind("FortuneWheelAvailable", gameController.fortuneWheelController.GetDailySpinTimeRemaining(wheel.level));
        var guarded = build.activeBuildings.Where(building => building is { Kind: BuildingId.DefendTower, targetId: >= 0 });
        Remind("GuardTowerReady", Soonest(guarded.Select(build.GetGuardTimeRemaining)));
    }

    private void RemindOfRefill(string subject, int currencyId)
    {
        if (gameController.walletController.GetCurrency(currencyId) is { } currency)
            Remind(subject, (long)(currency.maxBalance - currency.balance.GetValue()) * currency.regenDuration);
    }

    private void RemindOfTomorrow()
    {
        long restOfDay = Math.Max(0, Until(LastServerTime - LastServerTime % Day + Day - 1));
        if (gameController.gnomeController.activeDayCompleted)
            Remind("GnomeRespawned", restOfDay);
        if (gameController.dailyRewardsController.currentDayClaimed)
            ScheduleLocalizedNotification(
                "Notifications/DailyRewardsTitle",
                "Notifications/DailyRewardsTitleMessage",
                restOfDay + 6 * Hour
            );
    }

    private void RemindOfEvents()
    {
        var events = gameController.liveEventsController;
        if (events.GetNextUpcomingLiveEvent() is { } next)
            ScheduleLocalizedNotification(
                events.GetLiveEventTitleTerm(next.themeType),
                "Notifications/UpcomingLiveEventMessage",
                Until(TimeUtil.GetUnixTime(next.startTime))
            );
        if (events.GetCurrentLiveEvent() is { } running)
            ScheduleLocalizedNotification(
                events.GetLiveEventTitleTerm(running.themeType),
                "Notifications/EndingLiveEventMessage",
                Until(TimeUtil.GetUnixTime(running.endTime) - 12 * Hour)
            );
    }

    private void Remind(string subject, long seconds) =>
        ScheduleLocalizedNotification($"Notifications/{subject}Title", $"Notifications/{subject}Message", seconds);

    private void ScheduleLocalizedNotification(string titleTerm, string messageTerm, long seconds)
    {
        if (seconds > 0)
            reminders.Add(new(reminders.Count, Texts.Get(titleTerm), Texts.Get(messageTerm), int.CreateSaturating(seconds)));
    }

    private long Until(long time) => TimeUtil.GetTimeRemaining(time, gameController);

    private static long Soonest(IEnumerable<long> waits) => waits.Where(wait => wait > 0).DefaultIfEmpty().Min();
}
