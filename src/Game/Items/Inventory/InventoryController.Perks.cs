namespace Vornhollow.Game;

// The extras of rare pieces, and what matching armour adds to a skill.
public partial class InventoryController
{
    private static readonly ItemPerkType[] armorPerks =
    [
        ItemPerkType.ExtraPhysicalArmor,
        ItemPerkType.ExtraPiercingArmor,
        ItemPerkType.ExtraMagicArmor,
        ItemPerkType.ExtraHealth,
        ItemPerkType.ExtraMana,
        ItemPerkType.ExtraAccuracy,
    ];

    private static readonly ItemPerkType[] weaponPerks =
    [
        ItemPerkType.ExtraDamage,
        ItemPerkType.ExtraFireDamage,
        ItemPerkType.ExtraIceDamage,
        ItemPerkType.ExtraLightningDamage,
        ItemPerkType.ExtraExplosiveDamage,
    ];

    /// <summary>By rarity: where its rolls begin. They end just below the next one's.</summary>
    private static readonly int[] armorPerkSteps = [0, 1, 3, 5, 7, 10],
        weaponPerkSteps = [0, 1, 5, 10, 20, 30];

    /// <returns>Null for what is neither weapon nor armour.</returns>
    public ItemPerk? AddRandomPerkToUniqueItem(Item uniqueItem, ItemRarity itemRarity)
    {
        if (!CanItemBeEquiped(uniqueItem))
            return null;

        var perk = DrawPerk(uniqueItem.itemType, itemRarity, RandomUtil.Range);
        uniqueItem.rarity = itemRarity;
        uniqueItem.perks.Add(perk);
        return perk;
    }

    /// <param name="draw">A number from the first up to, but without, the second.</param>
    public static ItemPerk DrawPerk(ItemType itemType, ItemRarity itemRarity, Func<int, int, int> draw)
    {
        var (types, steps) = IsWeapon(itemType) ? (weaponPerks, weaponPerkSteps) : (armorPerks, armorPerkSteps);
        var perk = new ItemPerk { type = types[draw(0, types.Length)] };
        if (Enum.IsDefined(itemRarity))
            perk.delta = draw(steps[(int)itemRarity], steps[(int)itemRarity + 1]);
        if (perk.type is ItemPerkType.ExtraHealth or ItemPerkType.ExtraMana)
            perk.delta *= 2;
        return perk;
    }

    public void RemoveAllPerksFromUniqueItem(long uniqueItemId)
    {
        if (GetUniqueItem(uniqueItemId) is { } item)
            (item.rarity, item.perks) = (ItemRarity.Common, []);
    }

    public int GetPerkPower(ItemPerkType perkType) => SumPerks(perkType, ItemCategory.Armor) + SumPerks(perkType, ItemCategory.Weapons);

    public int GetHealthFromPerks() => SumPerks(ItemPerkType.ExtraHealth, ItemCategory.Armor);

    public int GetManaFromPerks() => SumPerks(ItemPerkType.ExtraMana, ItemCategory.Armor);

    public int GetAccuracyFromPerks() => SumPerks(ItemPerkType.ExtraAccuracy, ItemCategory.Armor);

    public int GetSetAmount(Item item) => GetSetAmount(item.quality, item.armorType);

    public int GetSetAmount(ItemQuality targetQuality, ArmorType targetArmorType)
    {
        int count = 0;
        foreach (var item in items)
            if (item.equiped && item.armorType == targetArmorType && item.quality == targetQuality && !IsWeapon(item.itemType))
                count++;
        return count;
    }

    public static int GetSetSkillBonusForAmount(int amount) =>
        amount switch
        {
            3 or 4 => 1,
            >= 5 and <= 8 => 2,
            9 => 4,
            _ => 0,
        };

    public int GetSetBonus(SkillType skillType)
    {
        var armorType = skillType switch
        {
            SkillType.Strength => ArmorType.Heavy,
            SkillType.Dexterity => ArmorType.Medium,
            SkillType.SpellPower => ArmorType.Light,
            _ => ArmorType.None,
        };
        if (armorType == ArmorType.None)
            return 0;

        int bonus = 0;
        for (var tier = ItemQuality.Tier1; tier <= ItemQuality.Tier12; tier++)
            bonus += GetSetSkillBonusForAmount(GetSetAmount(tier, armorType));
        return bonus;
    }

    /// <summary>Only the first perk of a piece counts.</summary>
    private int SumPerks(ItemPerkType perkType, ItemCategory category)
    {
        int sum = 0;
        foreach (var item in items)
            if (item.equiped && item.perks is [var perk, ..] && perk.type == perkType && IsItemInCategory(item, category))
                sum += (int)perk.delta;
        return sum;
    }
}
