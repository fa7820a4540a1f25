namespace Vornhollow.Game;

/// <summary>The five tiers that most events use; targets and rewards grow with the length of the event.</summary>
public class StandardLadder
{
    private static readonly int[] targetsForTenDays = [50, 125, 312, 781, 1953];

    public int days;
    public float amountMultiplier = 1;
    public bool isHalved;

    /// <summary>One for each tier, or one for all.</summary>
    public List<TieredEventTargetType> targetTypes = [];

    public List<TieredEventTierConfig> MakeTiers()
    {
        float length = days / 10f,
            effort = length * amountMultiplier;
        int Scaled(int forTenDays) => (int)MathF.Ceiling(length * forTenDays);
        List<BundleEntry>[] rewards =
        [
            [Of(Currency.TrainingPointsId, 25), Of(ItemId.BuildingResourceLargeStones, Scaled(5)), Of(ItemId.LockPick, Scaled(10))],
            [Of(Currency.DiamondsId, Scaled(5)), Of(ItemId.BuildingResourceStoneTiles, Scaled(5)), BagSpace(10)],
            [Of(Currency.TrainingPointsId, 50), Of(ItemId.BuildingResourceWoodenPlanks, Scaled(5)), Of(Currency.TrackingTimeId, 60)],
            [Of(Currency.CompanionEssenceId, 3), Of(ItemId.BuildingResourceBricks, Scaled(5)), Of(ItemId.ExtraLargeXpPotion, Scaled(3))],
            [Of(Currency.DiamondsId, Scaled(20)), Of(ItemId.BuildingResourceRoofTiles, Scaled(5)), BagSpace(15)],
        ];
        return
        [
            .. targetsForTenDays.Select(
                (target, tier) =>
                    new TieredEventTierConfig
                    {
                        targetType = targetTypes[tier % targetTypes.Count],
                        targetAmount = (int)MathF.Ceiling(effort * target) / (isHalved ? 2 : 1),
                        rewards = Bundle.Of(rewards[tier]),
                    }
            ),
        ];
    }

    private static BundleEntry Of(int currencyId, int amount) => BundleEntry.OfCurrency(currencyId, amount);

    private static BundleEntry Of(ItemId item, int amount) => BundleEntry.Of(ObjectType.ITEM, (int)item, amount);

    private static BundleEntry BagSpace(int amount) => BundleEntry.Of(ObjectType.STORAGE, 0, amount);
}

/// <summary>One tier of a ladder made by hand. The rows of one name are a ladder, in their order.</summary>
public class HandMadeTier : TieredEventTierConfig, ICheckedRow
{
    public string ladderName = "";

    public void Check(RowErrors errors)
    {
        if (targetAmount < 1 || rewards.bundleEntries.Count == 0)
            errors.Add($"a tier of {ladderName} lacks its target or its rewards");
    }
}
