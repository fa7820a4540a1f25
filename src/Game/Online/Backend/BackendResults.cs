using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>Who has logged in. The ticket stands for the login in direct calls and is never stored.</summary>
public sealed record LoginResult(string PlayerId, string EntityId, string SessionTicket, PlayerProfile? Profile);

/// <summary>What an account says about its owner.</summary>
public sealed record PlayerProfile(
    string? DisplayName,
    DateTime? Created,
    int? TotalValueInUsd,
    List<string>? LinkedPlatforms,
    List<string>? ContactEmails
);

/// <summary>The makers' settings for all players.</summary>
public sealed record TitleDataResult(Dictionary<string, string>? Data);

/// <summary>A player's own records, and the version that all of them together have reached.</summary>
public sealed record UserDataResult(Dictionary<string, string>? Data, uint DataVersion);

/// <summary>What a script of the backend returned, or why it stopped.</summary>
public sealed record ScriptResult(JToken? FunctionResult, string? Error = null);

/// <summary>The members of a group that share a role.</summary>
public sealed record GroupRole(string? RoleId, List<string> MemberEntityIds);

/// <summary>A player's wish to join a group.</summary>
public sealed record GroupApplication(string GroupId, string EntityId, string PlayerId);

/// <summary>What anybody may know of a player. Only he himself is told his addresses.</summary>
public sealed record PublicProfile(string PlayerId, string? DisplayName, List<string>? ContactEmails);

/// <summary>A friend, who has no tags, or a request in either direction.</summary>
public class FriendInfo
{
    /// <summary>He asks the player; the player has asked him.</summary>
    public const string InvitedTag = "invited",
        WaitingTag = "waiting_approval";

    public string FriendPlayFabId = "";
    public string? TitleDisplayName;
    public List<string>? Tags;
}
