using System.Security.Cryptography;
using System.Text;

namespace Vornhollow.Services;

// Accounts, and the two ways into them: the device and the e-mail address.
public sealed partial class LocalBackend
{
    private const int ShortestPassword = 6,
        LongestPassword = 100,
        LongestToken = 4096,
        SecondsBetweenSightings = 60;

    private LoginResult? session;

    /// <summary>The device that this game runs on, as the file knows it.</summary>
    private string? device;

    /// <summary>Whoever plays, as he was last known, and by which file.</summary>
    private (Account Account, int FileNumber)? lastAdmitted;

    public Task<LoginResult> LoginWithDeviceId(string deviceId) =>
        Login(
            nameof(LoginWithDeviceId),
            () =>
            {
                device = DigestOf(deviceId);
                if (database.Text("SELECT id FROM devices JOIN accounts ON id = account WHERE digest = $0", device) is { } known)
                    return known;
                string id = Chance.GetHexString(16);
                database.Execute(
                    "INSERT INTO accounts (id, entity, created, last_login) VALUES ($0, $1, $2, $2)",
                    id,
                    Chance.GetHexString(16),
                    Now
                );
                Link(device, id);
                return id;
            }
        );

    public Task<LoginResult> LoginWithEmailAddress(string email, string password) =>
        Login(
            nameof(LoginWithEmailAddress),
            () =>
            {
                string id = FindByEmail(email) ?? throw new BackendException(BackendError.AccountNotFound, "No account has this address");
                return
                    PasswordHash.Matches(database.Text("SELECT password_hash FROM accounts WHERE id = $0", id), password)
                    || TryRecover(id, password)
                    ? id
                    : throw new BackendException(BackendError.InvalidEmailOrPassword, "Address and password do not belong together");
            }
        );

    public Task LinkDeviceId(string deviceId) => AnswerPlayer(nameof(LinkDeviceId), player => Link(device = DigestOf(deviceId), player.Id));

    public Task AddUsernamePassword(string userName, string email, string password) =>
        AnswerPlayer(
            nameof(AddUsernamePassword),
            player =>
            {
                CheckAddress(email);
                if (password.Length is < ShortestPassword or > LongestPassword)
                    throw new BackendException(
                        BackendError.InvalidPassword,
                        $"A password has {ShortestPassword} to {LongestPassword} characters"
                    );
                if (FindByEmail(email) != null)
                    throw new BackendException(BackendError.EmailAddressNotAvailable, "An account has this address already");
                if (player.Email != null)
                    throw new BackendException(BackendError.AccountAlreadyLinked, "The account has an address already");
                return database.Execute(
                    "UPDATE accounts SET email = $1, password_hash = $2 WHERE id = $0",
                    player.Id,
                    KeyOf(email),
                    PasswordHash.Of(password)
                );
            }
        );

    public Task AddOrUpdateContactEmail(string email) =>
        AnswerPlayer(
            nameof(AddOrUpdateContactEmail),
            player =>
            {
                CheckAddress(email);
                return database.Execute("UPDATE accounts SET contact_email = $1 WHERE id = $0", player.Id, email.Trim());
            }
        );

    /// <summary>The token is kept, but nothing is ever pushed.</summary>
    public Task AndroidDevicePushNotificationRegistration(string deviceToken, bool sendConfirmation, string confirmationMessage) =>
        AnswerPlayer(
            nameof(AndroidDevicePushNotificationRegistration),
            player =>
                database.Execute(
                    "UPDATE accounts SET push_token = $1 WHERE id = $0",
                    player.Id,
                    Request.Clean(deviceToken, 1, LongestToken)
                )
        );

    /// <summary>What the makers would do on their side.</summary>
    public void SetBanned(string playerId, bool isBanned) =>
        database.Transact(() => database.Execute("UPDATE accounts SET is_banned = $1 WHERE id = $0", playerId, isBanned));

    private async Task<LoginResult> Login(string call, Func<string> identify) =>
        session = await Answer(
            call,
            () =>
            {
                string id = identify();
                var account =
                    FindAccount(id) != null ? Admit(id) : throw new InvalidDataException("The account that was just found is gone");
                database.Execute("UPDATE accounts SET last_login = $1 WHERE id = $0", account.Id, Now);
                var profile = new PlayerProfile(
                    account.Name,
                    DateTime.UnixEpoch.AddSeconds(account.Created),
                    TotalValueInUsd: 0,
                    account.Email == null ? ["Device"] : ["Device", "Email"],
                    account.ContactEmails
                );
                return new LoginResult(account.Id, account.EntityId, RandomNumberGenerator.GetHexString(64), profile);
            }
        );

