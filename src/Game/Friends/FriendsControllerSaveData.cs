namespace Vornhollow.Game;

/// <summary>Gifts and invented friends between sessions.</summary>
public class FriendsControllerSaveData
{
    public long lastRewardSend,
        lastFreeBossFightTicket,
        lastBossFightPushSend;
    public int bossFightTickets;
    public List<FriendRewardSaveData>? friendRewards;
    public List<SpecialUserSaveData>? specialUsers;
}

/// <summary>When a kind of gift was last opened.</summary>
public class FriendRewardSaveData
{
    public int type;
    public long lastestClaim;
}

/// <summary>A <see cref="SpecialUser"/> between sessions.</summary>
public class SpecialUserSaveData
{
    public string? id,
        name;
    public long addTs,
        giftTs;
    public int giftType;
    public bool isFriend;
}
