namespace Vornhollow.Game;

/// <summary>What lies in a chest, be it on the map, the gnome's or the tavern's.</summary>
public static class ChestLoot
{
    private const int MostCoins = 24,
        ChestIds = 100_000;

    /// <param name="chest">None for a chest that stands nowhere; its grade is then left to chance.</param>
    public static Bundle Roll(GameController gameController, POI? chest = null)
    {
        int coins = (int)MathF.Round(RandomUtil.Range(1, MostCoins + 1) * gameController.balanceController.GetCoinsLuckMultiplier());
        chest ??= new POI
        {
            gameController = gameController,
            poiType = PoiType.Chest,
            poiId = RandomUtil.Next(ChestIds),
        };

        var bundle = Bundle.Of(chest.GetItemRewardItemIds().Select(OneOrTwo).Prepend(BundleEntry.OfCurrency(Currency.CoinsId, coins)));
        TrackingRewardDrops.AddToBundle(bundle);
        return bundle;
    }

    /// <summary>What does not pile up comes singly.</summary>
    public static BundleEntry OneOrTwo(ItemId id) =>
        BundleEntry.Of(ObjectType.ITEM, (int)id, ItemCatalogue.Find(id) is { stackable: true } ? RandomUtil.Range(1, 3) : 1);
}
