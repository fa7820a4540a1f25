using SkiaSharp;

namespace Vornhollow.Game;

// Rarities, perks and kinds of damage in words and colours.
public partial class InventoryController
{
    public SKColor commonItemColor => GetColorForQuality(ItemRarity.Common);
    public SKColor rareItemColor => GetColorForQuality(ItemRarity.Rare);
    public SKColor legendaryItemColor => GetColorForQuality(ItemRarity.Legendary);
    public SKColor epicItemColor => GetColorForQuality(ItemRarity.Epic);
    public SKColor mythicItemColor => GetColorForQuality(ItemRarity.Mythic);

    public SKColor GetColorForQuality(ItemRarity itemRarity) => Theme.Color(GetStyleName(itemRarity));

    /// <summary>The frame that an item of this rarity lies in.</summary>
    public static Surface GetLookForQuality(ItemRarity itemRarity) => Theme.Look(GetStyleName(itemRarity));

    /// <summary>The name, for gear with marks for its rarity and for having been made by hand.</summary>
    public string GetItemDisplayName(Item item)
    {
        if (!CanItemBeEquiped(item))
            return item.name;

        string named =
            item.rarity == ItemRarity.Common
                ? item.name
                : ItemNames.GetNameWithRarity(item.name, Texts.Get($"Items/ItemRarityShort{(int)item.rarity}"), GetStyleName(item.rarity));
        return named + (item.crafted ? $" <color=orange>({Texts.Get("Inventory/Crafted")[0]})</color>" : "");
    }

    public string GetPerkDescription(Item item, ItemPerk perk, ItemRarity rarity)
    {
        static string Combine(string kind, string stat) =>
            Item.FormatCombatStat(Texts.Get($"Inventory/DamageType{kind}"), Texts.Get($"Inventory/{stat}"));

        string name = perk.type switch
        {
            ItemPerkType.ExtraDamage => Item.FormatCombatStat(GetDamageType(item.itemType), Texts.Get("Inventory/Damage")),
            ItemPerkType.ExtraFireDamage => Combine("Fire", "Damage"),
            ItemPerkType.ExtraIceDamage => Combine("Ice", "Damage"),
            ItemPerkType.ExtraLightningDamage => Combine("Lightning", "Damage"),
            ItemPerkType.ExtraExplosiveDamage => Combine("Explosive", "Damage"),
            ItemPerkType.ExtraPhysicalArmor => Combine("Physical", "Armor"),
            ItemPerkType.ExtraPiercingArmor => Combine("Piercing", "Armor"),
            ItemPerkType.ExtraMagicArmor => Combine("Magic", "Armor"),
            ItemPerkType.ExtraAccuracy or ItemPerkType.ExtraHealth or ItemPerkType.ExtraMana => Texts.Get($"Inventory/{perk.type}"),
            _ => "",
        };
        return name == "" ? "" : $"<color={GetStyleName(rarity)}>+{(int)perk.delta} {StringUtil.NounInLowerCase(name)}</color>";
    }

    /// <summary>A quiver hurts in the way of the weapon it feeds.</summary>
    public string GetDamageType(ItemType itemType)
    {
        if (itemType == ItemType.Quiver)
            itemType = GetEquipedLeftHandedItem() is { itemType: ItemType.Shuriken or ItemType.CrossBow } weapon
                ? weapon.itemType
                : ItemType.Bow;

        if (IsMagicWeapon(itemType))
            return Texts.Get("Inventory/DamageTypeMagic");
        if (IsSlashingWeapon(itemType))
            return Texts.Get("Inventory/DamageTypeSlashing");
        if (IsCrushingWeapon(itemType))
            return Texts.Get("Inventory/DamageTypeCrushing");
        return IsPiercingWeapon(itemType) ? Texts.Get("Inventory/DamageTypePiercing") : "";
    }

    private static string GetStyleName(ItemRarity rarity) =>
        rarity switch
        {
            ItemRarity.Rare => "rare",
            ItemRarity.Legendary => "legendary",
            ItemRarity.Epic => "epic",
            ItemRarity.Mythic => "mythic",
            _ => "common",
        };
}
