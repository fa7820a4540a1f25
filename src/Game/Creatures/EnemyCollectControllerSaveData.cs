namespace Vornhollow.Game;

/// <summary>
/// The creature collection between sessions. Zeros are left out of a save, and 0 is a real companion: no field may start at -1.
/// </summary>
public class EnemyCollectControllerSaveData
{
    public CompanionBattleRewardSaveData? lastBattleReward;
    public int companionEnemyConfigId,
        companionEnemyConfigVariationId;
    public List<EnemyCollectInfoSaveData>? enemyCollectInfos;
    public EnemyCollectInfoFilterSaveData? enemyCollectInfoFilter;

    public bool ShouldSerializeenemyCollectInfos() => enemyCollectInfos is { Count: > 0 };
}

/// <summary>One species in the save; <see cref="id"/> is its <see cref="EnemyId"/>.</summary>
public class EnemyCollectInfoSaveData
{
    public int id,
        level,
        amountInLevel;
    public bool favorite,
        unlockedSpecial0;
    public int seasonalUnlocks,
        preferredAppearanceId,
        promotionSteps;
}

/// <summary>The collection's filter in the save.</summary>
public class EnemyCollectInfoFilterSaveData
{
    public bool favorites,
        originalRarity;
    public List<EnemyCollectInfoFilterAbilitySaveData>? abilities;
}

/// <summary>One switch of the filter in the save; <see cref="abilityId"/> is its <see cref="CompanionPerkId"/>.</summary>
public class EnemyCollectInfoFilterAbilitySaveData
{
    public int abilityId;
    public bool enabled;
}

/// <summary>The companion currencies that one won fight has dropped.</summary>
public record CompanionBattleRewardSaveData
{
    public string? id;
    public int points,
        essence,
        trackingSeconds;
    public bool bonusGranted;
}
