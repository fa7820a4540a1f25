namespace Vornhollow.Game;

/// <summary>The quests in progress, the place in the story and what the arrow follows.</summary>
public class QuestControllerSaveData
{
    public List<QuestSaveData>? quests;
    public int lastCompletedMainQuestId;
    public TrackingTargetSaveData? trackingTarget;
    public List<QuestSaveData>? expiredQuests;
}

/// <summary>One active quest. Where its goal lies is not kept.</summary>
public class QuestSaveData
{
    public int questConfigId,
        targetId,
        targetAmount;
    public bool back;
    public int currentAmount,
        senderNpcId,
        mainQuestId;
    public bool mainQuestStarted;
    public long expireTime;
}

/// <summary>The quest or challenge that the arrow follows.</summary>
public class TrackingTargetSaveData
{
    public bool isChallenge,
        isMonthlyChallenge,
        isGuildChallenge;
    public string? monthlyChallengeMonth;
    public int questConfigId,
        targetId,
        targetAmount;
    public double targetCoordLat,
        targetCoordLon;
    public int currentAmount;
    public long expireTime;
    public int mainQuestId;
}
