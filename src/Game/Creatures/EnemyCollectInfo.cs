namespace Vornhollow.Game;

/// <summary>What the player has collected of one species.</summary>
public class EnemyCollectInfo
{
    public EnemyId id;
    public int level = 1;
    public SafeInt amountInLevel = new(0);
    public bool favorite;

    /// <summary>The radiant appearance is owned.</summary>
    public bool unlockedSpecial0;
    public int promotionSteps;

    /// <summary>One bit for each seasonal appearance, Valentine lowest.</summary>
    public int seasonalUnlocks;
    public int preferredAppearanceId;
}

/// <summary>Which species the collection screen shows.</summary>
public class EnemyCollectInfoFilter
{
    public bool favorites,
        originalRarity;
    public List<EnemyCollectInfoFilterAbility> abilities =
    [
        .. Enum.GetValues<CompanionPerkId>().Select(id => new EnemyCollectInfoFilterAbility { abilityId = id }),
    ];
}

/// <summary>The filter's switch for one perk.</summary>
public class EnemyCollectInfoFilterAbility
{
    public CompanionPerkId abilityId;
    public bool enabled;
}
