namespace Vornhollow.Game;

/// <summary>What a bag holds, between sessions and in the records of other players.</summary>
public class InventoryControllerSaveData
{
    public bool helmetHidden,
        capeHidden;
    public long nextUniqueItemId;
    public int additionalInventoryCapacity,
        rewardedInventoryCapacity;
    public ItemSaveData[]? items;
    public List<ItemRewardSaveData>? owedRewards; // won, but still on the reward screen

    public bool ShouldSerializeitems() => items is { Length: > 0 };
}

/// <summary>One stack or piece. Type, price, weight and power always come from the catalogue.</summary>
public class ItemSaveData
{
    public int id;
    public long uniqueId;
    public bool equiped,
        equipedOffhanded,
        crafted;
    public int amount,
        rarity;
    public bool fav;
    public ItemPerkSaveData[]? perks;
    public int color0,
        color1,
        color2,
        decalId;

    public bool ShouldSerializeperks() => perks is { Length: > 0 };
}

/// <summary>One perk of a piece.</summary>
public class ItemPerkSaveData
{
    public int id,
        type;
    public float delta;
}
