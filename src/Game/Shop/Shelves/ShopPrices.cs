namespace Vornhollow.Game;

/// <summary>Prices that follow from a rule.</summary>
public static class ShopPrices
{
    /// <summary>What costs gems can also be had for coins: 12,500 for 340, rounded up.</summary>
    public static int GetCoinPrice(int gemPrice) => int.CreateSaturating((gemPrice * 12500L + 339) / 340);

    /// <summary>Gems for more bag space; it gets dearer the more was bought before.</summary>
    public static int GetStoragePrice(int boughtCapacity, int additionalCapacity)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(boughtCapacity);
        ArgumentOutOfRangeException.ThrowIfNegative(additionalCapacity);
        return int.CreateSaturating(CostOf(checked(boughtCapacity + additionalCapacity)) - CostOf(boughtCapacity));
    }

    public static int GetCumulativeStorageCost(int capacity) => int.CreateSaturating(CostOf(capacity));

    private static decimal CostOf(int capacity) => Math.Round(.3m * capacity + .0012m * capacity * capacity);
}
