namespace Vornhollow.Game;

public partial class Quest
{
    public int questConfigId, senderNpcId, targetId, mainQuestId;
    public bool back, mainQuestStarted, isGuildChallenge;
}

public class MainQuestConfig
{
    public int id, senderNpc, targetNpc;
    public QuestItemType targetTemplateType;
}

public class MonthlyChallenge
{
    public MonthlyChallengeType type;
    public int targetType;
    public MonthlyChallengeState state;
}

public partial class QuestController
{
    public static Quest? ActiveTrackingQuest;
    public List<Quest> activeQuests = [];
    public QuestConfig GetQuestTemplate(Quest quest) => new();
    public Quest? GetQuestWithNpcTarget(int npcId) => null;
    public List<Quest> GetQuestsWithInteractionTarget() => [];
    public MainQuestConfig? GetMainQuestConfig(int id) => null;
    public MainQuestConfig? GetActiveMainQuestConfig() => null;
    public Quest GetMainQuestProgressOrCreate(int mainQuestId) => new();
    public void OnInteractionPoiUsed(InteractionId id) { }
    public void TalkTo(POI poi) { }
}

public partial class ChallengesController
{
    public enum ChallengeType { None, KillSpecificEnemy, FindTreasure }
    public int activeChallengeTarget;
    public ChallengeType GetActiveChallengeType() => default;
    public bool OnTreasureFound() => true;
}

public partial class MonthlyChallengesController
{
    public List<MonthlyChallenge> activeChallenges = [];
    public void OnHealthFountainUsed() { }
    public void OnTavernVisited() { }
}
public enum MonthlyChallengeState { Active = 1 }
