namespace Vornhollow.Game;

/// <summary>One thing in a bundle.</summary>
public class BundleEntry
{
    public ObjectType objectType;

    /// <summary>Which currency, creature, item or building; 0 for the other kinds.</summary>
    public int objectId;

    /// <summary>Seconds for the two time currencies, units of weight for storage.</summary>
    public int objectAmount;

    /// <summary>For a piece of gear; 0 leaves it to chance.</summary>
    public int objectRarity;

    public static BundleEntry Of(ObjectType type, int id, int amount, int rarity = 0) =>
        new()
        {
            objectType = type,
            objectId = id,
            objectAmount = amount,
            objectRarity = rarity,
        };

    public static BundleEntry OfCurrency(int currencyId, int amount) => Of(ObjectType.CURRENCY, currencyId, amount);

    public static BundleEntry OfExperience(int amount) => Of(ObjectType.XP, 0, amount);
}

/// <summary>The first four are the goods of a <see cref="BundleReward"/>, the others its extras.</summary>
public enum ObjectType
{
    CURRENCY,
    COMPANION,
    ITEM,
    XP,
    NO_ADS,
    STORAGE,
    STRANGERS,
    BUILDING,
    SKILLPOINTS,
}
