namespace Vornhollow.Game;

/// <summary>The player's side quests and the current step of the story, and the one target that the arrow follows.</summary>
public partial class QuestController : Controller
{
    /// <summary>The story step that opens the way to the underworld.</summary>
    public const int UnderworldStepId = 40;

    private const int DaysForQuestsWithoutEnd = 28;

    public readonly IReadOnlyList<QuestConfig> questTemplates = Table.Load<QuestConfig>("questTemplates");

    /// <summary>The story step first, then the side quests as they were accepted.</summary>
    public List<Quest> activeQuests = [];

    private readonly LaidAside<QuestSaveData> expiredQuests = new(most: 40);

    public bool KnowsUnderworld => lastCompletedMainQuestId >= UnderworldStepId;

    private long ServerTime => gameController.playfabController.lastReceivedServerTimestamp;

    public void AddNewQuest(Quest quest) => activeQuests.Add(quest);

    public void AddNewQuestOnTop(Quest quest) => activeQuests.Insert(0, quest);

    public void RemoveQuest(Quest quest)
    {
        activeQuests.Remove(quest);
        if (IsActiveTrackingQuest(quest))
            ReturnToStory();
    }

    public QuestConfig GetQuestTemplate(int id)
    {
        for (int i = 0; i < questTemplates.Count; i++)
            if (questTemplates[i].id == id)
                return questTemplates[i];
        return QuestConfig.Bare(id);
    }

    public QuestConfig GetQuestTemplate(Quest quest) =>
        quest.isGuildChallenge ? QuestConfig.Bare(quest.questConfigId) : GetQuestTemplate(quest.questConfigId);

    public int GetQuestConfigId(QuestItemType targetType) =>
        questTemplates.FirstOrDefault(template => template.targetType == targetType)?.id ?? 1;

    public QuestConfig GetQuestConfig(QuestItemType targetType) => GetQuestTemplate(GetQuestConfigId(targetType));

    /// <summary>One of the templates the player has the fewest quests of; the same for everybody with the same quests.</summary>
    public QuestConfig? GetRandomQuestTemplate(int seed)
    {
        var rarest = questTemplates
            .Where(template => template.randomQuest && (KnowsUnderworld || !LeadsToCrypts(template)))
            .GroupBy(template => activeQuests.Count(quest => !quest.IsStoryStep && quest.questConfigId == template.id))
            .MinBy(group => group.Key)
            ?.ToList();
        return rarest?[new MTRandom(seed).Next(0, rarest.Count)];

        static bool LeadsToCrypts(QuestConfig template) =>
            template.targetType is QuestItemType.ClearCrypt or QuestItemType.SideQuestClearCrypts;
    }

    /// <summary>The quest that a talk with this person continues.</summary>
    public Quest? GetQuestWithNpcTarget(int npcId)
    {
        foreach (var quest in activeQuests)
        {
            bool continues =
                quest.back ? quest.IsStoryStep && quest.senderNpcId == npcId
                : quest.IsWaitingForStart ? (int?)GetMainQuestConfig(quest.mainQuestId)?.senderNpc == npcId
                : TargetTypeOf(quest) == QuestItemType.DeliverMessage && quest.targetId == npcId;
            if (continues)
                return quest;
        }
        return null;
    }

    public int GetImportantMissionsCount()
    {
        int count = 0;
        foreach (var quest in activeQuests)
            if (quest.IsTargetReached)
                count++;
        return count;
    }

    /// <summary>What unfinished quests still need of the things this trader deals in.</summary>
    public List<ItemId> GetQuestItemsForTrader(TraderType traderType) =>
        traderType == TraderType.Settlement
            ? []
            :
            [
                .. QuestsOf(QuestItemType.FindItem)
                    .Where(quest =>
                        !quest.IsTargetReached
                        && ItemWantedBy(quest) is { } item
                        && InventoryController.GetTraderTypeForItem(item.itemType) == traderType
                    )
                    .Select(quest => (ItemId)quest.targetId),
            ];

