namespace Vornhollow.Game;

/// <summary>A level of a skill that an item asks for.</summary>
readonly record struct ItemRequirement(string Term, int Level, bool IsMet)
{
    public string Text => $"<color={(IsMet ? "faded" : "warning")}>{Texts.Get(Term, $"{Level}")}</color>";

    /// <summary>The skill that must reach the item's tier; none for jewellery and for what is not worn.</summary>
    /// <param name="asSecondWeapon">A one-handed weapon in the off hand needs the off-hand skill as well.</param>
    public static ItemRequirement? Of(Item item, GameController gameController, bool asSecondWeapon = false)
    {
        int tier = (int)item.quality;
        ItemRequirement Needs(SkillType skill, string term) =>
            new(term, tier, gameController.skillController.GetSkillLevel(skill, true) >= tier);

        if (InventoryController.IsRangedWeapon(item.itemType))
            return Needs(SkillType.Bow, "Inventory/RequiresRanged");
        if (InventoryController.IsMagicWeapon(item.itemType))
            return Needs(SkillType.MagicWand, "Inventory/RequiresWand");
        if (InventoryController.IsWeaponDualHanded(item))
            return Needs(SkillType.DualHanded, "Inventory/RequiresDualHand");
        if (InventoryController.IsWeapon(item.itemType))
        {
            var oneHanded = Needs(SkillType.SingleHanded, "Inventory/RequiresSingleHand");
            return oneHanded.IsMet && asSecondWeapon ? Needs(SkillType.Shield, "Inventory/RequiresOffHand") : oneHanded;
        }
        return item.quality == ItemQuality.NotSpecified
            ? null
            : item.armorType switch
            {
                ArmorType.Heavy => Needs(SkillType.HeavyArmor, "Inventory/RequiresHeavyArmor"),
                ArmorType.Medium => Needs(SkillType.MediumArmor, "Inventory/RequiresMediumArmor"),
                ArmorType.Light => Needs(SkillType.LightArmor, "Inventory/RequiresLightArmor"),
                ArmorType.Shield => Needs(SkillType.Shield, "Inventory/RequiresOffHand"),
                _ => null,
            };
    }
}
