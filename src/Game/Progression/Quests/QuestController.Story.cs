namespace Vornhollow.Game;

// The main story: a chain of steps, of which at most one is active.
public partial class QuestController
{
    public readonly IReadOnlyList<MainQuestConfig> mainQuestTemplates = Table.Load<MainQuestConfig>("story");
    public int lastCompletedMainQuestId;

    public MainQuestConfig? GetMainQuestConfig(int id)
    {
        for (int i = 0; i < mainQuestTemplates.Count; i++)
            if (mainQuestTemplates[i].id == id)
                return mainQuestTemplates[i];
        return null;
    }

    /// <summary>The next step, if the player's level has unlocked it.</summary>
    public MainQuestConfig? GetActiveMainQuestConfig() => GetFirstOpenStep(gameController.progressController.level.GetValue());

    /// <summary>The next step whatever its level; none after the end.</summary>
    public MainQuestConfig? GetNextMainQuestConfig() => GetFirstOpenStep(int.MaxValue);

    /// <summary>The next step, while the player has not taken it on. It may also wait for his level.</summary>
    public MainQuestConfig? GetWaitingStep() => activeQuests.Exists(quest => quest.mainQuestStarted) ? null : GetNextMainQuestConfig();

    public MainQuestConfig? GetStepAfter(int mainQuestId) => mainQuestTemplates.FirstOrDefault(step => step.id > mainQuestId);

    /// <summary>The next step, if it is this very level that has opened it.</summary>
    public MainQuestConfig? GetStepOpenedAt(int level) => GetActiveMainQuestConfig() is { } step && step.unlockLevel == level ? step : null;

    /// <summary>Who waits with a step, and for which level if the player has yet to reach it.</summary>
    public string DescribeWait(MainQuestConfig step) =>
        Texts.Highlight(
            step.unlockLevel > gameController.progressController.level.GetValue()
                ? "Quests/QuestNextStepAtLevel"
                : "Quests/QuestNextStepOpen",
            gameController.npcController.GetNpc((int)step.senderNpc).name,
            $"{step.unlockLevel}"
        );

    public Quest GetMainQuestProgressOrCreate(int mainQuestId)
    {
        foreach (var quest in activeQuests)
            if (quest.mainQuestId == mainQuestId)
                return quest;

        var placeholder = new Quest { mainQuestId = mainQuestId };
        AddNewQuestOnTop(placeholder);
        return placeholder;
    }

    public void RemoveAllMainQuests() => activeQuests.RemoveAll(quest => quest.IsStoryStep);

    public void OnQuestCompleted(Quest quest) => lastCompletedMainQuestId = Math.Max(lastCompletedMainQuestId, quest.mainQuestId);

    private MainQuestConfig? GetFirstOpenStep(int level)
    {
        for (int i = 0; i < mainQuestTemplates.Count; i++)
            if (mainQuestTemplates[i] is var step && step.id > lastCompletedMainQuestId && step.unlockLevel <= level)
                return step;
        return null;
    }
}
