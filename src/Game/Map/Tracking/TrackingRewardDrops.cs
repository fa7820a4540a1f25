namespace Vornhollow.Game;

/// <summary>One reward in twenty comes with a few seconds of tracking time.</summary>
public static class TrackingRewardDrops
{
    public static int RollSeconds() => RandomUtil.Next(10000) < 500 ? RandomUtil.Range(2, 6) : 0;

    public static void AddToBundle(Bundle bundle)
    {
        if (RollSeconds() is > 0 and int seconds)
            bundle.bundleEntries.Add(BundleEntry.OfCurrency(Currency.TrackingTimeId, seconds));
    }
}
