using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>A backend folder and its clock, without any game. Each player who comes is a program of his own.</summary>
public sealed class SharedWorld : IDisposable
{
    public const int Hour = 3600,
        Day = 24 * Hour;

    private readonly List<Caller> players = [];

    public string Folder { get; } = Directory.CreateTempSubdirectory("vornhollow").FullName;
    public long Now { get; set; } = 1_778_760_000;

    public Caller Player(string name)
    {
        players.Add(new Caller(new LocalBackend(Folder) { Delay = default, Clock = () => Now }, name));
        return players[^1];
    }

    public void Dispose()
    {
        players.ForEach(player => player.Backend.Dispose());
        Directory.Delete(Folder, recursive: true);
    }
}

/// <summary>A player who speaks to the backend directly, and can so ask what no screen would.</summary>
public sealed class Caller
{
    private readonly LoginResult login;

    public Caller(LocalBackend backend, string device)
    {
        Backend = backend;
        login = Ask(backend => backend.LoginWithDeviceId(device));
    }

    public LocalBackend Backend { get; }
    public string Id => login.PlayerId;
    public string Entity => login.EntityId;
    public string? GuildId => Ask(backend => backend.ListMembership()).SingleOrDefault();

    public T Ask<T>(Func<LocalBackend, Task<T>> call) => Task.Run(() => call(Backend)).GetAwaiter().GetResult();

    public BackendError Try(Func<LocalBackend, Task> call)
    {
        try
        {
            Task.Run(() => call(Backend)).GetAwaiter().GetResult();
            return BackendError.Success;
        }
        catch (BackendException e)
        {
            return e.Error;
        }
    }

    public JToken Script(string name, object? parameters = null) =>
        Ask(backend => backend.ExecuteEntityCloudScript(name, JObject.FromObject(parameters ?? new { }))).FunctionResult!;

    public bool Join(string guildId) => (bool)Script("joinGuild", new { GroupId = guildId });

    public List<ListedGuild> ListGuilds() => Script("getJoinableGuilds")["guilds"]!.ToObject<List<ListedGuild>>()!;

    /// <summary>Of several objects of parameters the later ones win.</summary>
    public DefaultResponse Call(string function, params object[] parameters)
    {
        string text = Ask(backend => backend.ExecuteFunction(function, Merged(parameters)))!;
        return JsonConvert.DeserializeObject<DefaultResponse>(text.StartsWith('{') ? text : CompressUtil.DecompressString(text))!;
    }

    public CosmosItem Read(string function) => Call(function, new { GuildId }).GetFirstItem()!;

    public DefaultResponse Offer(string guildId, object? otherwise = null) =>
        Call(
            "AddGuildTradeItem",
            new
            {
                GuildId = guildId,
                ItemId = ItemId.LargePotion,
                Amount = 1,
                Crafted = 0,
                Rarity = 0,
                PerkType = -1,
                PerkDelta = 0f,
                Color0 = 0,
                Color1 = 0,
                Color2 = 0,
                Decal = 0,
            },
            otherwise ?? new { }
        );

    /// <param name="digested">What the digest covers behind the uid; none where it covers nothing.</param>
    public DefaultResponse Post(string function, object fields, string? digested = null, string? uid = null)
    {
        uid ??= Id;
        string tk = StringUtil.ConcatStrings(PlayFabController.GameId, function, uid, 1, digested == null ? "" : uid + digested);
        using var request = new HttpRequestMessage(HttpMethod.Post, PlayFabController.BaseUrl + function);
        request.Content = new StringContent(
            Merged([
                    new
                    {
                        gid = PlayFabController.GameId,
                        uid,
                        ts = 1,
                        tk,
                    },
                    fields,
                ])
                .ToString()
        );
        request.Headers.Add(PlayFabController.SessionHeader, login.SessionTicket);
        return JsonConvert.DeserializeObject<DefaultResponse>(
            Ask(async backend => await (await backend.Functions.SendAsync(request)).Content.ReadAsStringAsync())
        )!;
    }

    public DefaultResponse Rename(string name) => Post("RenamePlayer", new { NewName = name }, name);

    public DefaultResponse Remove(string guildId, Caller member, string? uid = null) =>
        Post(
            "RemovePlayerFromGuild",
            new
            {
                GroupId = guildId,
                PlayerId = member.Id,
                PlayerTitleId = member.Entity,
            },
            guildId + member.Id + member.Entity,
            uid
        );

    public DefaultResponse ChangeRole(string guildId, Caller member, string from, string to, string? uid = null) =>
        Post(
            "ChangeGuildMemberRole",
            new
            {
                GroupId = guildId,
                PlayerId = member.Id,
                PlayerTitleId = member.Entity,
                NewRoleId = to,
                OldRoleId = from,
            },
            guildId + member.Id + member.Entity + to + from,
            uid
        );

    private static JObject Merged(object[] parts)
    {
        JObject all = [];
        foreach (object part in parts)
            all.Merge(JObject.FromObject(part));
        return all;
    }
}
