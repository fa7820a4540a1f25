namespace Vornhollow.Game;

// The collection between sessions.
public partial class EnemyCollectController
{
    public void LoadSaveGame(EnemyCollectControllerSaveData? data)
    {
        enemyCollectInfos = gameController.enemyController.enemyConfigs.ConvertAll(config => new EnemyCollectInfo { id = config.id });
        enemyCollectInfoFilter = new();
        lastBattleReward = data?.lastBattleReward;
        (companionEnemyConfigId, companionEnemyConfigVariationId) = (EnemyId.None, SeasonalCollections.Normal);
        if (data == null)
            return;

        foreach (var saved in data.enemyCollectInfos ?? [])
            if (saved != null)
                LoadSpecies(saved);

        if (GetCollectInfo((EnemyId)data.companionEnemyConfigId) is { } companion)
        {
            companionEnemyConfigId = companion.id;
            companionEnemyConfigVariationId = companion.preferredAppearanceId = OwnedOrNormal(
                companion,
                data.companionEnemyConfigVariationId
            );
        }

        if (data.enemyCollectInfoFilter is not { } filter)
            return;
        enemyCollectInfoFilter.favorites = filter.favorites;
        enemyCollectInfoFilter.originalRarity = filter.originalRarity;
        foreach (var ability in filter.abilities ?? [])
            if (ability != null)
                SetPerkFilterActive((CompanionPerkId)ability.abilityId, ability.enabled);
    }

    public EnemyCollectControllerSaveData GetSaveData() =>
        new()
        {
            // A copy, because a video's bonus still changes it.
            lastBattleReward = lastBattleReward == null ? null : lastBattleReward with { },
            companionEnemyConfigId = (int)companionEnemyConfigId,
            companionEnemyConfigVariationId = companionEnemyConfigVariationId,
            enemyCollectInfos = enemyCollectInfos.ConvertAll(info => new EnemyCollectInfoSaveData
            {
                id = (int)info.id,
                level = info.level,
                amountInLevel = info.amountInLevel.GetValue(),
                favorite = info.favorite,
                unlockedSpecial0 = info.unlockedSpecial0,
                seasonalUnlocks = info.seasonalUnlocks,
                preferredAppearanceId = info.preferredAppearanceId,
                promotionSteps = info.promotionSteps,
            }),
            enemyCollectInfoFilter = new()
            {
                favorites = enemyCollectInfoFilter.favorites,
                originalRarity = enemyCollectInfoFilter.originalRarity,
                abilities = enemyCollectInfoFilter.abilities.ConvertAll(ability => new EnemyCollectInfoFilterAbilitySaveData
                {
                    abilityId = (int)ability.abilityId,
                    enabled = ability.enabled,
                }),
            },
        };

    private void LoadSpecies(EnemyCollectInfoSaveData saved)
    {
        if (GetCollectInfo((EnemyId)saved.id) is not { } info || GetCompanionEnemyConfig(info.id) is not { } config)
            return;

        info.level = Math.Clamp(saved.level, 1, MaxLevel);
        info.amountInLevel = new SafeInt(Math.Max(0, saved.amountInLevel));
        info.favorite = saved.favorite;
        info.unlockedSpecial0 = saved.unlockedSpecial0;
        info.seasonalUnlocks = saved.seasonalUnlocks & SeasonalCollections.AllSeasonalUnlocks;
        info.preferredAppearanceId = OwnedOrNormal(info, saved.preferredAppearanceId);
        info.promotionSteps = Math.Clamp(saved.promotionSteps, 0, CompanionProgression.Mythic - (int)config.enemyQuality);
    }

    private static int OwnedOrNormal(EnemyCollectInfo info, int appearanceId) =>
        SeasonalCollections.Owns(info, appearanceId) ? appearanceId : SeasonalCollections.Normal;
}
