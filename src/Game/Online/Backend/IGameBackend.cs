using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>
/// The service that keeps accounts, cloud saves, settings and guilds. Every call but the logins speaks for whoever
/// logged in last. A refusal or a lost connection is a <see cref="BackendException"/>.
/// </summary>
public interface IGameBackend
{
    /// <summary>Where its accounts lie if that is this computer: they are lost with it, so no address keeps a hero safe. None for a server.</summary>
    string? AccountsFolder { get; }

    /// <summary>Carries the direct calls to the cloud functions.</summary>
    HttpClient Functions { get; }

    /// <summary>Makes an account for a device that has none.</summary>
    Task<LoginResult> LoginWithDeviceId(string deviceId);
    Task<LoginResult> LoginWithEmailAddress(string email, string password);

    /// <summary>From now on the device leads to this account, whichever it led to before.</summary>
    Task LinkDeviceId(string deviceId);
    Task AddUsernamePassword(string userName, string email, string password);
    Task AddOrUpdateContactEmail(string email);
    Task SendAccountRecoveryEmail(string email, string titleId);

    /// <summary>Where the player finds the letter of <see cref="SendAccountRecoveryEmail"/>.</summary>
    string Mailbox { get; }

    Task AndroidDevicePushNotificationRegistration(string deviceToken, bool sendConfirmation, string confirmationMessage);

    Task<PublicProfile> GetPlayerProfile(string playerId);
    Task<List<FriendInfo>> GetFriendsList();

    Task<TitleDataResult> GetTitleData();

    /// <summary>The records that have changed since a version; 0 asks for all.</summary>
    Task<UserDataResult> GetUserData(uint ifChangedFromDataVersion);

    /// <summary>Answers the new data version.</summary>
    Task<uint> UpdateUserData(string key, string value);

    Task<ScriptResult> ExecuteEntityCloudScript(string functionName, JObject parameters);

    /// <summary>Answers a <see cref="DefaultResponse"/> as text, for some functions compressed.</summary>
    Task<string?> ExecuteFunction(string functionName, JObject parameters);

    /// <summary>The ids of the player's groups.</summary>
    Task<List<string>> ListMembership();
    Task<List<GroupApplication>> ListMembershipOpportunities();
    Task<List<GroupRole>> ListGroupMembers(string groupId);

    /// <summary>The group's JSON objects by their names.</summary>
    Task<JObject> GetObjects(string groupId);
    Task SetObjects(string groupId, JObject objects);

    /// <summary>Answers the id of the new group, which the player leads.</summary>
    Task<string> CreateGroup(string groupName);
    Task UpdateGroup(string groupId, string groupName);
    Task CreateRole(string groupId, string roleId, string roleName);
    Task ApplyToGroup(string groupId);
    Task<List<GroupApplication>> ListGroupApplications(string groupId);
    Task AcceptGroupApplication(string groupId, string entityId);
    Task RemoveMember(string groupId, string entityId);
    Task RemoveGroupApplication(string groupId, string entityId);
}
