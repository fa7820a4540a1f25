using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

/// <summary>
/// Stands in for the game's backend and its cloud functions, inside the program and without a port. All games that
/// name the same folder share one world, so nothing of it is kept in memory between calls.
/// Who calls is known from the login alone, never from a request.
/// </summary>
public sealed partial class LocalBackend : IGameBackend, IDisposable
{
    public const string DatabaseFile = "backend.sqlite",
        TitleDataFile = "title-data.json";

    private readonly string folder;
    private readonly Database database;

    // Calls are worked on, and answered, in the order in which they were made.
    private Task lastWork = Task.CompletedTask,
        lastAnswer = Task.CompletedTask;

    public LocalBackend(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        AccountsFolder = this.folder;
        database = new Database(Path.Combine(folder, DatabaseFile));
        Functions = new HttpClient(new FunctionsHandler(this));
    }

    /// <summary>A test that plays as with a server takes it away.</summary>
    public string? AccountsFolder { get; set; }

    public HttpClient Functions { get; }

    /// <summary>Unix seconds.</summary>
    public Func<long> Clock { get; set; } = () => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>
    /// How long an answer takes, in milliseconds. Without a delay it comes with the next frame, and no other thread takes part.
    /// </summary>
    public (int Least, int Most) Delay { get; set; } = (20, 80);

    public Mishaps Mishaps { get; } = new();

    /// <summary>Draws new ids and towers, never a secret. A test that must repeat itself seeds it.</summary>
    public Random Chance { get; set; } = Random.Shared;

    /// <summary>The clock is read once a call.</summary>
    private long Now { get; set; } = 1;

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
                if (key == SaveCopy.CloudRecord)
                    NoteLevel(player);
                return version;
            }
        );

    /// <summary>What the makers would do on their side.</summary>
    public void GiveCoupon(string playerId, CouponData coupon) =>
        database.Transact(() => database.Execute("INSERT INTO coupons VALUES ($0, $1)", playerId, JsonConvert.SerializeObject(coupon)));

    public void Dispose()
    {
        Functions.Dispose();
        database.Dispose();
    }

    private Task<bool> AnswerPlayer(string call, Action<Account> work) =>
        AnswerPlayer(
            call,
            caller =>
            {
                work(caller);
                return true;
            }
        );

    /// <summary>Speaks for whoever is logged in when the call is made, whoever logs in before it is answered.</summary>
    private Task<T> AnswerPlayer<T>(string call, Func<Account, T> work, Func<ErrorType, T>? refused = null)
    {
        string? playerId = session?.PlayerId;
        return Answer(
            call,
            () =>
            {
                var caller = NoteOnline(Admit(playerId));
                DecideApplications();
                return work(caller);
            },
            refused
        );
    }

    /// <param name="refused">Makes an answer of a refusal; without it the call fails.</param>
    private Task<T> Answer<T>(string call, Func<T> work, Func<ErrorType, T>? refused = null)
    {
        var mishap = Mishaps.Take(call);
        if (Delay.Most == 0)
            return InTheNextFrame();

        var working = lastWork.ContinueWith(_ => Work(), TaskScheduler.Default);
        var answering = Travel(lastAnswer, working);
        lastWork = working;
        lastAnswer = answering;
        return answering;

        async Task<T> InTheNextFrame()
        {
            await Task.Yield();
            return Work();
        }

        T Work()
        {
            if (mishap?.Error is { } error)
                throw new BackendException(error, $"{call} has failed: {error}");
            var answer = Transact(call, work, refused);
            return mishap == null ? answer : mishap.Spoil(answer);
        }
    }

    private async Task<T> Travel<T>(Task answerBefore, Task<T> working)
    {
        await Task.WhenAll(Task.Delay(Random.Shared.Next(Delay.Least, Delay.Most + 1)), answerBefore, working)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        return await working;
    }

    private T Transact<T>(string call, Func<T> work, Func<ErrorType, T>? refused)
    {
        try
        {
            return database.Transact(() =>
            {
                Now = Math.Max(1, Clock());
                return work();
            });
        }
        catch (Refusal refusal)
        {
            if (refusal.Unfit != null)
                Engine.Log.Info($"[LocalBackend] {call}: {refusal.Message}"); // an answer without success does not say so
            var error = refusal.Why == ErrorType.InvalidParameters ? BackendError.InvalidParams : BackendError.NotAuthorized;
            return refused != null ? refused(refusal.Why) : throw new BackendException(error, $"{call}: {refusal.Message}");
        }
    }

    /// <summary>The shipped values, and over them those of the player's own file, where null takes one away.</summary>
    private Dictionary<string, string> ReadTitleData()
    {
        var data = ReadValues(Engine.Content.PathOf(TitleDataFile));
        data["minAppVersion"] = StringUtil.AppVersion;
        string own = Path.Combine(folder, TitleDataFile);
        try
        {
            if (File.Exists(own))
                foreach (var (key, value) in ReadOwnValues(own))
                    data[key] = value;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Engine.Log.Error($"[LocalBackend] {own} is left out: {e.Message}");
        }
        return data.Where(entry => entry.Value != null).ToDictionary(entry => entry.Key, entry => entry.Value!);
    }

    /// <summary>
    /// The first start used to copy all shipped values into the player's file, which then hid every later change of them.
    /// Such a copy is known by a minAppVersion that this version already meets; only what somebody changed in it is kept.
    /// </summary>
    private static Dictionary<string, string?> ReadOwnValues(string path)
    {
        var values = ReadValues(path);
        if (!Version.TryParse(values.GetValueOrDefault("minAppVersion"), out var least) || least > Version.Parse(StringUtil.AppVersion))
            return values;

        values.Remove("minAppVersion");
        foreach (var (key, value) in values)
            if (value == (key == "bossFightEnemyHealthMultiplier" ? "1.5" : "true"))
                values.Remove(key);
        File.WriteAllText(path, JsonConvert.SerializeObject(values, Formatting.Indented));
        return values;
    }

    private static Dictionary<string, string?> ReadValues(string path) =>
        JsonConvert.DeserializeObject<Dictionary<string, string?>>(File.ReadAllText(path)) ?? [];
}
