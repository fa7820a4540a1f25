namespace Vornhollow.Game;

// Potions and torches that work for a while: at most one of each kind runs.
public partial class ProgressController
{
    public List<ActiveBonusItem> activeBonusItems = [];

    protected override void OnFrame() => CheckForExpiredSpecialAbilities();

    /// <summary>A second item of a running kind adds its whole time to what is left.</summary>
    public void ActivateSpecialActiveBonusItem(Item item)
    {
        CheckForExpiredSpecialAbilities();
        var type = Item.GetSpecialBonusItemType(item);
        var bonus = GetActiveSpecialAbilityBonusItem(type);
        if (bonus == null)
            activeBonusItems.Add(
                bonus = new() { specialBonusItemType = type, deactivationTime = TimeUtil.GetServerUnixTime(gameController) }
            );
        bonus.activeItemId = item.id;
        bonus.deactivationTime += Item.GetSpecialBonusItemDuration(item);
    }

    public ActiveBonusItem? GetActiveSpecialAbilityBonusItem(SpecialBonusItemType type)
    {
        foreach (var bonus in activeBonusItems)
            if (bonus.specialBonusItemType == type)
                return bonus;
        return null;
    }

    public float GetCurrentXpItemBonusMultiplier() => GetStrength(SpecialBonusItemType.Xp) ?? 1;

    public float GetCurrentDamageItemBonusMultiplier() => GetStrength(SpecialBonusItemType.Damage) ?? 1;

    /// <summary>In percent on top of the player's accuracy.</summary>
    public int GetCurrentAccuracyItemBonusMultiplier() => (int)((GetStrength(SpecialBonusItemType.Accuracy) ?? 1) * 100 - 100);

    public int GetCurrentCompanionItemBonusAmount() => (int)(GetStrength(SpecialBonusItemType.Companion) ?? 0);

    public int GetCurrentInteractionRangeBonusAmount() => (int)(GetStrength(SpecialBonusItemType.InteractionRange) ?? 0);

    public void CheckForExpiredSpecialAbilities()
    {
        for (int i = activeBonusItems.Count - 1; i >= 0; i--)
            if (TimeUtil.GetTimeRemaining(activeBonusItems[i].deactivationTime, gameController) < 0)
                activeBonusItems.RemoveAt(i);
    }

    private float? GetStrength(SpecialBonusItemType type) =>
        GetActiveSpecialAbilityBonusItem(type) == null ? null : Item.GetSpecialBonusItemMultiplier(type);

    private void LoadBonusItems(List<ActiveBonusItemSaveData>? saved) =>
        activeBonusItems = [
            .. (saved ?? [])
                .OfType<ActiveBonusItemSaveData>()
                .Select(entry => new ActiveBonusItem
                {
                    specialBonusItemType = (SpecialBonusItemType)entry.specialBonusItemType,
                    activeItemId = (ItemId)entry.activeItemId,
                    deactivationTime = entry.deactivationTime,
                }),
        ];

    private List<ActiveBonusItemSaveData> SaveBonusItems() =>
        activeBonusItems.ConvertAll(bonus => new ActiveBonusItemSaveData
        {
            specialBonusItemType = (int)bonus.specialBonusItemType,
            activeItemId = (int)bonus.activeItemId,
            deactivationTime = bonus.deactivationTime,
        });
}
