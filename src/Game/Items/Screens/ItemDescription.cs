namespace Vornhollow.Game;

/// <summary>What an item does, in the words that its row and its details share.</summary>
static class ItemDescription
{
    /// <summary>Damage, armour, effect or purpose, and under it the perk.</summary>
    public static string GetEffect(Item item, GameController gameController)
    {
        var inventory = gameController.inventoryController;
        if (!InventoryController.CanItemBeEquiped(item))
            return GetPurpose(item, gameController);

        string damage = Item.FormatCombatStat(inventory.GetDamageType(item.itemType), Texts.Get("Inventory/Damage"));
        string effect = InventoryController.IsWeapon(item.itemType)
            ? $"<color=grey>{item.GetTotalItemPower()}</color> {StringUtil.NounInLowerCase(damage)}"
            : item.GetArmorDescription();
        if (HasPerk(item))
            effect += "\n" + inventory.GetPerkDescription(item, item.perks[0], item.rarity);
        // Numbers stand out, and never at the end of a line without their word.
        return effect.Replace("</color> ", "</color>\u00A0").Replace("<color=", "<b><color=").Replace("</color>", "</color></b>");
    }

    public static bool HasPerk(Item item) => item.perks.Count > 0 && item.rarity > ItemRarity.Common;

    /// <summary>Where on the map the hero may gather a material; none for what he cannot.</summary>
    public static string? GetSource(Item item, GameController gameController)
    {
        // The highest tiers are found by great heroes only. Until then they come from refining.
        if (gameController.inventoryController.GetQualityMultiplier(item) == 0)
            return null;
        string? place =
            InventoryController.GetAllTreeResourceItemIds().Contains(item.id) ? "Trees"
            : InventoryController.GetAllMiningResourceItemIds().Contains(item.id) ? "Rocks"
            : InventoryController.GetAllNaturalResourceItemIds().Contains(item.id) ? "Bushes"
            : InventoryController.GetAllHuntingResourceItemIds().Contains(item.id) ? "Hunt"
            : ItemCatalogue.Find(item.id)?.naturalLocation == NaturalLocation.Water ? "Water"
            : null;
        return place == null ? null : Texts.Get($"Inventory/ItemSource{place}");
    }

    /// <summary>What is carried, of how much can be.</summary>
    public static string GetLoad(InventoryController inventory)
    {
        float weight = MathF.Ceiling(inventory.GetInventoryWeight()),
            limit = inventory.GetInventoryWeightLimit();
        return $"<color={(weight > limit ? "ruby" : "gold")}>{NumUtil.Format(weight)}</color> / {NumUtil.Format(limit)}";
    }

    private static string GetPurpose(Item item, GameController gameController)
    {
        if (Item.GetSpecialBonusItemType(item) != SpecialBonusItemType.None)
            return Item.GetSpecialBonusItemDescription(item, gameController);

        string purpose = item switch
        {
            { id: ItemId.CurePotion or ItemId.CureFood } => "Cure",
            { itemType: ItemType.Food or ItemType.Potion } => InventoryController.IsManaItem(item.id) ? "ManaRestore" : "HealthRestore",
            { itemType: ItemType.ArmorIngredient } => "ArmorCraftMaterial",
            { itemType: ItemType.WeaponIngredient } => "WeaponCraftMaterial",
            { itemType: ItemType.FoodIngredient } => "FoodCraftMaterial",
            { itemType: ItemType.PotionIngredient or ItemType.EmptyPotion } => "PotionCraftMaterial",
            { itemType: ItemType.TinkeringIngredient } => "TinkeringCraftMaterial",
            { itemType: ItemType.ArmorEnhanceIngredient } => "ArmorEnhanceMaterial",
            { itemType: ItemType.WeaponEnhanceIngredient } => "WeaponEnhanceMaterial",
            { itemType: ItemType.BuildingIngredient } => "BuildingMaterial",
            { id: ItemId.LockPick } => "Lockpick",
            { id: ItemId.Shell } => "SeaShell",
            { id: >= ItemId.CommonOpal and <= ItemId.RareOpal } => "Opal",
            { id: ItemId.SeaJunk } => "SeaJunk",
            { id: ItemId.GuildPortal } => "GuildPortal",
            { id: ItemId.Dyes } => "DyeItem",
            _ => "QuestItem",
        };
        return Texts.Get($"Inventory/ItemDescription{purpose}", $"<b><color=grey>{item.GetTotalItemPower()}</color></b>");
    }
}
