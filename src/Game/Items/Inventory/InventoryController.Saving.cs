namespace Vornhollow.Game;

// The bag between sessions. Records may come from other players, so every number is brought into its range.
public partial class InventoryController
{
    public const int LargestPerk = 100;

    private const int MostPerks = 8,
        LargestCapacity = 100_000_000;
    private const long LargestUniqueId = long.MaxValue / 2;

    public InventoryControllerSaveData GetSaveData() =>
        new()
        {
            helmetHidden = helmetHidden,
            capeHidden = capeHidden,
            nextUniqueItemId = nextUniqueItemId,
            additionalInventoryCapacity = boughtInventoryCapacity,
            rewardedInventoryCapacity = rewardedInventoryCapacity,
            items = [.. items.Select(ToRecord)],
            owedRewards = SaveOwedRewards(),
        };

    public void LoadSaveGame(InventoryControllerSaveData? data)
    {
        items = [.. itemTemplates.Where(template => template.stackable).Select(template => new Item(template))];
        (helmetHidden, capeHidden) = (data?.helmetHidden ?? false, data?.capeHidden ?? false);
        nextUniqueItemId = Math.Clamp(data?.nextUniqueItemId ?? 0, 0, LargestUniqueId);
        boughtInventoryCapacity = Math.Clamp(data?.additionalInventoryCapacity ?? 0, 0, LargestCapacity);
        rewardedInventoryCapacity = Math.Clamp(data?.rewardedInventoryCapacity ?? 0, 0, LargestCapacity);
        LoadOwedRewards(data?.owedRewards);

        if (data == null)
        {
            foreach (var template in itemTemplates.Where(template => !template.stackable && template.initialValue > 0))
                AddPiece(template);
            return;
        }
        foreach (var record in data.items ?? [])
            if (record != null && GetItemTemplate((ItemId)record.id) is { } template)
                Restore(record, template);
        MendUniqueIds();
    }

    /// <summary>
    /// For heroes who set out before everybody had weapons for later, unless they have one as good. A better one is no help while it needs
    /// more skill than these.
    /// </summary>
    public void AddWeaponsForLater()
    {
        var forLater = itemTemplates
            .Where(template => IsWeapon(template.itemType) && template.initialValue > 0 && template.quality > ItemQuality.Tier1)
            .ToList();
        if (
            forLater.MaxBy(weapon => weapon.quality) is { } best
            && !GetMainHandItems()
                .Exists(own =>
                    own.quality == best.quality || own.quality > best.quality && ItemRequirement.Of(own, gameController) is { IsMet: true }
                )
        )
            forLater.ForEach(weapon => AddPiece(weapon));
    }

    private static ItemSaveData ToRecord(Item item) =>
        new()
        {
            id = (int)item.id,
            uniqueId = item.uniqueId,
            equiped = item.equiped,
            equipedOffhanded = item.equipedOffhanded,
            crafted = item.crafted,
            amount = item.amount.GetValue(),
            rarity = (int)item.rarity,
            fav = item.fav,
            perks = SavePerks(item),
            color0 = item.color0,
            color1 = item.color1,
            color2 = item.color2,
            decalId = item.decalId,
        };

    private void Restore(ItemSaveData record, Item template)
    {
        var item = template.stackable ? GetItem(template.id)! : new Item(template);
        item.fav = record.fav;
        (item.color0, item.color1, item.color2) = (DyeOrNone(record.color0), DyeOrNone(record.color1), DyeOrNone(record.color2));
        item.decalId = record.decalId > 0 && record.decalId < Figures.Emblems.Count ? record.decalId : 0;
        item.amount = new SafeInt(template.stackable ? Math.Clamp(record.amount, 0, LargestStack) : 1);
        if (template.stackable)
            return;

        item.uniqueId = record.uniqueId;
        item.crafted = record.crafted;
        item.equiped = record.equiped;
        item.equipedOffhanded = record.equipedOffhanded || record.equiped && item.itemType == ItemType.Shield;
        item.rarity = (ItemRarity)Math.Clamp(record.rarity, (int)ItemRarity.Common, (int)ItemRarity.Mythic);
        item.perks = RestorePerks(record.perks);
        items.Add(item);
    }

    public static ItemPerkSaveData[] SavePerks(Item item) =>
        [
            .. item.perks.Select(perk => new ItemPerkSaveData
            {
                id = perk.id,
                type = (int)perk.type,
                delta = perk.delta,
            }),
        ];

    public static List<ItemPerk> RestorePerks(ItemPerkSaveData[]? saved) =>
        [
            .. (saved ?? [])
                .Where(perk => perk != null && Enum.IsDefined((ItemPerkType)perk.type) && float.IsFinite(perk.delta))
                .Take(MostPerks)
                .Select(perk => new ItemPerk
                {
                    id = perk.id,
                    type = (ItemPerkType)perk.type,
                    delta = Math.Clamp(perk.delta, 0, LargestPerk),
                }),
        ];

    private static int DyeOrNone(int index) => index > 0 && index < Item.CustomArmorColorsCount() ? index : 0;

    /// <summary>With two pieces under one id, throwing away the one would cost the other.</summary>
    private void MendUniqueIds()
    {
        HashSet<long> taken = [];
        var withoutId = items.FindAll(item => !item.stackable && (item.uniqueId is < 1 or > LargestUniqueId || !taken.Add(item.uniqueId)));
        nextUniqueItemId = taken.Append(nextUniqueItemId).Max();
        foreach (var piece in withoutId)
            piece.uniqueId = ++nextUniqueItemId;
    }
}