    /// <summary>What hangs on the account goes with it.</summary>
    private DefaultResponse RemoveAccount(Account caller)
    {
        Leave(caller.Id);
        database.Execute("DELETE FROM accounts WHERE id = $0", caller.Id);
        DeleteLetter(caller.Id);
        return new();
    }

    private Account NoteOnline(Account caller)
    {
        if (Now - caller.LastLogin < SecondsBetweenSightings)
            return caller;
        database.Execute("UPDATE accounts SET last_login = $1 WHERE id = $0", caller.Id, Now);
        return caller with { LastLogin = Now };
    }

    private Account Admit(string? playerId)
    {
        if (FindAccount(playerId) is not { } account)
            return EnterAgain(playerId) ?? throw new BackendException(BackendError.NotAuthenticated, "Nobody is logged in");
        if (account.IsBanned)
            throw new BackendException(BackendError.AccountBanned, "The account is banned");
        lastAdmitted = (account, database.FileNumber);
        return account;
    }

    /// <summary>
    /// Whoever plays while the file is lost comes back into the new one with his next call, though without his address. Missing in the same
    /// file, he has deleted his account.
    /// </summary>
    private Account? EnterAgain(string? playerId)
    {
        if (lastAdmitted is not var (lost, fileNumber) || lost.Id != playerId || fileNumber == database.FileNumber)
            return null;
        database.Execute(
            "INSERT OR IGNORE INTO accounts (id, entity, created, last_login, data_version, level) VALUES ($0, $1, $2, $3, $4, $5)",
            lost.Id,
            lost.EntityId,
            lost.Created,
            Now,
            lost.DataVersion,
            lost.Level
        );
        // Another may have taken the name meanwhile.
        if (lost.Name is { } name)
            database.Execute("UPDATE OR IGNORE accounts SET name = $1, name_key = $2 WHERE id = $0", lost.Id, name, KeyOf(name));
        if (device != null)
            Link(device, lost.Id);
        return FindAccount(lost.Id);
    }

    private Account? FindAccount(string? id) =>
        database
            .Rows(
                "SELECT id, entity, created, last_login, name, email, contact_email, is_banned, data_version, level FROM accounts WHERE id = $0",
                row => new Account(
                    row.GetString(0),
                    row.GetString(1),
                    TimeOf(row.GetInt64(2)),
                    TimeOf(row.GetInt64(3)),
                    row[4] is string name ? Request.Cut(name, LongestName) : null,
                    row[5] as string,
                    row[6] as string,
                    row.GetBoolean(7),
                    (uint)row.GetInt64(8),
                    (int?)(row[9] as long?)
                ),
                id
            )
            .FirstOrDefault();

    /// <summary>A time that no calendar has counts as missing.</summary>
    private static long TimeOf(long stored) => stored >= 0 && stored <= DateTimeOffset.MaxValue.ToUnixTimeSeconds() ? stored : 0;

    private string? FindByEmail(string email) => database.Text("SELECT id FROM accounts WHERE email = $0", KeyOf(email));

    private int Link(string digest, string playerId) => database.Execute("REPLACE INTO devices VALUES ($0, $1)", digest, playerId);

    private static void CheckAddress(string email)
    {
        if (!StringUtil.IsValidEmail(email.Trim()))
            throw new BackendException(BackendError.InvalidEmailAddress, "This is no e-mail address");
    }

    /// <summary>Addresses and names are the same in upper and lower case.</summary>
    private static string KeyOf(string text) => text.Trim().ToLowerInvariant();

    /// <summary>A device id is as good as a password, so it is not kept either.</summary>
    private static string DigestOf(string deviceId) =>
        deviceId == ""
            ? throw new BackendException(BackendError.InvalidParams, "The device id is empty")
            : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(deviceId)));

    private sealed record Account(
        string Id,
        string EntityId,
        long Created,
        long LastLogin,
        string? Name,
        string? Email,
        string? ContactEmail,
        bool IsBanned,
        uint DataVersion,
        int? Level
    )
    {
        public List<string> ContactEmails => ContactEmail == null ? [] : [ContactEmail];
    }
}
