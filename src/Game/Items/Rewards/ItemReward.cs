namespace Vornhollow.Game;

/// <summary>One line of items in a reward, on its way into the bag.</summary>
/// <param name="item">The catalogue's template, or the very piece where one is shown.</param>
/// <param name="itemRarity">What it gets when it enters the bag; stacks are always common.</param>
public sealed class ItemReward(Item item, int amount, ItemRarity itemRarity = ItemRarity.Common)
{
    public readonly Item item = item;
    public readonly int amount = item.stackable ? amount : 1;
    public readonly ItemRarity itemRarity = item.stackable ? ItemRarity.Common : itemRarity;

    public ItemId itemId => item.id;
    public float Weight => item.weight * amount;

    /// <summary>74 % common, 20 % rare, 5 % legendary, 0.75 % epic, 0.25 % mythic.</summary>
    public static ItemRarity GetRandomItemRarity() =>
        RandomUtil.Next(100) switch
        {
            0 => RandomUtil.Next(4) == 3 ? ItemRarity.Mythic : ItemRarity.Epic,
            <= 5 => ItemRarity.Legendary,
            <= 25 => ItemRarity.Rare,
            _ => ItemRarity.Common,
        };

    /// <summary>As it will look in the bag.</summary>
    public Item ToPreview() => new(item) { rarity = itemRarity };
}

/// <summary>A line that was won but is not in the bag yet.</summary>
public class ItemRewardSaveData
{
    public int id,
        amount,
        rarity;
}
