namespace Vornhollow.Game;

// What the player gets for his progress. A bundle that is answered here goes to the reward screen in the same frame, which grants and
// saves it together with what was spent.
public partial class LiveEventsController
{
    private const float GemsPerMissingObject = .5f;
    private const int TrackingStage = 2;

    public static readonly ItemId[] GiftItems =
    [
        ItemId.LockPick,
        ItemId.BuildingResourceLargeStones,
        ItemId.BuildingResourceStoneTiles,
        ItemId.BuildingResourceWoodenPlanks,
        ItemId.ExtraLargeDamagePotion,
        ItemId.ExtraLargeManaPotion,
    ];

    public readonly List<LiveEventPack> packs = Table.Load<LiveEventPack>("liveEventPacks");

    /// <summary>In gems.</summary>
    public static int GetRushPrice(int missing) => (int)MathF.Round(missing * GemsPerMissingObject);

    public bool TryBuyPack(LiveEventPack pack)
    {
        if (GetCurrentLiveEvent() is not { } current || current.TimesBought(pack) >= pack.limit || !TrySpendCollectedPoints(pack.price))
            return false;
        current.TimesBought(pack)++;
        return true;
    }

    /// <summary>What was missing is paid for. The tier is then claimed like any other.</summary>
    public void RushTier(TieredEventConfig ladder)
    {
        ladder.currentTierProgress += ladder.GetCurrentTierRemainingObjects();
        gameController.Save(async: true);
    }

    /// <summary>Climbs a tier. None while its target is not reached.</summary>
    public Bundle? TryClaimTier()
    {
        if (GetActiveTieredEventConfig() is not { } ladder || !ladder.IsCurrentTierClaimable())
            return null;
        var tier = ladder.GetCurrentTierConfig()!;
        ladder.currentTier++;
        ladder.currentTierProgress -= tier.targetAmount;
        return tier.rewards;
    }

    /// <summary>Draws the present and begins the next round. None while its target is not reached.</summary>
    public Bundle? TryClaimPresent()
    {
        if (GetCurrent(LiveEventLogicType.PresentEvent) is not { IsClaimable: true } current)
            return null;
        int stage = current.currentPresentRound++;
        current.currentPresentProgress -= current.GetCurrentPresentTarget(stage);
        return Bundle.Of([
            BundleEntry.OfCurrency(Currency.DiamondsId, RandomUtil.Range(1, 4)),
            CreateGiftReward(stage, new MTRandom(stage + TimeUtil.GetUnixTime(current.startTime))),
            CreateCompanionGiftReward(stage),
            .. Enumerable.Range(0, 4).Select(_ => CreateBossStyleGiftItem()),
        ]);
    }

    private static BundleEntry CreateGiftReward(int stage, MTRandom sameForAll) =>
        stage == TrackingStage
            ? BundleEntry.OfCurrency(Currency.TrackingTimeId, 60)
            : BundleEntry.Of(ObjectType.ITEM, (int)GiftItems[sameForAll.Next(GiftItems.Length)], 2);

    private static BundleEntry CreateCompanionGiftReward(int stage) =>
        stage is 4 or 9 ? BundleEntry.OfCurrency(Currency.CompanionEssenceId, 1) : BundleEntry.OfCurrency(Currency.TrainingPointsId, 10);

    private BundleEntry CreateBossStyleGiftItem()
    {
        var template = gameController.inventoryController.GetRandomRewardTemplate();
        return BundleEntry.Of(ObjectType.ITEM, (int)template.id, template.stackable ? RandomUtil.Range(1, 3) : 1);
    }
}
