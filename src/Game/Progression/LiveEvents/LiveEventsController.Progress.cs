using static Vornhollow.Game.TieredEventTargetType;

namespace Vornhollow.Game;

// What fights and finds add to the event that runs.
public partial class LiveEventsController
{
    public int GetCollectedPoints() => GetCurrent(LiveEventLogicType.ShopEvent)?.collectedAmount ?? 0;

    public void OnPointsCollected(int amount) => GetCurrent(LiveEventLogicType.ShopEvent)?.collectedAmount += amount;

    public bool TrySpendCollectedPoints(int amount)
    {
        if (amount <= 0 || amount > GetCollectedPoints())
            return false;
        OnPointsCollected(-amount);
        return true;
    }

    /// <summary>Answers with the points that counted.</summary>
    public int OnTieredPointsCollected(int amount)
    {
        if (GetActiveTieredEventConfig() is not { } ladder || ladder.GetCurrentTierConfig()?.targetType != CollectPoints)
            return 0;
        ladder.currentTierProgress += amount;
        return amount;
    }

    /// <summary>Answers with what counted towards the next present.</summary>
    public int OnPresentPointsCollected(int battleCurrencyAmount, bool dungeonCompleted, bool guildCampCompleted)
    {
        if (GetCurrent(LiveEventLogicType.PresentEvent) is not { } current)
            return 0;
        int gained = CountForPresents(current.themeType, battleCurrencyAmount, dungeonCompleted, guildCampCompleted);
        current.currentPresentProgress += gained;
        return gained;
    }

    /// <summary>Only these themes have something that fills a present.</summary>
    public static int CountForPresents(
        LiveEventThemeType theme,
        int battleCurrencyAmount,
        bool dungeonCompleted,
        bool guildCampCompleted
    ) =>
        theme switch
        {
            LiveEventThemeType.Christmas => Math.Max(battleCurrencyAmount, 0),
            LiveEventThemeType.GuildCamps when guildCampCompleted => 1,
            LiveEventThemeType.ClearDungeons when dungeonCompleted => 1,
            _ => 0,
        };

    public void OnRescueLeveEventBuildingUsed(int amountGained)
    {
        if (GetActiveTieredEventConfig() is { } ladder && ladder.GetCurrentTierConfig() != null)
            ladder.currentTierProgress += amountGained;
    }

    /// <param name="enemyId">-1 for the hero of another player.</param>
    public void OnEnemyKilled(
        int enemyId,
        bool isRescue = false,
        bool dungeonCompleted = false,
        bool cryptCompleted = false,
        bool shipwreckCleared = false,
        bool caveCleared = false,
        bool enemyPVP = false,
        bool enemyGuildCampCompleted = false,
        bool boss = false,
        bool settlementCompleted = false
    )
    {
        if (GetActiveTieredEventConfig() is not { } ladder || ladder.GetCurrentTierConfig() is not { } tier)
            return;
        bool counts =
            enemyId == -1
                ? tier.targetType == GuildCamps && enemyGuildCampCompleted || tier.targetType == ClearEnemyPVP && enemyPVP
                : gameController.enemyController.GetEnemyConfig((EnemyId)enemyId) is { } creature
                    && tier.targetType switch
                    {
                        RescueStrangers => isRescue,
                        Bosses => boss,
                        RaidSettlements => settlementCompleted,
                        ClearShips => shipwreckCleared,
                        ClearCaves => caveCleared,
                        ClearDungeons => dungeonCompleted,
                        ClearCrypts => cryptCompleted,
                        _ => IsOfKind(creature, tier.targetType),
                    };
        if (!counts)
            return;
        ladder.currentTierProgress++;
        gameController.battleController.tieredEventPointsGained++;
    }

    private static bool IsOfKind(EnemyConfig creature, TieredEventTargetType target) =>
        target switch
        {
            KillEpicEnemies => creature.enemyQuality == EnemyQuality.Epic,
            KillUpperworldEnemies => creature.theme != MapTheme.Underworld,
            KillUnderworldEnemies => creature.theme == MapTheme.Underworld,
            KillWaterEnemies => creature.isWaterCreature,
            KillGrasslandEnemies => creature is { theme: MapTheme.UpperworldGrass, isWaterCreature: false },
            KillDesertEnemies => creature is { theme: MapTheme.UpperworldDesert, isWaterCreature: false },
            KillSnowEnemies => creature is { theme: MapTheme.UpperworldSnow, isWaterCreature: false },
            _ => false,
        };
}
