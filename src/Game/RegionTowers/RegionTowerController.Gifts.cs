namespace Vornhollow.Game;

// What the player gives a tower, and what it gives him once a day.
public partial class RegionTowerController
{
    public const ItemId GiftItem = ItemId.BuildingResourceLargeStones;

    private const int MostRewardItems = 4;

    private bool isGiving;

    public bool IsTowerAlreadyClaimed(string towerId) => claims.Find(claim => claim.id == towerId) is { } claim && !HasLapsed(claim);

    public void MarkTowerClaimed(string towerId)
    {
        claims.RemoveAll(HasLapsed);
        claims.Add(new RegionTowerClaimInfo { id = towerId, lastClaimTs = TimeUtil.GetServerUnixTime(gameController) });
        gameController.Save(async: true);
    }

    /// <summary>Marks the claim and answers the reward, which the caller grants in the same frame; none when it is taken already.</summary>
    public Bundle? TryClaim(RegionTowerData tower)
    {
        if (IsTowerAlreadyClaimed(tower.id))
            return null;
        MarkTowerClaimed(tower.id);

        // All who claim this tower within the hour get the same draws.
        var random = new MTRandom(NumUtil.IntFromString(tower.id) + TimeUtil.GetServerHoursSinceEpoch(gameController));
        float coins = random.Next(2, 8) * (float)tower.level * (gameController.progressController.level.GetValue() * .1f + 5);
        var reward = Bundle.Of(BundleEntry.OfCurrency(Currency.CoinsId, (int)MathF.Round(coins)));
        for (int left = random.Next(0, GetMostItems(tower.level) + 1); left > 0; left--)
        {
            var template = gameController.inventoryController.GetRandomRewardTemplate();
            reward.bundleEntries.Add(BundleEntry.Of(ObjectType.ITEM, (int)template.id, template.stackable ? RandomUtil.Range(1, 3) : 1));
        }
        return reward;
    }

    /// <summary>The stones leave the bag once the tower has them, so that no restart can swallow them.</summary>
    /// <returns>The tower as it stands afterwards; none when nothing was given.</returns>
    public async Task<RegionTowerData?> GiveStones(string towerId, int amount)
    {
        var bag = gameController.inventoryController;
        if (isGiving || bag.GetAmount(GiftItem) < amount)
            return null;
        isGiving = true;
        var tower = await SubmitTowerProgress(towerId, score: 0, resources: amount);
        isGiving = false;
        if (IsDestroyed || tower == null)
            return null;
        bag.SubtractStackable(GiftItem, Math.Min(amount, bag.GetAmount(GiftItem)));
        gameController.Save(async: false);
        return tower;
    }

    private static int GetMostItems(int level) => Math.Clamp((int)MathF.Round(MathF.Pow(level, .4f) - 1), 0, MostRewardItems);

    private bool HasLapsed(RegionTowerClaimInfo claim) =>
        TimeUtil.GetTimeSince(claim.lastClaimTs, gameController) >= TimeUtil.SecondsPerDay;
}
