using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>The catalogue of species and companion perks, and the draws that decide which creature is met where.</summary>
public class EnemyController : Controller
{
    private const float UnderworldScale = 0.9f;

    /// <summary>Seeded draws walk this list, so its order is part of the rules.</summary>
    public readonly List<EnemyConfig> enemyConfigs = Table.Load<EnemyConfig>("creatures");
    public readonly List<CompanionPerkConfig> companionPerkConfigs = Table.Load<CompanionPerkConfig>("perks");

    /// <summary>Stands where no companion is chosen yet.</summary>
    public readonly string iconWolfWhiteSprite = SpritePath.Icon("wolf-head", "cream", "light");

    // By quality, because drawing the creatures of a tile asks for it thousands of times.
    private readonly CreatureQuality?[] qualities = new CreatureQuality?[(int)EnemyQuality.Epic + 1];

    public EnemyController()
    {
        foreach (var row in Table.Load<CreatureQuality>("creatureQualities"))
            qualities[(int)row.quality] = row;
        foreach (var config in enemyConfigs.Where(config => config.theme == MapTheme.Underworld))
        {
            config.healthMultiplier *= UnderworldScale;
            config.damageMultiplier *= UnderworldScale;
        }
    }

    public EnemyConfig? GetEnemyConfig(EnemyId id)
    {
        foreach (var config in enemyConfigs)
            if (config.id == id)
                return config;
        return null;
    }

    public List<EnemyConfig> GetEnemyConfigs(EnemyQuality quality) =>
        enemyConfigs.FindAll(config => quality == EnemyQuality.All || config.enemyQuality == quality);

    public CompanionPerkConfig? GetCompanionPerkConfig(CompanionPerkId id) => companionPerkConfigs.Find(perk => perk.id == id);

    public List<CompanionPerkConfig?> GetAllCompanionPerkConfigs() => [.. Enum.GetValues<CompanionPerkId>().Select(GetCompanionPerkConfig)];

    public List<CompanionPerkConfig> GetEnabledCompanionPerkConfigs() =>
        companionPerkConfigs.FindAll(perk => perk.id != CompanionPerkId.Overpowered);

    public string GetQualityDescription(EnemyQuality quality) =>
        quality is >= EnemyQuality.Common and <= EnemyQuality.Epic ? Texts.Get($"Items/ItemRarityShort{(int)quality}") : "?";

    public SKColor GetColorForQuality(EnemyQuality quality) =>
        quality switch
        {
            EnemyQuality.Common => gameController.inventoryController.commonItemColor,
            EnemyQuality.Rare => gameController.inventoryController.rareItemColor,
            EnemyQuality.Legendary => gameController.inventoryController.legendaryItemColor,
            EnemyQuality.Epic => gameController.inventoryController.epicItemColor,
            EnemyQuality.Mythic => gameController.inventoryController.mythicItemColor,
            _ => SKColors.White,
        };

    /// <summary>None for what no species can be.</summary>
    public CreatureQuality? GetQuality(EnemyQuality quality) =>
        quality is >= EnemyQuality.Common and <= EnemyQuality.Epic ? qualities[(int)quality] : null;

    public float GetQualityHealthMultiplier(EnemyConfig config) => GetQuality(config.enemyQuality)?.health ?? 0;

    public int GetEnemyHealth(EnemyConfig config, int level) =>
        (int)(config.healthMultiplier * gameController.progressController.GetBaseEnemyHealth(level) * GetQualityHealthMultiplier(config));

    public EnemyConfig GetRandomEnemyConfig() => enemyConfigs[RandomUtil.Next(enemyConfigs.Count)];

    public EnemyConfig GetRandomEnemyConfigWithMinQuality(EnemyQuality minQuality, bool includeUnderworld)
    {
        var candidates = enemyConfigs.FindAll(config =>
            config.enemyQuality >= minQuality && (includeUnderworld || config.theme != MapTheme.Underworld)
        );
        return candidates[RandomUtil.Next(candidates.Count)];
    }

    /// <summary>The same creature for every player at this point within one server hour; none when no species fits.</summary>
    public EnemyConfig? GetRandomEnemyConfig(
        MapTheme theme,
        int playerLevel,
        int poiId,
        EnemyRegion region,
        EnemyQuality minQuality,
        EnemyQuality maxQuality,
        bool allowWaterBased
    )
    {
        bool isEpicHunted = AreEpicCreaturesHunted();
        int total = 0;
        foreach (var config in enemyConfigs)
            total += LotsOf(config);
        if (total == 0)
            return null;

        int lot = new MTRandom(poiId + TimeUtil.GetServerHoursSinceEpoch(gameController)).Next(0, total);
        foreach (var config in enemyConfigs)
            if ((lot -= LotsOf(config)) < 0)
                return config;
        return null;

        int LotsOf(EnemyConfig config)
        {
            if (config.isWaterCreature && !allowWaterBased || !LivesIn(config, theme, region))
                return 0;
            if (config.enemyQuality < minQuality || config.enemyQuality > maxQuality)
                return 0;
            int lots = GetQuality(config.enemyQuality)?.lots ?? 1;
            return isEpicHunted && config.enemyQuality == EnemyQuality.Epic ? 2 * lots : lots;
        }
    }

    public EnemyConfig? GetRandomQuestEnemyConfig(
        MapTheme theme,
        int seedId,
        EnemyQuality minQuality,
        EnemyQuality maxQuality,
        bool allowWaterBased
    ) => GetRandomEnemyConfig(theme, playerLevel: 0, seedId, EnemyRegion.All, minQuality, maxQuality, allowWaterBased);

    /// <summary>An epic species that changes every quarter of an hour.</summary>
    public EnemyConfig GetRandomBossConfig(int poiId)
    {
        var epics = GetEnemyConfigs(EnemyQuality.Epic);
        return epics[new MTRandom(poiId + TimeUtil.GetServerQuaterHoursTodaySinceEpoch(gameController)).Next(0, epics.Count)];
    }

    /// <summary>An event asks for them, and twice as many are met.</summary>
    public bool AreEpicCreaturesHunted() =>
        gameController.liveEventsController.GetActiveTieredEventConfig()?.GetCurrentTierConfig()?.targetType
        == TieredEventTargetType.KillEpicEnemies;

    /// <summary>The waters are shared: a water creature of the upper world swims in all of them.</summary>
    private static bool LivesIn(EnemyConfig config, MapTheme theme, EnemyRegion region) =>
        region switch
        {
            EnemyRegion.Water => config.isWaterCreature && (config.theme == theme || config.theme != MapTheme.Underworld),
            EnemyRegion.Land => !config.isWaterCreature && config.theme == theme,
            _ => config.theme == theme,
        };
}
