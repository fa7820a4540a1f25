namespace Vornhollow.Game;

// What is worn and held. There is no table of slots: two flags on each piece say it all.
public partial class InventoryController
{
    public static readonly IReadOnlyList<ItemType> ArmorSetSlots =
    [
        ItemType.Pauldron,
        ItemType.Helmet,
        ItemType.Gloves,
        ItemType.Belt,
        ItemType.Bracer,
        ItemType.Boots,
        ItemType.Pants,
        ItemType.Chest,
        ItemType.Cape,
    ];

    /// <summary>The weapon in the main hand.</summary>
    public Item? GetEquipedLeftHandedItem() => items.Find(item => item.equiped && !item.equipedOffhanded && IsWeapon(item.itemType));

    /// <summary>What the off hand holds.</summary>
    public Item? GetEquipedRightHandedItem() => items.Find(item => item.equiped && item.equipedOffhanded);

    public Item? GetEquipedItem(ItemType itemType) => items.Find(item => item.equiped && item.itemType == itemType);

    public List<Item> GetEquipedItems(ItemCategory category) => items.FindAll(item => item.equiped && IsItemInCategory(item, category));

    public void EquipWeapon(Item weaponToEquip, bool offhand)
    {
        var type = weaponToEquip.itemType;
        foreach (var item in items)
        {
            bool isInThatHand = IsWeapon(item.itemType) && item.equipedOffhanded == offhand;
            bool isShieldInTheWay = item.itemType == ItemType.Shield && UsesOffhandByDefault(type);
            if (isInThatHand || isShieldInTheWay)
                item.equiped = false;
        }

        if (IsWeaponDualHanded(type))
            PutAway(GetEquipedRightHandedItem());
        else if (offhand && GetEquipedLeftHandedItem() is { } main && !KeepsMainHand(type, main.itemType))
            PutAway(main);
        else if (!offhand && GetEquipedRightHandedItem() is { } other && !KeepsOffHand(type, other.itemType))
            PutAway(other);

        (weaponToEquip.equiped, weaponToEquip.equipedOffhanded) = (true, offhand);
        RefreshFigure();
    }

    public void EquipArmorPiece(Item piece)
    {
        SetArmorPieceEquipped(piece);
        RefreshFigure();
    }

    /// <returns>Whether anything has changed.</returns>
    public bool SetArmorPieceEquipped(Item piece)
    {
        bool isShield = piece.itemType == ItemType.Shield,
            hasChanged = !piece.equiped || isShield && !piece.equipedOffhanded;
        foreach (var other in items)
        {
            bool isInTheWay =
                other.itemType == piece.itemType
                || isShield && (other.equipedOffhanded || IsWeapon(other.itemType) && !IsDualwieldableWeapon(other));
            if (other == piece || !isInTheWay)
                continue;
            hasChanged |= other.equiped || other.equipedOffhanded;
            PutAway(other);
        }
        (piece.equiped, piece.equipedOffhanded) = (true, isShield);
        return hasChanged;
    }

    public void EquipOffhandPiece(Item item)
    {
        foreach (var held in items.Where(held => held.equiped && held.equipedOffhanded))
            PutAway(held);
        if (item.itemType != ItemType.Shield && !UsesOffhandByDefault(item.itemType))
        {
            EquipWeapon(item, offhand: true);
            return;
        }
        (item.equiped, item.equipedOffhanded) = (true, true);
        RefreshFigure();
    }

    public void Unequip(Item item)
    {
        item.equiped = false;
        RefreshFigure();
    }

    public void UnequipAllWeapons()
    {
        foreach (var weapon in GetEquipedItems(ItemCategory.Weapons))
            weapon.equiped = false;
    }

    /// <summary>After the skills were reset, only the first tier can be used. Who loses his chestpiece puts on his simple clothes.</summary>
    public void RemoveNotUnlockedEquipement()
    {
        foreach (var item in items.Where(item => item.quality > ItemQuality.Tier1))
            item.equiped = false;
        if (GetEquipedItem(ItemType.Chest) == null && GetItem(ItemId.SimpleCloths) is { } clothes)
            SetArmorPieceEquipped(clothes);
        RefreshFigure();
    }

