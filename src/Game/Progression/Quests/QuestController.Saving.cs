namespace Vornhollow.Game;

public partial class QuestController
{
    /// <summary>Whoever quits while the arrow is on its way back to the story finds it there.</summary>
    private Quest? FollowedNext =>
        ActiveTrackingQuest
        ?? (returnsToStory && GetActiveMainQuestConfig() is { } step ? activeQuests.Find(quest => quest.mainQuestId == step.id) : null);

    public void LoadSaveGame(QuestControllerSaveData? saveData)
    {
        activeQuests = [];
        ActiveTrackingQuest = null;
        expiredQuests.Load(saveData?.expiredQuests);
        if (saveData == null)
            return;

        lastCompletedMainQuestId = saveData.lastCompletedMainQuestId;
        activeQuests.AddRange((saveData.quests ?? []).OfType<QuestSaveData>().Select(Restore));
        ActiveTrackingQuest = saveData.trackingTarget is { } target ? FindTracked(target) : null;
    }

    public QuestControllerSaveData GetSaveData() =>
        new()
        {
            quests = activeQuests.ConvertAll(Keep),
            lastCompletedMainQuestId = lastCompletedMainQuestId,
            trackingTarget = FollowedNext is not { } tracked
                ? null
                : new TrackingTargetSaveData
                {
                    isChallenge = tracked.isChallenge,
                    isMonthlyChallenge = tracked.isMonthlyChallenge,
                    isGuildChallenge = tracked.isGuildChallenge,
                    monthlyChallengeMonth = tracked.monthlyChallengeMonth,
                    questConfigId = tracked.questConfigId,
                    targetId = tracked.targetId,
                    targetAmount = tracked.targetAmount,
                    targetCoordLat = tracked.targetCoord?.latitude ?? 0,
                    targetCoordLon = tracked.targetCoord?.longitude ?? 0,
                    currentAmount = tracked.currentAmount.GetValue(),
                    expireTime = tracked.expireTime,
                    mainQuestId = tracked.mainQuestId,
                },
            expiredQuests = expiredQuests.Save(),
        };

    private static Quest Restore(QuestSaveData saved) =>
        new()
        {
            questConfigId = saved.questConfigId,
            targetId = saved.targetId,
            targetAmount = saved.targetAmount,
            back = saved.back,
            currentAmount = new SafeInt(saved.currentAmount),
            senderNpcId = saved.senderNpcId,
            mainQuestId = saved.mainQuestId,
            mainQuestStarted = saved.mainQuestStarted,
            expireTime = saved.expireTime,
        };

    private static QuestSaveData Keep(Quest quest) =>
        new()
        {
            questConfigId = quest.questConfigId,
            targetId = quest.targetId,
            targetAmount = quest.targetAmount,
            back = quest.back,
            currentAmount = quest.currentAmount.GetValue(),
            senderNpcId = quest.senderNpcId,
            mainQuestId = quest.mainQuestId,
            mainQuestStarted = quest.mainQuestStarted,
            expireTime = quest.expireTime,
        };

    private Quest? FindTracked(TrackingTargetSaveData target)
    {
        if (target.isChallenge || target.isMonthlyChallenge || target.isGuildChallenge)
            return new Quest
            {
                isChallenge = target.isChallenge,
                isMonthlyChallenge = target.isMonthlyChallenge,
                isGuildChallenge = target.isGuildChallenge,
                monthlyChallengeMonth = target.monthlyChallengeMonth ?? "",
                questConfigId = target.questConfigId,
                targetId = target.targetId,
                targetAmount = target.targetAmount,
                targetCoord = new Coordinates(target.targetCoordLat, target.targetCoordLon),
                currentAmount = new SafeInt(target.currentAmount),
                expireTime = target.expireTime,
                mainQuestId = target.mainQuestId,
            };

        return activeQuests.Find(quest =>
            target.mainQuestId > 0
                ? quest.mainQuestId == target.mainQuestId
                : (quest.questConfigId, quest.targetId, quest.targetAmount, quest.currentAmount.GetValue(), quest.expireTime)
                    == (target.questConfigId, target.targetId, target.targetAmount, target.currentAmount, target.expireTime)
        );
    }
}
