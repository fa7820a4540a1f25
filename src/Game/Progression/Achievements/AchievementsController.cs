namespace Vornhollow.Game;

/// <summary>The player's long-term goals. They give no reward, and their progress only ever grows.</summary>
public partial class AchievementsController : Controller
{
    private const int LastStepOfChapterOne = 240;

    public readonly List<AchievementConfig> achievementConfigs = [];
    public bool addFriendMigrationPending,
        friendsRestoreRequested;

    public void Initialize()
    {
        SetupAchievementConfigs();
        CheckCurrentProgress();
        RestoreAddFriendAchievement();
    }

    public void SetupAchievementConfigs()
    {
        if (achievementConfigs.Count == 0)
            achievementConfigs.AddRange(Table.Load<AchievementRow>("achievements").Select(row => new AchievementConfig(row)));
    }

    public void LoadSaveGame(AchievementsControllerSaveData? saveData)
    {
        SetupAchievementConfigs();
        addFriendMigrationPending = saveData?.addFriendMigrationNeeded ?? false;
        foreach (var saved in saveData?.progress?.OfType<AchievementProgressSaveData>() ?? [])
            Raise(GetAchievementConfig((AchievementId)saved.id), saved.progressUnified);
    }

    public AchievementsControllerSaveData GetSaveData()
    {
        SetupAchievementConfigs();
        return new()
        {
            progress = achievementConfigs.ConvertAll(one => new AchievementProgressSaveData
            {
                id = (int)one.id,
                progressUnified = one.progressUnified,
            }),
            addFriendMigrationNeeded = addFriendMigrationPending,
        };
    }

    public AchievementConfig? GetAchievementConfig(AchievementId id) => achievementConfigs.Find(achievement => achievement.id == id);

    public void SetAchievementProgress(AchievementId id, float amount, float maxAmount) =>
        Raise(GetAchievementConfig(id), amount / maxAmount);

    public void CompleteAchievement(AchievementId id) => Raise(GetAchievementConfig(id), 1);

    public void CheckCurrentProgress()
    {
        CheckStats();
        CheckPlayerLevel();
        CheckMainQuests();
        CheckHorses();
        CheckSettlement();
        CheckWatchTowers();
        CheckClass();
        CheckCompanions();
        CheckInventory();
    }

    public void CheckStats()
    {
        foreach (var achievement in achievementConfigs)
            if (achievement.Row.stat is { } stat)
                Raise(achievement, gameController.statsController.GetStatAmountInt(stat) / (float)achievement.Row.goal);
    }

    public void CheckPlayerLevel()
    {
        int level = gameController.progressController.level.GetValue();
        SetAchievementProgress(AchievementId.ReachLevel50, level, 50);
        SetAchievementProgress(AchievementId.ReachLevel100, level, 100);
        SetAchievementProgress(AchievementId.ReachLevel150, level, 150);
    }

    public void CheckMainQuests()
    {
        int lastStep = gameController.questController.lastCompletedMainQuestId;
        if (lastStep >= LastStepOfChapterOne)
            CompleteAchievement(AchievementId.CompleteMainStory);
        if (lastStep >= QuestController.UnderworldStepId)
            CompleteAchievement(AchievementId.UnlockUnderworldPortal);
    }

    public void CheckHorses()
    {
        if (gameController.horseController.horseConfigs.Any(horse => horse.unlocked))
            CompleteAchievement(AchievementId.BuyHorse);
    }

    public void CheckSettlement()
    {
        var settlement = gameController.buildController;
        if (settlement.settlementName != null)
            SetAchievementProgress(AchievementId.ReachSettlementLevel10, settlement.GetTownHallLevel(), 10);
        SetAchievementProgress(AchievementId.Build10Houses, CountBuildings(BuildingId.House), 10);
    }

    public void CheckWatchTowers()
    {
        if (CountBuildings(BuildingId.WatchTower) > 0)
            CompleteAchievement(AchievementId.BuildWatchtower);
    }

    public void CheckClass()
    {
        if (gameController.abilityController.classType != ClassType.None)
            CompleteAchievement(AchievementId.PickClass);
    }

    public void CheckCompanions()
    {
        var collection = gameController.enemyCollectController;
        SetAchievementProgress(
            AchievementId.UnlockAllCompanions,
            collection.GetUnlockCount(),
            gameController.enemyController.enemyConfigs.Count
        );
        int highestLevel = collection.enemyCollectInfos.Select(info => info.level).DefaultIfEmpty().Max();
        if (highestLevel > 1)
            SetAchievementProgress(AchievementId.ReachCompanionLevel10, highestLevel, 10);
    }

    public void CheckInventory()
    {
        var bag = gameController.inventoryController;
        if (bag.GetInventoryWeightLimit() >= 1000)
            CompleteAchievement(AchievementId.Reach1000InventoryCapacity);
        int epicPieces = bag.items.Count(item =>
            item.equiped && item.rarity > ItemRarity.Legendary && InventoryController.CanItemBeEquiped(item)
        );
        SetAchievementProgress(AchievementId.Equip10EpicItems, epicPieces, 10);
    }

    public void OnFriendAdded() => CompleteAchievement(AchievementId.AddFriend);

    /// <summary>Saves from before this achievement existed earn it by the friends they already have.</summary>
    public void RestoreAddFriendAchievement()
    {
        if (!addFriendMigrationPending || friendsRestoreRequested)
            return;
        if (gameController.friendsController.specialUsers.Any(user => user.isFriend))
            OnFriendAdded();
        if (GetAchievementConfig(AchievementId.AddFriend) is { IsAchieved: true })
        {
            CompleteAddFriendMigration();
            return;
        }

        friendsRestoreRequested = true;
        this.Ask(
            gameController.host.Backend.GetFriendsList(),
            friends =>
            {
                if (friends.Count > 0)
                    OnFriendAdded();
                CompleteAddFriendMigration();
            },
            _ => friendsRestoreRequested = false // the next start asks again
        );
    }

    public void CompleteAddFriendMigration()
    {
        addFriendMigrationPending = friendsRestoreRequested = false;
        gameController.Save(async: true);
    }

    private static void Raise(AchievementConfig? achievement, double progress)
    {
        if (achievement != null && progress > achievement.progressUnified)
            achievement.progressUnified = Math.Min(progress, 1);
    }

    private int CountBuildings(BuildingId id) => gameController.buildController.activeBuildings.Count(building => building.Kind == id);
}
