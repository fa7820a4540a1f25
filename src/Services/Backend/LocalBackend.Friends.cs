namespace Vornhollow.Services;

// Friendships, gifts and invitations between real players. Friendships with invented people are played out by the game.
public sealed partial class LocalBackend
{
    private const int Day = TimeUtil.SecondsPerDay,
        DaysToRedeem = 7;
    private const string Confirmed = "";

    public Task<List<FriendInfo>> GetFriendsList() =>
        AnswerPlayer(
            nameof(GetFriendsList),
            caller =>
                database.Rows(
                    $"""
                    SELECT friend, substr(name, 1, {LongestName}), tag FROM friends JOIN accounts ON id = friend
                    WHERE account = $0 ORDER BY friends.rowid LIMIT {FriendsController.MaxFriends}
                    """,
                    row => new FriendInfo
                    {
                        FriendPlayFabId = row.GetString(0),
                        TitleDisplayName = row[1] as string,
                        Tags = row.GetString(2) == Confirmed ? [] : [row.GetString(2)],
                    },
                    caller.Id
                )
        );

    private DefaultResponse AddFriend(Account caller, string otherId)
    {
        Refusal.Unless(otherId != caller.Id && FindAccount(otherId) != null, ErrorType.FriendAddFailed);
        string? tag = TagOf(caller, otherId);
        if (tag == FriendInfo.InvitedTag)
            return AcceptFriend(caller, otherId);
        Refusal.Unless(tag == null, ErrorType.AlreadyFriends);
        Refusal.Unless(HasRoom(caller.Id), ErrorType.TooManyFriends);
        Refusal.Unless(HasRoom(otherId), ErrorType.FriendHasTooManyFriends);
        database.Execute(
            "INSERT INTO friends VALUES ($0, $1, $2), ($1, $0, $3)",
            caller.Id,
            otherId,
            FriendInfo.WaitingTag,
            FriendInfo.InvitedTag
        );
        return new();

        bool HasRoom(string id) => database.Texts("SELECT friend FROM friends WHERE account = $0", id).Count < FriendsController.MaxFriends;
    }

    private DefaultResponse AcceptFriend(Account caller, string otherId)
    {
        Refusal.Unless(TagOf(caller, otherId) == FriendInfo.InvitedTag, ErrorType.FriendTagSetFailed);
        database.Execute("UPDATE friends SET tag = $2 WHERE account IN ($0, $1) AND friend IN ($0, $1)", caller.Id, otherId, Confirmed);
        return new();
    }

    private DefaultResponse RemoveFriend(Account caller, string otherId)
    {
        Refusal.Unless(TagOf(caller, otherId) != null, ErrorType.FriendRemoveFailed);
        database.Execute("DELETE FROM friends WHERE account IN ($0, $1) AND friend IN ($0, $1)", caller.Id, otherId);
        return new();
    }

    private string? TagOf(Account caller, string otherId) =>
        database.Text("SELECT tag FROM friends WHERE account = $0 AND friend = $1", caller.Id, otherId);

    private DefaultResponse GiveGifts(Account caller, Request request)
    {
        int type = request.Number("GiftType", 0, (int)Enum.GetValues<FriendsController.FriendRewardType>().Max());
        Refusal.Unless(
            !database.Has("SELECT 1 FROM accounts WHERE id = $0 AND last_gift > $1 AND last_gift < $2", caller.Id, Now - Day, Now + Day),
            ErrorType.NoChangeNeeded
        );
        database.Execute("UPDATE accounts SET last_gift = $1 WHERE id = $0", caller.Id, Now);
        database.Execute(
            "REPLACE INTO gifts SELECT friend, account, $2, $3 FROM friends WHERE account = $0 AND tag = $1",
            caller.Id,
            Confirmed,
            type,
            Now
        );
        return new();
    }

    private DefaultResponse ShowOwnProfile(Account caller, Request request)
    {
        var own = DocumentOf(CardOf(caller));
        own.player!.pendingGifts = database.Rows(
            $"""
            SELECT sender, substr(name, 1, {LongestName}), type, ts FROM gifts JOIN accounts ON id = sender
            WHERE account = $0 AND ts > $1 AND ts < $2 ORDER BY ts LIMIT {FriendsController.MaxFriends}
            """,
            row => new PendingGift
            {
                senderId = row.GetString(0),
                senderName = row[1] as string ?? "",
                giftType = row.GetInt32(2),
                ts = row.GetInt64(3),
            },
            caller.Id,
            Now - Day,
            Now + Day
        );
        own.player.referrals = InvitedBy(caller).ConvertAll(id => new Referral { uid = id });
        var asked = request.Has("updateFriendIds") ? request.Ids("updateFriendIds", FriendsController.MaxFriends) : [];
        var invented = asked.Select(InventedPeople.Find).OfType<Person>();
        return new()
        {
            items = [own],
            updatedFriends = [.. invented.Select(person => new UpdatedFriend { id = person.Id, lo = person.LastOnline(Now) })],
        };
    }

    private DefaultResponse RedeemCode(Account caller, string code)
    {
        var inviter = FindAccount(code.Trim().ToUpperInvariant()) ?? throw new Refusal(ErrorType.PlayerProfileNotFound);
        Refusal.Unless(inviter.Id != caller.Id && Now - caller.Created <= DaysToRedeem * Day);
        Refusal.Unless(!database.Has("SELECT 1 FROM referrals WHERE account = $0", caller.Id), ErrorType.NoChangeNeeded);
        database.Execute("INSERT INTO referrals VALUES ($0, $1)", caller.Id, inviter.Id);
        return new() { items = [DocumentOf(CardOf(inviter))] };
    }

    private DefaultResponse ShowReferrals(Account caller) =>
        new() { items = InvitedBy(caller).ConvertAll(id => DocumentOf(CardOf(FindAccount(id)!))) };

    private List<string> InvitedBy(Account inviter) =>
        database.Texts("SELECT account FROM referrals WHERE inviter = $0 ORDER BY rowid", inviter.Id);
}