    public List<Item> GetEquipedDyeableItems() => GetEquipedDyeableItems(out _, out _);

    /// <summary>The worn pieces that take dye, heaviest first, and then what the hands hold.</summary>
    public List<Item> GetEquipedDyeableItems(out Item? mainHand, out Item? offHand)
    {
        (mainHand, offHand) = (GetDyeableHandItem(GetEquipedLeftHandedItem()), GetDyeableHandItem(GetEquipedRightHandedItem()));
        var worn = items.Where(item =>
            item.equiped
            && item.itemType is ItemType.Helmet or ItemType.Gloves or ItemType.Boots or ItemType.Pants or ItemType.Chest or ItemType.Cape
        );
        return [.. worn.OrderByDescending(item => item.weight), .. new[] { mainHand, offHand }.OfType<Item>()];
    }

    public static Item? GetDyeableHandItem(Item? item) =>
        item switch
        {
            { itemType: ItemType.Book or ItemType.Orb, quality: < ItemQuality.Tier12 } => null,
            not null when IsWeapon(item.itemType) || item.itemType == ItemType.Shield => item,
            _ => null,
        };

    /// <summary>The worn piece wins a tie.</summary>
    public Item? GetStrongestItemForSlot(ItemType itemType) => GetStrongest(GetItems(itemType));

    public Item? GetStrongestItemForCategory(ItemCategory category) => GetStrongest(GetItems(category));

    /// <param name="weaponSlot">A weapon is compared with the first (0) or the second (1) of those held, or with the better of both
    /// (-1).</param>
    public bool IsItemStrongerThenCurrentlyEquiped(Item item, int weaponSlot)
    {
        if (!IsWeapon(item.itemType))
            return GetEquipedItem(item.itemType) is { } worn
                && (item.GetTotalItemPower(), item.rarity).CompareTo((worn.GetTotalItemPower(), worn.rarity)) > 0;

        var held = GetEquipedItems(ItemCategory.Weapons);
        if (held.Count == 0 || held.Contains(item))
            return false;

        int first = held[0].GetTotalItemPower(),
            second = held.Count > 1 ? held[1].GetTotalItemPower() : -1;
        return item.GetTotalItemPower()
            > weaponSlot switch
            {
                0 => first,
                1 => second,
                -1 => Math.Max(first, second),
                _ => -1,
            };
    }

    public int GetEquipedArmorPower(bool includePerks, AttackType attackType)
    {
        int power = GetEquipedItems(ItemCategory.Armor).Sum(piece => piece.GetTotalArmorPower(attackType));
        var perk = attackType switch
        {
            AttackType.Magic => ItemPerkType.ExtraMagicArmor,
            AttackType.Piercing => ItemPerkType.ExtraPiercingArmor,
            _ => ItemPerkType.ExtraPhysicalArmor,
        };
        return includePerks ? power + SumPerks(perk, ItemCategory.Armor) : power;
    }

    private static bool KeepsMainHand(ItemType toOffHand, ItemType main) =>
        toOffHand switch
        {
            ItemType.Book => main is ItemType.Wand or ItemType.Book or ItemType.Orb,
            ItemType.Orb => main is ItemType.Book or ItemType.Orb,
            ItemType.Quiver => IsRangedWeapon(main),
            ItemType.Shield => IsMeleeWeapon(main),
            _ => true,
        };

    private static bool KeepsOffHand(ItemType toMainHand, ItemType other) =>
        toMainHand switch
        {
            ItemType.Book or ItemType.Orb => other is ItemType.Book or ItemType.Orb,
            ItemType.Wand => other == ItemType.Book,
            _ => IsRangedWeapon(toMainHand) ? other == ItemType.Quiver : !UsesOffhandByDefault(other),
        };

    private static void PutAway(Item? item)
    {
        if (item != null)
            (item.equiped, item.equipedOffhanded) = (false, false);
    }

    private static Item? GetStrongest(List<Item> candidates) => candidates.MaxBy(item => (item.GetTotalItemPower(), item.equiped));

    private void RefreshFigure()
    {
        if (IsThePlayers)
            gameController.mapController.UpdatePlayerModel();
    }
}
