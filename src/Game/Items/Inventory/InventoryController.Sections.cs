namespace Vornhollow.Game;

// The contents of a pocket, sorted under headings.
public partial class InventoryController
{
    private static readonly ItemType[] armorSectionOrder =
    [
        ItemType.Chest,
        ItemType.Helmet,
        ItemType.Gloves,
        ItemType.Cape,
        ItemType.Pauldron,
        ItemType.Pants,
        ItemType.Boots,
        ItemType.Bracer,
        ItemType.Belt,
        ItemType.Shield,
        ItemType.Ring,
        ItemType.Necklace,
    ];

    private static readonly (string Term, Predicate<ItemType> Holds)[] sections =
    [
        ("Inventory/WeaponTypeMelee", IsMeleeWeapon),
        ("Inventory/WeaponTypeRanged", IsRangedWeapon),
        ("Inventory/WeaponTypeMagic", IsMagicWeapon),
        .. armorSectionOrder.Select(type => SectionOf($"Items/Armor{type}Plural", type)),
        SectionOf("Inventory/Potions", ItemType.Potion),
        SectionOf("Inventory/Food", ItemType.Food),
        SectionOf("Inventory/EmptyPotions", ItemType.EmptyPotion),
        SectionOf("Inventory/OtherItems", ItemType.Other),
        SectionOf("Inventory/QuestItems", ItemType.QuestItem),
        SectionOf("Inventory/CraftTypePotions", ItemType.PotionIngredient),
        SectionOf("Inventory/CraftTypeFood", ItemType.FoodIngredient),
        SectionOf("Inventory/CraftTypeWeapons", ItemType.WeaponIngredient),
        SectionOf("Inventory/CraftTypeArmor", ItemType.ArmorIngredient),
        SectionOf("Inventory/EnhanceTypeWeapons", ItemType.WeaponEnhanceIngredient),
        SectionOf("Inventory/EnhanceTypeArmor", ItemType.ArmorEnhanceIngredient),
        SectionOf("Inventory/CraftTypeTinkering", ItemType.TinkeringIngredient),
        SectionOf("Inventory/BuildingResources", ItemType.BuildingIngredient),
    ];

    /// <summary>Gear is sorted by power and everything else by tier, the best first. Only gear can be hidden.</summary>
    public List<ItemSection> GetItemSections(ItemCategory category, bool hideEquiped, bool hideFav)
    {
        bool isGear = category is ItemCategory.Weapons or ItemCategory.Armor;
        var listed = GetItems(category)
            .Where(item => !(isGear && (hideEquiped && item.equiped || hideFav && item.fav)))
            .OrderByDescending(item => isGear ? item.GetTotalItemPower() : (int)item.quality)
            .ToList();
        return
        [
            .. from section in sections
            let content = listed.FindAll(item => section.Holds(item.itemType))
            where content.Count > 0
            select new ItemSection(Texts.Get(section.Term), content),
        ];
    }

    private static (string, Predicate<ItemType>) SectionOf(string term, ItemType only) => (term, type => type == only);
}

/// <summary>A heading of a list and the items under it.</summary>
public record ItemSection(string title, List<Item> items);
