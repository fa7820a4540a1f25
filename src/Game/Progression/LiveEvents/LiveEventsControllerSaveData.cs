namespace Vornhollow.Game;

/// <summary>The progress in every event of the calendar, as it is kept between sessions.</summary>
public class LiveEventsControllerSaveData
{
    public List<LiveEventSaveData>? liveEvents;
}

/// <summary>One event in the save; <see cref="level"/> and <see cref="progress"/> are the place on its ladder.</summary>
public class LiveEventSaveData
{
    public int id,
        level,
        progress,
        collectedAmount;
    public int numPack0Bought,
        numPack1Bought,
        numPack2Bought,
        numPack3Bought;
    public int currentPresentRound,
        currentPresentProgress;
}
