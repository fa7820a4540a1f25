using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>A second real player on the backend of a test's game. He has no game of his own and only makes calls.</summary>
public sealed class GuildMate : IDisposable
{
    private readonly TestGame game;
    private readonly LoginResult login;

    public GuildMate(TestGame game, string name)
    {
        this.game = game;
        Backend = new LocalBackend(game.Host.DataFolder) { Delay = default, Clock = game.Backend.Clock };
        login = game.Await(Backend.LoginWithDeviceId($"device of {name}"));
        Post("RenamePlayer", new { NewName = name }, Id + name);
    }

    public LocalBackend Backend { get; }
    public string Id => login.PlayerId;
    public string GuildId { get; set; } = "";

    public void Found(string name, bool isLocked)
    {
        GuildId = game.Await(Backend.CreateGroup(name));
        Await(Backend.SetObjects(GuildId, new GuildProfile(name, "We <b>walk</b>.", isLocked, 1, 2, 3).ToObjects(isLocked)));
    }

    public void ApplyTo(string guildId) => Await(Backend.ApplyToGroup(GuildId = guildId));

    public void AcceptThePlayer() => Await(Backend.AcceptGroupApplication(GuildId, game.gameController.playfabController.entityUid));

    public void RemoveThePlayer()
    {
        var player = game.gameController.playfabController;
        var fields = new
        {
            GroupId = GuildId,
            PlayerId = player.uid,
            PlayerTitleId = player.entityUid,
        };
        Post("RemovePlayerFromGuild", fields, Id + GuildId + player.uid + player.entityUid);
    }

    public void ChangeThePlayersRole(string from, string to)
    {
        var player = game.gameController.playfabController;
        var fields = new
        {
            GroupId = GuildId,
            PlayerId = player.uid,
            PlayerTitleId = player.entityUid,
            NewRoleId = to,
            OldRoleId = from,
        };
        Post("ChangeGuildMemberRole", fields, Id + GuildId + player.uid + player.entityUid + to + from);
    }

    /// <summary>Calls a function about his guild, which must succeed, and answers its document.</summary>
    public CosmosItem Call(string function, object? parameters = null)
    {
        var all = JObject.FromObject(parameters ?? new { });
        all["GuildId"] = GuildId;
        string text = CompressUtil.DecompressString(game.Await(Backend.ExecuteFunction(function, all))!);
        return Successful(text).GetFirstItem()!;
    }

    public void Dispose() => Backend.Dispose();

    private static DefaultResponse Successful(string text)
    {
        var reply = JsonConvert.DeserializeObject<DefaultResponse>(text)!;
        Assert.That(reply.success, text);
        return reply;
    }

    private void Await(Task call)
    {
        game.Scene.StepUntil(() => call.IsCompleted);
        call.GetAwaiter().GetResult();
    }

    private void Post(string function, object fields, string digestText)
    {
        long ts = Backend.Clock();
        var body = JObject.FromObject(
            new
            {
                gid = PlayFabController.GameId,
                uid = Id,
                ts,
                tk = StringUtil.ConcatStrings(PlayFabController.GameId, function, Id, ts, digestText),
            }
        );
        body.Merge(JObject.FromObject(fields));
        using var request = new HttpRequestMessage(HttpMethod.Post, PlayFabController.BaseUrl + function);
        request.Content = new StringContent(body.ToString(), Encoding.UTF8, "application/json");
        request.Headers.Add(PlayFabController.SessionHeader, login.SessionTicket);
        using var response = game.Await(Backend.Functions.SendAsync(request));
        Successful(game.Await(response.Content.ReadAsStringAsync()));
    }
}
