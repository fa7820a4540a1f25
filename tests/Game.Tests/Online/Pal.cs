using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>A second real player on the backend of a test's game. Whatever he does must succeed.</summary>
public sealed class Pal : IDisposable
{
    private readonly TestGame game;
    private readonly Caller caller;

    public Pal(TestGame game, string name)
    {
        this.game = game;
        caller = new Caller(new LocalBackend(game.Host.DataFolder) { Delay = default, Clock = game.Backend.Clock }, $"device of {name}");
        Expect(caller.Rename(name));
    }

    public LocalBackend Backend => caller.Backend;
    public string Id => caller.Id;
    public string GuildId { get; private set; } = "";

    private PlayFabController Player => game.gameController.playfabController;

    public void Found(string name, bool isLocked)
    {
        GuildId = caller.Ask(backend => backend.CreateGroup(name));
        Do(backend => backend.SetObjects(GuildId, new GuildProfile(name, "We <b>walk</b>.\nFar.", isLocked, 1, 2, 3).ToObjects(isLocked)));
    }

    public void ApplyTo(string guildId) => Do(backend => backend.ApplyToGroup(GuildId = guildId));

    public void Leave() => Do(backend => backend.RemoveMember(GuildId, caller.Entity));

    public void AcceptThePlayer() => Do(backend => backend.AcceptGroupApplication(GuildId, Player.entityUid));

    public void RemoveThePlayer()
    {
        var fields = new
        {
            GroupId = GuildId,
            PlayerId = Player.uid,
            PlayerTitleId = Player.entityUid,
        };
        Expect(caller.Post("RemovePlayerFromGuild", fields, GuildId + Player.uid + Player.entityUid));
    }

    public void ChangeThePlayersRole(string from, string to)
    {
        var fields = new
        {
            GroupId = GuildId,
            PlayerId = Player.uid,
            PlayerTitleId = Player.entityUid,
            NewRoleId = to,
            OldRoleId = from,
        };
        Expect(caller.Post("ChangeGuildMemberRole", fields, GuildId + Player.uid + Player.entityUid + to + from));
    }

    /// <summary>One plain piece, but for what is named.</summary>
    public void Offer(object what) => Expect(caller.Offer(GuildId, what));

    public DefaultResponse Call(string function, object parameters) => Expect(caller.Call(function, parameters));

    /// <summary>The backend learns a level from the cloud save.</summary>
    public void ReachLevel(int level)
    {
        string save = CompressUtil.CompressString(game.SaveWith(save => save.progressController!.level = level));
        Do(backend => backend.UpdateUserData("savegame", save));
    }

    /// <summary>Calls a function about his guild, and answers its document.</summary>
    public CosmosItem CallGuild(string function, object? parameters = null) =>
        Expect(caller.Call(function, new { GuildId }, parameters ?? new { })).GetFirstItem()!;

    public void Dispose() => Backend.Dispose();

    private static DefaultResponse Expect(DefaultResponse reply) =>
        reply.success ? reply : throw new InvalidOperationException($"The other player was refused: {reply.errorType}");

    private void Do(Func<LocalBackend, Task> call)
    {
        if (caller.Try(call) is not BackendError.Success and var error)
            throw new InvalidOperationException($"The other player was refused: {error}");
    }
}
