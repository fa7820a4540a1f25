namespace Vornhollow.Game;

/// <summary>One step of the main story: a row of story.json.</summary>
public class MainQuestConfig : ICheckedRow
{
    private const int FirstStepOfChapterTwo = 250;

    public int id;
    public int unlockLevel;
    public MainQuestNPC senderNpc;
    public QuestItemType targetTemplateType;
    public MainQuestNPC targetNpc;
    public ItemId targetItem = (ItemId)(-1);
    public EnemyId targetEnemy = (EnemyId)(-1);
    public InteractionId targetInteractionLocation = InteractionId.None;
    public int targetAmount;

    public string gotoMessage => Texts.Get(TermOf("Goto"));
    public string questOverviewMessage => Texts.Get(TermOf("Overview"));
    public string returnMessage => Texts.Get(TermOf(ReturnText));
    public string startMessage => Texts.Get(TermOf("Start"));

    /// <summary>The very last one names the hero, as "{@0}".</summary>
    public string endMessage => Texts.Get(TermOf("End"));

    public int Chapter => id >= FirstStepOfChapterTwo ? 2 : 1;

    public int TargetId =>
        targetTemplateType switch
        {
            QuestItemType.DeliverMessage => (int)targetNpc,
            QuestItemType.FindItem => (int)targetItem,
            QuestItemType.KillEnemy or QuestItemType.RescueNpc => (int)targetEnemy,
            QuestItemType.Interaction => (int)targetInteractionLocation,
            _ => 0,
        };

    public void Check(RowErrors errors)
    {
        bool isMessage = targetTemplateType == QuestItemType.DeliverMessage;
        if (senderNpc == MainQuestNPC.None)
            errors.Add($"story step {id} has no sender");
        if (targetAmount < 1 || TargetId < 0 || (isMessage && targetNpc == MainQuestNPC.None))
            errors.Add($"story step {id} does not say what it asks for");
        foreach (string text in (string[])["Goto", "Overview", "Start", "End", ReturnText])
            if (!Texts.Has(TermOf(text)))
                errors.Add($"story step {id} lacks a text: add {TermOf(text)} to English.json");
    }

    /// <summary>A message ends at its receiver, so it has no words for the way back.</summary>
    private string ReturnText => targetTemplateType == QuestItemType.DeliverMessage ? "Overview" : "Return";

    private string TermOf(string text) => $"Quests/QuestMainTemplate{id:000}{text}";
}

/// <summary>The six people of the story, by their ids on the map.</summary>
public enum MainQuestNPC
{
    None = 0,
    Diego = 14,
    Scarlet = 15,
    Garmon = 16,
    Selene = 17,
    Brakkon = 18,
    Draven = 19,
}
