namespace Vornhollow.Game;

// What the player gives a tower, and what it gives him once a day.
public partial class RegionTowerController
{
    public const ItemId GiftItem = ItemId.BuildingResourceLargeStones;

    private const int MostRewardItems = 4;

    private StoneGift? stoneGift;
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

    /// <summary>
    /// The gift is on the disk before the backend hears of it: however the game ends, the stones are in the bag or in the tower. They come
    /// back if the tower does not get them.
    /// </summary>
    /// <returns>The tower as it stands afterwards; none when nothing was given.</returns>
    public async Task<RegionTowerData?> GiveStones(string towerId, int amount)
    {
        if (stoneGift?.towerId is { } unheard)
            AskAbout(unheard);
        if (stoneGift != null || !gameController.inventoryController.SubtractStackable(GiftItem, amount))
            return null;
        var before = GetCachedRegionTower(towerId) ?? new RegionTowerData();
        stoneGift = new StoneGift
        {
            towerId = towerId,
            stones = amount,
            level = before.level,
            resources = before.resources + amount,
        };
        gameController.Save(async: false);

        isGiving = true;
        var tower = gameController.saveWriter.HasFailed ? null : await SubmitTowerProgress(towerId, score: 0, resources: amount);
        isGiving = false;
        if (IsDestroyed)
            return null;
        SettleGift(hasArrived: tower != null);
        return tower;
    }

    /// <summary>The game ended before the answer. The tower itself tells whether it has the stones.</summary>
    private void SettleUnheardGift()
    {
        if (!isGiving && stoneGift is { towerId: { } id } gift && GetCachedRegionTower(id) is { } tower)
            SettleGift(hasArrived: tower.level > gift.level || tower.resources >= gift.resources);
    }

    private void SettleGift(bool hasArrived)
    {
        var bag = gameController.inventoryController;
        if (!hasArrived && bag.GetItemTemplate(GiftItem) is { } stones)
            bag.PutBack(stones, stoneGift!.stones);
        stoneGift = null;
        gameController.Save(async: true);
    }

    private static int GetMostItems(int level) => Math.Clamp((int)MathF.Round(MathF.Pow(level, .4f) - 1), 0, MostRewardItems);

    private bool HasLapsed(RegionTowerClaimInfo claim) =>
        TimeUtil.GetTimeSince(claim.lastClaimTs, gameController) >= TimeUtil.SecondsPerDay;
}
