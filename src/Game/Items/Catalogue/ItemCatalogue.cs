namespace Vornhollow.Game;

/// <summary>One template for every item, in ascending id. Seeded draws and saves walk it, so the order never changes.</summary>
public static class ItemCatalogue
{
    private static readonly Dictionary<ItemId, Item> byId;

    public static IReadOnlyList<Item> Templates { get; }

    static ItemCatalogue()
    {
        var kinds = Table.Load<ItemKindRow>("itemKinds").ToDictionary(row => row.type);
        var particulars = Table.Load<ItemRow>("items").ToDictionary(row => row.id);
        Templates =
        [
            .. Enum.GetValues<ItemId>()
                .Where(id => id != ItemId.None)
                .Order()
                .Select(id => MakeTemplate(id, kinds, particulars.GetValueOrDefault(id))),
        ];
        byId = Templates.ToDictionary(template => template.id);
    }

    public static Item? Find(ItemId id) => byId.GetValueOrDefault(id);

    private static Item MakeTemplate(ItemId id, Dictionary<ItemType, ItemKindRow> kinds, ItemRow? row)
    {
        var (type, tier, armorType) = ItemIdRules.Read(id);
        var template = new Item
        {
            id = id,
            itemType = type,
            quality = (ItemQuality?)row?.tier ?? tier,
            armorType = armorType,
            iconResPath = ItemPictures.PathOf(id),
            initialValue = row?.initialValue ?? 0,
            isRandomReward = row?.isRandomReward ?? true,
            naturalLocation = row?.naturalLocation ?? NaturalLocation.None,
        };
        template.stackable = !InventoryController.CanItemBeEquiped(template);
        Derive(template, kinds[type]);
        template.price = row?.price ?? template.price;
        template.weight = row?.weight ?? template.weight;
        template.power = row?.power ?? template.power;
        return template;
    }

    private static void Derive(Item template, ItemKindRow kind)
    {
        int tier = (int)template.quality;
        template.price = kind.price * tier * tier;
        template.weight = kind.weight;
        template.power = kind.power * tier * (InventoryController.IsManaItem(template.id) ? 2 : 1);
        if (!InventoryController.IsItemInCategory(template, ItemCategory.Armor))
            return;

        template.weight = MathF.Round(
            kind.weight
                * template.armorType switch
                {
                    ArmorType.Heavy => 2,
                    ArmorType.Medium => 1.5f,
                    _ => 1,
                }
        );
        if (template.itemType is not (ItemType.Ring or ItemType.Necklace))
            template.power = (int)MathF.Ceiling(tier * 1.25f * kind.power);
    }
}
