namespace Vornhollow.Game;

// Potions and torches whose effect lasts for a while.
public partial class Item
{
    public static SpecialBonusItemType GetSpecialBonusItemType(Item item) =>
        item.id switch
        {
            >= ItemId.SmallAccuracyPotion and <= ItemId.ExtraLargeCompanionPotion => (SpecialBonusItemType)(
                (item.id - ItemId.SmallAccuracyPotion) / 4
            ),
            ItemId.Torches => SpecialBonusItemType.InteractionRange,
            _ => SpecialBonusItemType.None,
        };

    public static int GetSpecialBonusItemDuration(Item item) =>
        item.id == ItemId.Torches
            ? 900
            : item.quality switch
            {
                ItemQuality.Tier1 => 600,
                ItemQuality.Tier2 => 1200,
                ItemQuality.Tier3 => 2400,
                ItemQuality.Tier4 => 3600,
                _ => 1,
            };

    /// <summary>A factor, except for the torch, whose number is metres of reach.</summary>
    public static float GetSpecialBonusItemMultiplier(SpecialBonusItemType type) =>
        type switch
        {
            SpecialBonusItemType.Accuracy or SpecialBonusItemType.Xp => 1.5f,
            SpecialBonusItemType.Damage => 1.25f,
            SpecialBonusItemType.InteractionRange => 25,
            _ => 1,
        };

    public static string GetSpecialBonusItemMultiplierDisplayText(SpecialBonusItemType type, GameController gameController) =>
        type switch
        {
            SpecialBonusItemType.Accuracy or SpecialBonusItemType.Xp or SpecialBonusItemType.Damage =>
                $"{(int)MathF.Round(GetSpecialBonusItemMultiplier(type) * 100) - 100}",
            SpecialBonusItemType.InteractionRange => NumUtil.FormatDistance((int)GetSpecialBonusItemMultiplier(type), gameController),
            _ => "1",
        };

    public static string GetSpecialBonusItemDescription(Item item, GameController gameController)
    {
        var type = GetSpecialBonusItemType(item);
        if (type == SpecialBonusItemType.None)
            return "";

        string term =
            type == SpecialBonusItemType.InteractionRange ? "Items/CraftItemDescriptionTorches" : $"Items/CraftPotionDescription{type}";
        return Texts.Get(
            term,
            GetSpecialBonusItemMultiplierDisplayText(type, gameController),
            NumUtil.FormatRemainingTimeRough(GetSpecialBonusItemDuration(item), false)
        );
    }
}

public enum SpecialBonusItemType
{
    None = -1,
    Accuracy,
    Xp,
    Damage,
    Companion,
    InteractionRange,
}
