namespace Vornhollow.Game;

/// <summary>One dated event: its row of the calendar, and how far the player has come in it.</summary>
public class LiveEvent : ICheckedRow
{
    public LiveEventId liveEventId;
    public LiveEventLogicType liveEventLogicType;
    public DateTime startTime,
        endTime; // UTC, both included
    public LiveEventThemeType themeType;
    public float storeDiscountMultiplier = 1;
    public bool hasUpperworldPoi,
        hasUnderworlddPoi;
    public PoiType upperworldPoiType = PoiType.LiveEventHealBuilding,
        underworldPoiType = PoiType.LiveEventRescueBuilding;
    public StandardLadder? standardLadder;
    public string? ladderName; // of a ladder made by hand

    public LiveEventTheme liveEventTheme = null!;
    public TieredEventConfig? tieredEventConfig;
    public int collectedAmount,
        numPack0Bought,
        numPack1Bought,
        numPack2Bought,
        numPack3Bought;
    public int currentPresentRound,
        currentPresentProgress;

    /// <summary>Whether a tier or a present waits for the player.</summary>
    public bool IsClaimable =>
        tieredEventConfig?.IsCurrentTierClaimable()
        ?? (
            liveEventLogicType == LiveEventLogicType.PresentEvent && currentPresentProgress >= GetCurrentPresentTarget(currentPresentRound)
        );

    public ref int TimesBought(LiveEventPack pack) =>
        ref pack.id == 0
            ? ref numPack0Bought
            : ref pack.id == 1 ? ref numPack1Bought : ref pack.id == 2 ? ref numPack2Bought : ref numPack3Bought;

    public bool HasUpperworldMapPOI() => hasUpperworldPoi;

    public bool HasUnderworldMapPOI() => hasUnderworlddPoi;

    public string GetRemainingTimeString(GameController gameController) =>
        NumUtil.FormatRemainingTime(Math.Max(0, TimeUtil.GetTimeRemaining(TimeUtil.GetUnixTime(endTime), gameController)));

    public string GetStoreDiscountMultiplierDisplayString() =>
        "+" + NumUtil.WithPercentSign($"{(int)MathF.Round(storeDiscountMultiplier * 100) - 100}");

    /// <summary>Camps or dungeons in their weeks, points in all others.</summary>
    public int GetCurrentPresentTarget(int roundIndex) =>
        themeType is LiveEventThemeType.GuildCamps or LiveEventThemeType.ClearDungeons
            ? 2 * roundIndex + 2
            : (int)MathF.Round(MathF.Pow(5f * roundIndex + 5, 2));

    public void Check(RowErrors errors)
    {
        if (endTime <= startTime)
            errors.Add($"{liveEventId} ends before it has begun");
        if (
            liveEventLogicType == LiveEventLogicType.PresentEvent
            && LiveEventsController.CountForPresents(themeType, 1, dungeonCompleted: true, guildCampCompleted: true) == 0
        )
            errors.Add($"nothing fills the presents of {liveEventId}: LiveEventsController.CountForPresents does not know {themeType}");
    }
}

/// <summary>What the player does in an event: spend points in its shop, climb five tiers, or fill present after present.</summary>
public enum LiveEventLogicType
{
    ShopEvent,
    TieredEvent,
    PresentEvent,
}
