using static Vornhollow.Game.InventoryController;

namespace Vornhollow.Game;

/// <summary>Finds the weapon or piece of armour that would help the player most, going by their skills and what they own.</summary>
public sealed class MostNeededItem(InventoryController bag, SkillController skills)
{
    private const int TopTier = (int)ItemQuality.Tier12;
    private static readonly ItemType[] primaryArmorSlots = [ItemType.Chest, ItemType.Helmet, ItemType.Pants];
    private static readonly SkillType[] weaponSkills = [SkillType.SingleHanded, SkillType.DualHanded, SkillType.Bow, SkillType.MagicWand];
    private static readonly ArmorType[] armorTypes = [ArmorType.Heavy, ArmorType.Medium, ArmorType.Light];

    private readonly List<Item> gear = [.. bag.itemTemplates.Where(item => !item.stackable && TierOf(item) is >= 1 and <= TopTier)];
    private readonly List<Item> owned = bag.items.FindAll(item => !item.stackable && item.amount.GetValue() == 1);

    /// <param name="prefersArmor">Decides where both a weapon and armour would help.</param>
    public ItemId Find(bool prefersArmor)
    {
        var weaponsBySkill = weaponSkills.OrderByDescending(LevelOf).Select(GetWeaponItems).ToList();
        var armorByType = armorTypes
            .OrderByDescending(type => LevelOf(SkillFor(type)))
            .ThenByDescending(type => bag.GetEquipedItems(ItemCategory.Armor).Count(item => item.armorType == type))
            .Select(GetArmorItems)
            .ToList();
        var (weapons, armor) = (weaponsBySkill[0], armorByType[0]);

        int weaponTier = Math.Max(1, BestOwnedTier(weapons));
        var weapon = GetNextWeapon(weapons, weaponTier);
        int weakestPrimaryTier = primaryArmorSlots.Min(slot => Math.Max(1, BestOwnedTier(armor, slot)));
        if (GetNextArmor(armor) is { } piece && (prefersArmor || weaponTier >= NextTier(weakestPrimaryTier)))
            return piece.id;
        if (weaponTier < TopTier)
            return weapon.id;

        // At the top only epic pieces are left to want: first of the player's own style, then jewellery, then of the other styles.
        var ownStyle = Either(
            IsWantedAsEpic(weapon) ? weapon : null,
            armor.Where(IsWantedAsEpic).OrderBy(item => (-item.power, !IsPrimary(item), item.itemType)).FirstOrDefault()
        );
        var otherStyle = Either(
            weaponsBySkill.SelectMany(items => items).FirstOrDefault(IsWantedAsEpic),
            armorByType
                .Skip(1)
                .SelectMany(items => items.OrderBy(item => (!IsPrimary(item), -item.power, item.itemType)))
                .FirstOrDefault(IsWantedAsEpic)
        );
        return (ownStyle ?? GetNextJewellery() ?? otherStyle ?? weapon).id;

        Item? Either(Item? someWeapon, Item? someArmor) => prefersArmor ? someArmor ?? someWeapon : someWeapon ?? someArmor;
    }

    private Item GetNextWeapon(List<Item> weapons, int ownedTier)
    {
        var next = weapons.FindAll(item => TierOf(item) == NextTier(ownedTier));
        return next.Find(item => bag.GetEquipedItem(item.itemType) != null)
            ?? next.FirstOrDefault()
            ?? bag.GetItemTemplate(ItemId.Tier1OneHandedSword)!;
    }

    /// <summary>Fills the gaps of the best tier owned before it starts on the next.</summary>
    private Item? GetNextArmor(List<Item> armor)
    {
        int tier = Math.Max(1, BestOwnedTier(armor));
        return armor
            .Where(item => (TierOf(item) == tier || TierOf(item) == NextTier(tier)) && BestOwnedTier(armor, item.itemType) < TierOf(item))
            .OrderBy(item => (item.quality, -item.power, !IsPrimary(item), item.itemType))
            .FirstOrDefault();
    }

    private Item? GetNextJewellery()
    {
        return gear.Where(item => IsJewellery(item) && IsWantedAsEpic(item))
            .OrderBy(item => (-GainOf(item), -item.power, item.itemType))
            .FirstOrDefault();

        int GainOf(Item jewel) =>
            jewel.power - owned.Where(item => item.itemType == jewel.itemType).Select(item => item.power).DefaultIfEmpty().Max();
    }

    private List<Item> GetWeaponItems(SkillType skill) =>
        gear.FindAll(item =>
            skill switch
            {
                SkillType.SingleHanded => IsDualwieldableWeapon(item),
                SkillType.DualHanded => IsMeleeWeapon(item.itemType) && !IsDualwieldableWeapon(item),
                SkillType.Bow => IsRangedWeapon(item.itemType),
                _ => IsMagicWeapon(item.itemType),
            }
        );

    private List<Item> GetArmorItems(ArmorType type) => gear.FindAll(item => item.armorType == type && !IsJewellery(item));

    /// <summary>0 when the player owns none of them.</summary>
    private int BestOwnedTier(List<Item> among, ItemType? slot = null) =>
        owned
            .Where(item => (slot == null || item.itemType == slot) && among.Exists(other => other.id == item.id))
            .Select(TierOf)
            .DefaultIfEmpty()
            .Max();

    private bool IsWantedAsEpic(Item template) =>
        TierOf(template) == TopTier && !owned.Exists(item => item.id == template.id && item.rarity >= ItemRarity.Epic);

    private int LevelOf(SkillType skill) => skills.GetSkillLevel(skill, includeSetBonus: false);

    private static SkillType SkillFor(ArmorType type) => SkillType.HeavyArmor + (type - ArmorType.Heavy);

    private static int TierOf(Item item) => (int)item.quality;

    private static int NextTier(int tier) => Math.Min(tier + 1, TopTier);

    private static bool IsPrimary(Item item) => primaryArmorSlots.Contains(item.itemType);

    private static bool IsJewellery(Item item) => item.itemType is ItemType.Necklace or ItemType.Ring;
}
