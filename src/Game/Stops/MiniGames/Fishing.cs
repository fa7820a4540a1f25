namespace Vornhollow.Game;

/// <summary>What a strike brings out of the water.</summary>
public static class Fishing
{
    /// <summary>Uses the water up, whatever it brings.</summary>
    public static Bundle Strike(POI water, bool isInTime)
    {
        var game = water.gameController;
        var haul = Bundle.Of(isInTime ? RollCatch(water) : [BundleEntry.Of(ObjectType.ITEM, (int)ItemId.SeaJunk, 1)]);
        if (isInTime)
        {
            game.azureController.OnFishCaught();
            game.monthlyChallengesController.OnFishCatched();
        }
        game.mapController.AddPoiCooldown(water);
        return haul;
    }

    /// <summary>What skill and companion add comes singly.</summary>
    private static List<BundleEntry> RollCatch(POI water)
    {
        var ids = water.GetItemRewardItemIds(out int companionItems);
        int own = ids.Count - companionItems - water.gameController.skillController.GetAdditionalItemsFromFishing();
        return
        [
            .. ids.Select(
                (id, i) => i < own && id != ItemId.SeaJunk ? ChestLoot.OneOrTwo(id) : BundleEntry.Of(ObjectType.ITEM, (int)id, 1)
            ),
        ];
    }
}
