namespace Vornhollow.Game;

/// <summary>The calendar of themed weeks that run for all players at once: which is on now, which comes next.</summary>
public partial class LiveEventsController : Controller
{
    public readonly List<LiveEventTheme> liveEventThemes = Table.Load<LiveEventTheme>("liveEventThemes");
    public readonly List<LiveEvent> scheduledLiveEvents = Table.Load<LiveEvent>("liveEvents");

    public LiveEventsController()
    {
        var handMade = Table.Load<HandMadeTier>("liveEventLadders").ToLookup(tier => tier.ladderName, tier => (TieredEventTierConfig)tier);
        foreach (var entry in scheduledLiveEvents)
        {
            entry.liveEventTheme = GetLiveEventTheme(entry.themeType) ?? new();
            if (entry.standardLadder != null)
                entry.tieredEventConfig = new() { tiers = entry.standardLadder.MakeTiers() };
            else if (entry.ladderName != null)
                entry.tieredEventConfig = new() { tiers = [.. handMade[entry.ladderName]] };
        }
    }

    // The server's last word and not the running clock, so that no event begins or ends on a guess.
    private DateTime Now => TimeUtil.GetDateTime(Scene.Clock.Server.LastReceived);

    public void LoadSaveGame(LiveEventsControllerSaveData? data)
    {
        foreach (var saved in data?.liveEvents ?? [])
        {
            if (saved == null || GetLiveEvent((LiveEventId)saved.id) is not { } entry)
                continue;
            entry.tieredEventConfig?.currentTier = Math.Max(saved.level, 0);
            entry.tieredEventConfig?.currentTierProgress = Math.Max(saved.progress, 0);
            entry.collectedAmount = Math.Max(saved.collectedAmount, 0);
            entry.numPack0Bought = Math.Max(saved.numPack0Bought, 0);
            entry.numPack1Bought = Math.Max(saved.numPack1Bought, 0);
            entry.numPack2Bought = Math.Max(saved.numPack2Bought, 0);
            entry.numPack3Bought = Math.Max(saved.numPack3Bought, 0);
            entry.currentPresentRound = Math.Max(saved.currentPresentRound, 0);
            entry.currentPresentProgress = Math.Max(saved.currentPresentProgress, 0);
        }
    }

    public LiveEventsControllerSaveData GetSaveData() =>
        new()
        {
            liveEvents = scheduledLiveEvents.ConvertAll(entry => new LiveEventSaveData
            {
                id = (int)entry.liveEventId,
                level = entry.tieredEventConfig?.currentTier ?? 0,
                progress = entry.tieredEventConfig?.currentTierProgress ?? 0,
                collectedAmount = entry.collectedAmount,
                numPack0Bought = entry.numPack0Bought,
                numPack1Bought = entry.numPack1Bought,
                numPack2Bought = entry.numPack2Bought,
                numPack3Bought = entry.numPack3Bought,
                currentPresentRound = entry.currentPresentRound,
                currentPresentProgress = entry.currentPresentProgress,
            }),
        };

    /// <summary>Where two events overlap, the one that stands first in the calendar runs.</summary>
    public LiveEvent? GetCurrentLiveEvent()
    {
        if (!gameController.configController.featureLiveEventsEnabled)
            return null;
        var now = Now;
        foreach (var entry in scheduledLiveEvents)
            if (entry.startTime <= now && now <= entry.endTime)
                return entry;
        return null;
    }

    public LiveEvent? GetNextUpcomingLiveEvent()
    {
        if (!gameController.configController.featureLiveEventsEnabled)
            return null;
        var now = Now;
        LiveEvent? next = null;
        foreach (var entry in scheduledLiveEvents)
            if (entry.startTime > now && (next == null || entry.startTime < next.startTime))
                next = entry;
        return next;
    }

    /// <summary>The event that gets a poster of its own. None does: the HUD's button announces them.</summary>
    public LiveEvent? GetUpcomingLiveEvent() => null;

    /// <summary>The server time at which the running event is over or the next begins; none after the calendar's end.</summary>
    public long? GetNextChangeTime() =>
        (GetCurrentLiveEvent()?.endTime.AddSeconds(1) ?? GetNextUpcomingLiveEvent()?.startTime) is { } time
            ? TimeUtil.GetUnixTime(time)
            : null;

    public LiveEvent? GetLiveEvent(LiveEventId id) => scheduledLiveEvents.Find(entry => entry.liveEventId == id);

    public LiveEventTheme? GetLiveEventTheme(LiveEventThemeType themeType) =>
        liveEventThemes.Find(theme => theme.liveEventThemeType == themeType);

    public string GetLiveEventTitleTerm(LiveEventThemeType themeType) =>
        GetLiveEventTheme(themeType)?.titleTerm ?? LiveEventTheme.GeneralTitleTerm;

    public string GetLiveEventTitle(LiveEventThemeType themeType) => Texts.Get(GetLiveEventTitleTerm(themeType));

    public string GetLiveEventDescription(LiveEventThemeType themeType) =>
        GetLiveEventTheme(themeType)?.descriptionTerm is { } term ? Texts.Get(term) : "";

    /// <summary>Every tier is claimed; also asked about events long past.</summary>
    public bool IsLiveEventCompleted(LiveEventId id) =>
        GetLiveEvent(id)?.tieredEventConfig is { } ladder && ladder.GetCurrentTierConfig() == null;

    public TieredEventConfig? GetActiveTieredEventConfig() => GetCurrentLiveEvent()?.tieredEventConfig;

    public LiveEvent? GetActiveStoreDiscountLiveEvent() =>
        GetCurrentLiveEvent() is { storeDiscountMultiplier: not 1 } current ? current : null;

    public bool IsTieredEventActive() => GetActiveTieredEventConfig() != null;

    public bool IsCollectEventActive() => GetCurrent(LiveEventLogicType.ShopEvent) != null;

    public bool IsCollectTieredEventActive() => GetCurrent(LiveEventLogicType.TieredEvent) != null;

    public bool IsPresentEventActive() => GetCurrent(LiveEventLogicType.PresentEvent) != null;

    private LiveEvent? GetCurrent(LiveEventLogicType logicType) =>
        GetCurrentLiveEvent() is { } current && current.liveEventLogicType == logicType ? current : null;
}
