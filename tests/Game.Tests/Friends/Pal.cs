using System.Net.Http.Json;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>A second real player on the backend of a game, who makes his calls without a game of his own.</summary>
public sealed class Pal : IDisposable
{
    private readonly TestGame game;

    public Pal(TestGame game, string name)
    {
        this.game = game;
        Backend = new LocalBackend(game.Host.DataFolder) { Delay = default, Clock = game.Backend.Clock };
        var login = game.Await(Backend.LoginWithDeviceId($"device of {name}"));
        Id = login.PlayerId;

        string gid = PlayFabController.GameId;
        long ts = Backend.Clock();
        string tk = StringUtil.ConcatStrings(gid, "RenamePlayer", Id, ts, Id + name);
        using var request = new HttpRequestMessage(HttpMethod.Post, PlayFabController.BaseUrl + "RenamePlayer");
        request.Content = JsonContent.Create(
            new Dictionary<string, object>
            {
                ["gid"] = gid,
                ["uid"] = Id,
                ["ts"] = ts,
                ["tk"] = tk,
                ["NewName"] = name,
            }
        );
        request.Headers.Add(PlayFabController.SessionHeader, login.SessionTicket);
        game.Await(Backend.Functions.SendAsync(request)).EnsureSuccessStatusCode();
    }

    public LocalBackend Backend { get; }
    public string Id { get; }

    public void Call(string function, object parameters) => game.Await(Backend.ExecuteFunction(function, JObject.FromObject(parameters)));

    /// <summary>The backend learns a level from the cloud save.</summary>
    public void ReachLevel(int level) =>
        game.Await(
            Backend.UpdateUserData("savegame", CompressUtil.CompressString(game.SaveWith(save => save.progressController!.level = level)))
        );

    public void Dispose() => Backend.Dispose();
}
