namespace Vornhollow.Game;

/// <summary>The creature collection: what the player has of every species, and which of them walks along as companion.</summary>
public partial class EnemyCollectController : Controller
{
    /// <summary>Far beyond anything play reaches, and low enough that no price overflows.</summary>
    public const int MaxLevel = 1000;

    public CompanionBattleRewardSaveData? lastBattleReward;
    public EnemyId companionEnemyConfigId = EnemyId.None;
    public int companionEnemyConfigVariationId;
    public List<EnemyCollectInfo> enemyCollectInfos = [];
    public EnemyCollectInfoFilter enemyCollectInfoFilter = new();

    public bool IsMythicCompanion => GetCurrentQuality(companionEnemyConfigId) == EnemyQuality.Mythic;

    public EnemyCollectInfo? GetCollectInfo(EnemyId id)
    {
        foreach (var info in enemyCollectInfos)
            if (info.id == id)
                return info;
        return null;
    }

    public EnemyConfig? GetCompanionEnemyConfig() => GetCompanionEnemyConfig(companionEnemyConfigId);

    public EnemyConfig? GetCompanionEnemyConfig(EnemyId id) => gameController.enemyController.GetEnemyConfig(id);

    public EnemyCollectInfo? GetCompanionInfo() => GetCollectInfo(companionEnemyConfigId);

    public bool IsUnlocked(EnemyId id) => SeasonalCollections.Owns(GetCollectInfo(id), SeasonalCollections.Normal);

    /// <summary>The species' own quality, raised by its promotions.</summary>
    public EnemyQuality GetCurrentQuality(EnemyId id) => (EnemyQuality)RarityOf(id);

    public int GetCompanionLevel() => GetLevel(companionEnemyConfigId);

    public int GetLevel(EnemyId id) => GetCollectInfo(id)?.level ?? 1;

    public int GetCollectedAmountInLevel(EnemyId id) => GetCollectInfo(id)?.amountInLevel.GetValue() ?? 0;

    public int GetUnlockCount() => SeasonalCollections.Collected(this, SeasonalCollections.Normal);

    public int GetSpecialsUnlockCount() =>
        Enumerable
            .Range(SeasonalCollections.Shiny, SeasonalCollections.Christmas)
            .Sum(appearanceId => SeasonalCollections.Collected(this, appearanceId));

    public int GetAmountForEnemyKill(EnemyQuality quality) =>
        gameController.enemyController.GetQuality(quality) is { } row ? RandomUtil.Range(row.fewestPoints, row.mostPoints + 1) : 0;

    public int GetRequiredAmountForLevelUp(EnemyQuality speciesQuality, int level) =>
        gameController.enemyController.GetQuality(speciesQuality) is { } row ? level * level * row.pointsForFirstLevel : 1;

    public void Add(EnemyId id, int amount)
    {
        if (GetCollectInfo(id) is not { } info)
            return;

        info.amountInLevel = new SafeInt((int)Math.Clamp((long)info.amountInLevel.GetValue() + amount, 0, int.MaxValue));
        gameController.achievementsController.CheckCompanions();
    }

    /// <summary>The player's companion first, then his favorites, then the species he has collected most of.</summary>
    public IEnumerable<EnemyId> GetFamiliar() =>
        from info in enemyCollectInfos
        let isCompanion = info.id == companionEnemyConfigId
        where isCompanion || info.favorite || info.level > 1 || info.amountInLevel.GetValue() > 0
        orderby isCompanion descending, info.favorite descending, info.level descending, info.amountInLevel.GetValue() descending
        select info.id;

    public bool IsOnGuard(EnemyId id) => id != EnemyId.None && gameController.buildController.IsCompanionInGuardTower((int)id);

    /// <summary>Declines an appearance that is not collected, and the guard of a tower.</summary>
    public bool TryChooseCompanion(EnemyId id, int appearanceId)
    {
        if (GetCollectInfo(id) is not { } info || !SeasonalCollections.Owns(info, appearanceId) || IsOnGuard(id))
            return false;

        info.preferredAppearanceId = appearanceId;
        SetCompanion(id, appearanceId);
        return true;
    }

    public void DismissCompanion() => SetCompanion(EnemyId.None, SeasonalCollections.Normal);

    public void UnlockedVariant(EnemyId id, int appearanceId)
    {
        if (GetCollectInfo(id) is not { } info)
            return;

        if (appearanceId == SeasonalCollections.Shiny)
            info.unlockedSpecial0 = true;
        info.seasonalUnlocks |= SeasonalCollections.UnlockBit(appearanceId);
    }

    public void ToggleFavorite(EnemyId id)
    {
        if (GetCollectInfo(id) is not { } info)
            return;
        info.favorite = !info.favorite;
        gameController.Save(async: true);
    }

    public bool IsFavoritesFilterActive() => enemyCollectInfoFilter.favorites;

    public void SetFavoritesFilterActive(bool active) => enemyCollectInfoFilter.favorites = active;

    public bool IsPerkFilterActive(CompanionPerkId perkId) => FilterOf(perkId)?.enabled ?? false;

    public void SetPerkFilterActive(CompanionPerkId perkId, bool active) => FilterOf(perkId)?.enabled = active;

    public List<EnemyCollectInfoFilterAbility> GetEnabledPerkFilters() =>
        enemyCollectInfoFilter.abilities.FindAll(ability => ability.enabled);

    public bool HasAnyPerkFilterEnabled() => enemyCollectInfoFilter.abilities.Exists(ability => ability.enabled);

    private void SetCompanion(EnemyId id, int appearanceId)
    {
        (companionEnemyConfigId, companionEnemyConfigVariationId) = (id, appearanceId);
        gameController.mapController.UpdateCompanionModel();
        gameController.hudVC.UpdateCompanion();
        gameController.Save(async: true);
    }

    private EnemyCollectInfoFilterAbility? FilterOf(CompanionPerkId perkId) =>
        enemyCollectInfoFilter.abilities.Find(ability => ability.abilityId == perkId);

    private int RarityOf(EnemyId id) =>
        GetCompanionEnemyConfig(id) is { } config
            ? CompanionProgression.CurrentRarity((int)config.enemyQuality, GetCollectInfo(id)?.promotionSteps ?? 0)
            : 0;
}
