namespace Vornhollow.Game;

/// <summary>Where the shop's video rewards stand, and whether videos were bought off.</summary>
public class AdControllerSaveData
{
    public long lastShopRewardedVideoAdShown;
    public int shopRewardIndex;
    public bool noAds;
}
