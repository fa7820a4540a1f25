namespace Vornhollow.Game;

/// <summary>What the backend knows of a player.</summary>
public class Player
{
    public string name = "";
    public int level;
    public string roleId = "",
        lastLogin = "";
    public List<PendingGift>? pendingGifts;
    public List<Referral>? referrals;
    public BuildControllerSaveData? settlementInfo;
}

/// <summary>A friend's gift that waits to be opened.</summary>
public class PendingGift
{
    public int giftType;
    public long ts;
    public string senderName = "",
        senderId = "";
}

/// <summary>Nobody sends two gifts in one second: those are the same one.</summary>
public class PendingGiftComparer : IEqualityComparer<PendingGift>
{
    public bool Equals(PendingGift? x, PendingGift? y) => x?.senderId == y?.senderId && x?.ts == y?.ts;

    public int GetHashCode(PendingGift gift) => $"{gift.ts}{gift.senderId}".GetHashCode();
}

/// <summary>A player who came by invitation.</summary>
public class Referral
{
    public string uid = "";
}
