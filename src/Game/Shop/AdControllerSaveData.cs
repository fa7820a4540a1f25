namespace Vornhollow.Game;

public class AdControllerSaveData
{
    public long lastShopRewardedVideoAdShown;
    public int shopRewardIndex;
    public bool noAds;
}
