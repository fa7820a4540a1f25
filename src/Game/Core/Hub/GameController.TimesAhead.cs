namespace Vornhollow.Game;

// A clock that was once far ahead has saved times that lie in the future. Whatever rests since then would rest for just as long.
public partial class GameController
{
    /// <summary>That of the last evening, until the times ahead are brought back.</summary>
    private long lastServerTime;

    /// <summary>
    /// Asked at each start, as soon as the server has told the time. What began ahead of it begins now, so no rest is longer than its full
    /// length. The streak, the month's board, the quests, the hunt and the weather know their own way back.
    /// </summary>
    public void BringBackTimesAhead()
    {
        long now = TimeUtil.GetServerUnixTime(this),
            ahead = Math.Max(0, lastServerTime - now);
        lastServerTime = now;
        // Potions add up to any length, so there is no full one that they could be held to.
        foreach (var potion in progressController.activeBonusItems)
            potion.deactivationTime -= ahead;
        Begin(ref fortuneWheelController.lastDefaultSpinUsedTime);
        Begin(ref fortuneWheelController.lastVideoSpinUsedTime);
        Begin(ref adController.lastShopRewardedVideoAdShown);
        Begin(ref settlementsController.lastRefresh);
        foreach (var settlement in settlementsController.cachedSettlements)
            Begin(ref settlement.lastWin);
        foreach (var building in buildController.activeBuildings)
            Begin(ref building.lastClaim);
        End(ref guildController.guildShopUnlockTS, GuildController.ShopLockSeconds);
        foreach (var claim in regionTowerController.claims)
            Begin(ref claim.lastClaimTs);
        if (regionTowerController.activePortalRegionTower is { } tower)
            End(ref tower.ts, RegionTowerController.OfferSeconds);
        foreach (var cooldown in mapController.activeCooldowns)
            End(ref cooldown.endTime, mapController.LongestCooldown);
        foreach (var purchases in mapController.traderCooldowns)
            End(ref purchases.endTime, MapController.TraderDay);
        Begin(ref stepsController.lastStepsUpdateTS);

        Begin(ref friendsController.lastRewardSend);
        foreach (var reward in friendsController.rewards)
            Begin(ref reward.lastTypeClaim);
        foreach (var friend in friendsController.specialUsers)
        {
            Begin(ref friend.addTs);
            End(ref friend.giftTs, FriendsController.LongestHoursToFirstGifts * TimeUtil.SecondsPerHour);
        }

        Begin(ref promotionsController.latestSettlementShare);
        Begin(ref promotionsController.latestArModeShare);
        promotionsController.latestBonusShares = promotionsController.latestBonusShares.ConvertAll(share => Math.Min(share, now));
        promotionsController.BringBackDailyOffer();
        End(ref promotionsController.startPromotionExpireTime, PromotionsController.OfferSeconds);
        End(ref promotionsController.premiumPromotionExpireTime, PromotionsController.OfferSeconds);
        End(ref promotionsController.levelUpPromotionExpireTime, PromotionsController.LevelUpOfferSeconds);

        void Begin(ref long time) => time = Math.Min(time, now);
        void End(ref long time, int longest) => time = Math.Min(time, now + longest);
    }
}
