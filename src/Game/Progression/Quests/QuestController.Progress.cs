namespace Vornhollow.Game;

// What the rest of the game reports. These hooks only count; their callers save.
public partial class QuestController
{
    public void OnEnemyKilled(EnemyConfig? enemyConfig)
    {
        if (enemyConfig != null)
            Advance(QuestItemType.KillEnemy, (int)enemyConfig.id);
    }

    public void OnNpcRescued(EnemyConfig? enemyConfig, MapNpcConfig? npcConfig)
    {
        if (enemyConfig != null)
            Advance(QuestItemType.RescueNpc, (int)enemyConfig.id);
    }

    public void OnDungeonCleared()
    {
        if (gameController.mapController.darkTheme)
        {
            Advance(QuestItemType.ClearCrypt);
            Advance(QuestItemType.SideQuestClearCrypts);
        }
        else
            Advance(QuestItemType.ClearDungeon);
    }

    public void OnCaveCleared() => Advance(QuestItemType.SideQuestClearCaves);

    public void OnShipCleared() => Advance(QuestItemType.SideQuestClearShips);

    public void OnEnemyPvpCleared() => Advance(QuestItemType.ClearEnemyPVP);

    public void OnGuildCampCleared() => Advance(QuestItemType.ClearGuildCamp);

    public void OnInteractionPoiUsed(InteractionId id) => Advance(QuestItemType.Interaction, (int)id);

    /// <summary>Quests for an item follow what is in the bag: selling or using it opens them again.</summary>
    public void OnItemUpdated(Item item) => CountItems(item.id);

    private void CountItemsFor(Quest quest)
    {
        if (TargetTypeOf(quest) == QuestItemType.FindItem)
            CountItems((ItemId)quest.targetId);
    }

    private void CountItems(ItemId id) =>
        SetProgress(QuestItemType.FindItem, (int)id, _ => gameController.inventoryController.GetAmountIncludingNonStackables(id));

    private void Advance(QuestItemType targetType, int? targetId = null) => SetProgress(targetType, targetId, amount => amount + 1);

    private void SetProgress(QuestItemType targetType, int? targetId, Func<int, int> next)
    {
        bool peopleMove = false;
        foreach (var quest in QuestsOf(targetType).Where(quest => targetId == null || quest.targetId == targetId))
        {
            int amount = next(quest.currentAmount.GetValue());
            // Also when a step opens again: its sender must not stay on the map with nothing to say.
            peopleMove |= quest.back || amount >= quest.targetAmount;
            quest.currentAmount = new SafeInt(Math.Min(amount, quest.targetAmount));
            quest.back = amount >= quest.targetAmount;
        }
        if (peopleMove)
            gameController.mapController.UpdateNpcPois();
    }
}
