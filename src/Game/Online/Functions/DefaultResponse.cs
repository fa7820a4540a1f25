namespace Vornhollow.Game;

/// <summary>Every reply of the cloud functions.</summary>
public class DefaultResponse
{
    public List<CosmosItem>? items;
    public string? stringData;
    public List<UpdatedFriend>? updatedFriends;
    public bool success = true;
    public ErrorType errorType;
    public long ts;
    public string? url;

    public CosmosItem? GetFirstItem() => items?.FirstOrDefault();
}

/// <summary>When a friend was last online.</summary>
public class UpdatedFriend
{
    public string id = "";
    public long lo;
}

/// <summary>Why a cloud function did not do its work.</summary>
public enum ErrorType
{
    InvalidParameters,
    UpdateFailed,
    SessionExpired,
    InvalidRequest,
    NoChangeNeeded,
    Unavailable,
    TooManyFriends = 1000,
    FriendHasTooManyFriends,
    AlreadyFriends,
    FriendAddFailed,
    FriendTagSetFailed,
    FriendRemoveFailed,
    PlayerProfileNotFound = 2000,
    RenameFailed = 3000,
    UserDataCopyFailed,
    GuildMembershipUpdateFailed,
    GuildListMembershipsFailed = 5000,
    GuildProfileFetchFailed,
    GuildProfileCreateFailed,
    GuildAddFailed,
    GuildRemoveFailed,
    GuildRemoveItemNotEnough,
    GuildAddFailedNoChangeNeeded,
    GlobalChatAddFailed = 6000,
}
