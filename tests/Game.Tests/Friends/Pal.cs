using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>A second real player on the backend of a game, who makes his calls without a game of his own.</summary>
public sealed class Pal : IDisposable
{
    private readonly TestGame game;
    private readonly Caller caller;

    public Pal(TestGame game, string name)
    {
        this.game = game;
        caller = new Caller(new LocalBackend(game.Host.DataFolder) { Delay = default, Clock = game.Backend.Clock }, $"device of {name}");
        caller.Rename(name);
    }

    public string Id => caller.Id;

    public DefaultResponse Call(string function, object parameters) => caller.Call(function, parameters);

    /// <summary>The backend learns a level from the cloud save.</summary>
    public void ReachLevel(int level)
    {
        string save = CompressUtil.CompressString(game.SaveWith(save => save.progressController!.level = level));
        caller.Ask(backend => backend.UpdateUserData("savegame", save));
    }

    public void Dispose() => caller.Backend.Dispose();
}
