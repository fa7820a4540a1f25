using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

/// <summary>
/// Stands in for the game's backend and its cloud functions, inside the program and without a port. All accounts of
/// this machine share one file in the player's folder. Who calls is known from the login alone, never from a request.
/// </summary>
public sealed partial class LocalBackend : IGameBackend, IDisposable
{
    public const string DatabaseFile = "backend.sqlite",
        TitleDataFile = "title-data.json";

    private readonly string folder;
    private readonly Database database;
    private readonly Random dice = new();

    public LocalBackend(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        database = new Database(Path.Combine(folder, DatabaseFile));
        Functions = new HttpClient(new FunctionsHandler(this));
    }

    public HttpClient Functions { get; }

    /// <summary>Unix seconds.</summary>
    public Func<long> Clock { get; set; } = () => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>
    /// How long an answer takes, in milliseconds. Without a delay it comes with the next frame, and no other thread takes part.
    /// </summary>
    public (int Least, int Most) Delay { get; set; } = (20, 80);

    public Mishaps Mishaps { get; } = new();

    private long Now => Math.Max(1, Clock());

    public Task<TitleDataResult> GetTitleData() => Answer(nameof(GetTitleData), () => new TitleDataResult(ReadTitleData()));

    public Task<UserDataResult> GetUserData(uint ifChangedFromDataVersion) =>
        AnswerPlayer(
            nameof(GetUserData),
            player => new UserDataResult(
                database
                    .Rows(
                        "SELECT key, value FROM user_data WHERE account = $0 AND version > $1",
                        row => (row.GetString(0), row.GetString(1)),
                        player.Id,
                        ifChangedFromDataVersion
                    )
                    .ToDictionary(),
                player.DataVersion
            )
        );

    public Task<uint> UpdateUserData(string key, string value) =>
        AnswerPlayer(
            nameof(UpdateUserData),
            player =>
            {
                uint version = player.DataVersion + 1;
                database.Execute("UPDATE accounts SET data_version = $1 WHERE id = $0", player.Id, version);
                database.Execute("REPLACE INTO user_data VALUES ($0, $1, $2, $3)", player.Id, key, value, version);
                return version;
            }
        );

    public Task<ScriptResult> ExecuteEntityCloudScript(string functionName, JObject parameters) =>
        AnswerPlayer(
            functionName,
            player =>
            {
                switch (functionName)
                {
                    case "syncUpdate":
                        return new ScriptResult(new JObject { ["ts"] = Now });
                    case "getCouponsForPlayer":
                        var coupons = database.Rows(
                            "SELECT json FROM coupons WHERE account = $0 ORDER BY rowid",
                            row => row.GetString(0),
                            player.Id
                        );
                        return new ScriptResult($"[{string.Join(',', coupons)}]");
                    case "removeCouponsForPlayer":
                        database.Execute("DELETE FROM coupons WHERE account = $0", player.Id);
                        return new ScriptResult(null);
                    default:
                        return new ScriptResult(null, $"There is no script {functionName}");
                }
            }
        );

    // Nobody has founded a guild on this machine.
    public Task<List<string>> ListMembership() => AnswerPlayer(nameof(ListMembership), _ => new List<string>());

    public Task<List<GroupApplication>> ListMembershipOpportunities() =>
        AnswerPlayer(nameof(ListMembershipOpportunities), _ => new List<GroupApplication>());

    public Task<List<GroupRole>> ListGroupMembers(string groupId) => NoGroup<List<GroupRole>>(nameof(ListGroupMembers), groupId);

    public Task<JObject> GetObjects(string groupId) => NoGroup<JObject>(nameof(GetObjects), groupId);

    public Task RemoveMember(string groupId, string entityId) => NoGroup<bool>(nameof(RemoveMember), groupId);

    public Task RemoveGroupApplication(string groupId, string entityId) => NoGroup<bool>(nameof(RemoveGroupApplication), groupId);

    /// <summary>What the makers would do on their side.</summary>
    public void GiveCoupon(string playerId, CouponData coupon) =>
        database.Transact(() => Done("INSERT INTO coupons VALUES ($0, $1)", playerId, JsonConvert.SerializeObject(coupon)));

    public void Dispose()
    {
        Functions.Dispose();
        database.Dispose();
    }

    private Task<T> NoGroup<T>(string call, string groupId) =>
        AnswerPlayer<T>(call, _ => throw new BackendException(BackendError.GroupNotFound, $"There is no group {groupId}"));

    /// <summary>Speaks for whoever is logged in when the call is made, whoever logs in before it is answered.</summary>
    private Task<T> AnswerPlayer<T>(string call, Func<Account, T> work)
    {
        string? playerId = session?.PlayerId;
        return Answer(call, () => work(Admit(playerId)));
    }

    private async Task<T> Answer<T>(string call, Func<T> work)
    {
        var mishap = Mishaps.Take(call);
        Task<T>? working = null;
        if (Delay.Most > 0)
        {
            var travelling = Task.Delay(dice.Next(Delay.Least, Delay.Most + 1));
            await Task.WhenAll(travelling, working = Task.Run(Work));
        }
        else
            await Task.Yield();
        return working != null ? working.Result : Work();

        T Work()
        {
            if (mishap?.Error is { } error)
                throw new BackendException(error, $"{call} has failed: {error}");
            var answer = database.Transact(work);
            return mishap == null ? answer : mishap.Spoil(answer);
        }
    }

    private bool Done(string statement, params object?[] values)
    {
        database.Execute(statement, values);
        return true;
    }

    /// <summary>The shipped values, and over them those of the player's own file, where null takes one away.</summary>
    private Dictionary<string, string> ReadTitleData()
    {
        var data = Read(Engine.Content.PathOf(TitleDataFile));
        data["minAppVersion"] = StringUtil.AppVersion;
        string own = Path.Combine(folder, TitleDataFile);
        try
        {
            if (!File.Exists(own))
                File.WriteAllText(own, JsonConvert.SerializeObject(data, Formatting.Indented));
            else
                foreach (var (key, value) in Read(own))
                    data[key] = value;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Engine.Log.Error($"[LocalBackend] {own} is left out: {e.Message}");
        }
        return data.Where(entry => entry.Value != null).ToDictionary(entry => entry.Key, entry => entry.Value!);

        static Dictionary<string, string?> Read(string path) =>
            JsonConvert.DeserializeObject<Dictionary<string, string?>>(File.ReadAllText(path)) ?? [];
    }
}
