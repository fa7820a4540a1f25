namespace Vornhollow.Game;

// Whole outfits at one stroke, for developers and demonstrations.
public partial class InventoryController
{
    private const int DemonstrationCapacity = 500;

    public Item? GetOwnedOrAdd(Item template) =>
        items.Find(item => item.id == template.id && item.amount.GetValue() > 0) ?? Add(template.id, 1);

    /// <returns>False if there is no such weapon or shield, or it is held already.</returns>
    public bool TryEquipWeaponTier(ItemType type, int tier)
    {
        if (GetWeaponTierTemplate(type, tier) is not { } template)
            return false;
        if (type == ItemType.Shield)
        {
            if (!Wear(template))
                return false;
            RefreshFigure();
            return true;
        }

        var (main, other) = (GetEquipedLeftHandedItem(), GetEquipedRightHandedItem());
        if (main?.id == template.id || other?.id == template.id)
            return false;
        EquipWeapon(GetOwnedOrAdd(template)!, offhand: main?.itemType != type && (other?.itemType == type || UsesOffhandByDefault(type)));
        return true;
    }

    public bool TryEquipArmorSet(ArmorType armorType, int tier)
    {
        if (armorType is not (ArmorType.Heavy or ArmorType.Medium or ArmorType.Light) || tier is < 1 or > MaxEquipmentQuality)
            return false;

        foreach (var template in itemTemplates.Where(template => template.armorType == armorType && (int)template.quality == tier))
            Wear(template);
        (helmetHidden, capeHidden) = (false, false);
        RefreshFigure();
        return true;
    }

    /// <summary>The tier of the complete set being worn, or 0.</summary>
    public int GetEquippedArmorSetTier(ArmorType armorType) =>
        GetEquipedItem(ItemType.Chest) is { } chest
        && ArmorSetSlots.All(slot => GetEquipedItem(slot) is { } piece && piece.armorType == armorType && piece.quality == chest.quality)
            ? (int)chest.quality
            : 0;

    /// <summary>Replaces everything by the bag of a hero who has come far.</summary>
    public void LoadDemonstrationKit()
    {
        items = [.. itemTemplates.Where(template => template.stackable).Select(template => new Item(template))];
        boughtInventoryCapacity = DemonstrationCapacity;
        rewardedInventoryCapacity = 0;
        foreach (var stack in items.Where(stack => stack.quality <= ItemQuality.Tier2))
            stack.amount = new SafeInt(1 + (int)stack.id % 12);

        Item Grant(ItemId id, ItemRarity rarity = ItemRarity.Common)
        {
            var piece = AddPiece(GetItemTemplate(id)!);
            if (rarity != ItemRarity.Common)
                AddRandomPerkToUniqueItem(piece, rarity);
            return piece;
        }

        ItemRarity[] rarities =
        [
            ItemRarity.Common,
            ItemRarity.Rare,
            ItemRarity.Epic,
            ItemRarity.Common,
            ItemRarity.Common,
            ItemRarity.Epic,
            ItemRarity.Common,
            ItemRarity.Legendary,
        ];
        for (int i = 0; i < rarities.Length; i++)
            SetArmorPieceEquipped(Grant(ItemId.Tier7HeavyPauldron + i, rarities[i]));
        Grant(ItemId.Tier3OneHandedSword, ItemRarity.Legendary).equiped = true;
        Grant(ItemId.Tier12Staff, ItemRarity.Mythic);
        Grant(ItemId.Tier1Axe, ItemRarity.Rare).crafted = true;
        ItemId[] spares =
        [
            ItemId.Tier1Bow,
            ItemId.Tier1Dagger,
            ItemId.Tier2Quiver,
            ItemId.Tier1Shield,
            ItemId.Tier1RobeCape,
            ItemId.Tier8MediumHelmet,
            ItemId.Tier2Ring,
            ItemId.Tier5Ring,
        ];
        foreach (var id in spares)
            Grant(id);
    }

    private bool Wear(Item template) =>
        SetArmorPieceEquipped(GetEquipedItem(template.itemType) is { } worn && worn.id == template.id ? worn : GetOwnedOrAdd(template)!);
}
