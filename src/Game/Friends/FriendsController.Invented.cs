using static Vornhollow.Game.TimeUtil;

namespace Vornhollow.Game;

// The invented people's side of a friendship. Every draw is seeded by the two ids, so it is the same on every device.
// All generators share one state: the draws of one are made before the next is created.
public partial class FriendsController
{
    private const int SpecialUserRecentOnlineWindow = 7200,
        SpecialUserClockSkewAllowance = 300,
        NoGift = -1;
    private const float SpecialUserNeverAcceptChance = .05f;

    public static bool HasValidSpecialUserLastOnline(SpecialUser user, long now) =>
        user.lastOnline > 0 && user.lastOnline <= now + SpecialUserClockSkewAllowance;

    public static bool WasSpecialUserRecentlyOnline(SpecialUser user, long now) =>
        HasValidSpecialUserLastOnline(user, now) && now - user.lastOnline <= SpecialUserRecentOnlineWindow;

    public int GetSpecialUserSeed(string? specialUserId, string purpose, long cycle) =>
        new StableHash().Add($"{gameController.playfabController.uid}|{specialUserId}|{purpose}|{cycle}").Low31Bits;

    public float GetSpecialUserGiftSkipChance(string specialUserId) =>
        RandomUtil.NewRandomMT(GetSpecialUserSeed(specialUserId, "gift-activity", 0)).Next(0f, 1f) switch
        {
            < .2f => .45f,
            < .5f => .2f,
            _ => .05f,
        };

    /// <summary>Seconds from the request to the answer; none for somebody who never gives one.</summary>
    public float? GetAcceptanceDelay(string specialUserId)
    {
        var random = RandomUtil.NewRandomMT(GetSpecialUserSeed(specialUserId, "acceptance", 0));
        return random.Next(0f, 1f) switch
        {
            < SpecialUserNeverAcceptChance => null,
            < .25f => random.Next(5f, 90f) * SecondsPerMinute,
            < .85f => random.Next(2f, 36f) * SecondsPerHour,
            _ => random.Next(2f, 6f) * SecondsPerDay,
        };
    }

    public void UpdateSpecialUsers()
    {
        if (!gameController.configController.featureSpecialUsersEnabled)
            return;
        long now = GetServerUnixTime(gameController);
        bool hasChanged = false;
        foreach (var user in specialUsers)
            hasChanged |= TryAccept(user, now);
        foreach (var user in specialUsers)
            hasChanged |= TryBeginGiftCycle(user, now);
        if (hasChanged)
            gameController.Save(async: true);
    }

    private bool TryAccept(SpecialUser user, long now)
    {
        if (user.isFriend || !HasValidSpecialUserLastOnline(user, now))
            return false;
        return user.isFriend = GetAcceptanceDelay(user.id) < now - user.addTs;
    }

    /// <summary>Every 25 to 42 hours a friend who has just been online decides whether to send something, and what.</summary>
    private bool TryBeginGiftCycle(SpecialUser user, long now)
    {
        if (!user.isFriend || !WasSpecialUserRecentlyOnline(user, now))
            return false;
        float skipChance = GetSpecialUserGiftSkipChance(user.id);
        var random = RandomUtil.NewRandomMT(GetSpecialUserSeed(user.id, "gift-cycle", user.giftTs));
        if ((random.Next(1f, 18f) + 24) * SecondsPerHour >= now - user.giftTs)
            return false;

        user.giftTs = now;
        user.giftType = random.Next(0f, 1f) < skipChance ? NoGift : random.Next(0, rewardIcons.Length);
        return true;
    }

    private IEnumerable<PendingGift> GetGiftsOfSpecialUsers() =>
        specialUsers
            .Where(user => user.isFriend && gameController.configController.featureSpecialUsersEnabled)
            .Select(user => new PendingGift
            {
                giftType = user.giftType,
                senderId = user.id,
                senderName = user.name,
                ts = user.giftTs,
            });
}