    public bool IsAskedFor(Item item) => QuestsOf(QuestItemType.FindItem).Any(quest => quest.targetId == (int)item.id);

    /// <summary>
    /// Tells whoever is about to part with these what his quests would then lack; nothing while enough is left besides what he wears.
    /// </summary>
    public string? GetWarning(IEnumerable<TraderItem> leaving)
    {
        var bag = gameController.inventoryController;
        var lacking =
            from lot in leaving
            group lot.item.equiped ? 0 : lot.amount by lot.item.id into lots
            let needed = QuestsOf(QuestItemType.FindItem).Where(quest => quest.targetId == (int)lots.Key).Sum(quest => quest.targetAmount)
            let spare = bag.items.Where(item => item.id == lots.Key && !item.equiped).Sum(item => item.amount.GetValue())
            where needed > 0 && spare - lots.Sum() < needed
            select StringUtil.FormatQuantityLabel(bag.GetItemTemplate(lots.Key)!.name, $"{needed}");
        string things = string.Join(StringUtil.Comma, lacking);
        return things.Length == 0 ? null : Texts.Highlight("Quests/QuestStillNeeds", things);
    }

    public List<Quest> GetQuestsWithInteractionTarget() => [.. QuestsOf(QuestItemType.Interaction)];

    /// <summary>The creature or item a quest is about; none for other quests.</summary>
    public string? GetTargetName(Quest quest) =>
        TargetTypeOf(quest) switch
        {
            QuestItemType.KillEnemy or QuestItemType.RescueNpc => CreatureWantedBy(quest)?.name,
            QuestItemType.FindItem => ItemWantedBy(quest)?.name,
            _ => null,
        };

    /// <summary>One of the texts of a side quest. It names the recipient of a message, else the sender.</summary>
    public string GetText(Quest quest, string section) =>
        GetQuestTemplate(quest).GetText(section, quest.targetAmount, GetTargetName(quest), GetNpcOf(quest).name);

    /// <summary>Whom the quest leads to: the recipient of a message, else its sender.</summary>
    public MapNpcConfig GetNpcOf(Quest quest) =>
        gameController.npcController.GetNpc(
            quest.IsWaitingForStart ? (int)(GetMainQuestConfig(quest.mainQuestId)?.senderNpc ?? MainQuestNPC.None)
            : !quest.back && TargetTypeOf(quest) == QuestItemType.DeliverMessage ? quest.targetId
            : quest.senderNpcId
        );

    /// <summary>A reward that is earned waits for whoever was away. The rest comes back if only the clock was ahead.</summary>
    public void CheckAndRemoveExpiredQuests()
    {
        if (ServerTime == 0)
            return;
        while (expiredQuests.TryTake(quest => quest.expireTime >= ServerTime) is { } quest)
        {
            var returning = Restore(quest);
            AddNewQuest(returning);
            // The bag has not stood still meanwhile.
            CountItemsFor(returning);
        }
        foreach (var quest in activeQuests.FindAll(quest => !quest.IsStoryStep))
        {
            if (quest.expireTime == 0)
                quest.expireTime = ServerTime + DaysForQuestsWithoutEnd * TimeUtil.SecondsPerDay;
            if (quest.expireTime >= ServerTime || quest.IsClaimable)
                continue;
            RemoveQuest(quest);
            expiredQuests.Add(Keep(quest));
        }
    }

    private QuestItemType TargetTypeOf(Quest quest) => quest.IsWaitingForStart ? QuestItemType.None : GetQuestTemplate(quest).targetType;

    private IEnumerable<Quest> QuestsOf(QuestItemType targetType) => activeQuests.Where(quest => TargetTypeOf(quest) == targetType);

    private Item? ItemWantedBy(Quest quest) => gameController.inventoryController.GetItemTemplate((ItemId)quest.targetId);

    private EnemyConfig? CreatureWantedBy(Quest quest) => gameController.enemyController.GetEnemyConfig((EnemyId)quest.targetId);
}
