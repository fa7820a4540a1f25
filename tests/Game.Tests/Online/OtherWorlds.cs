using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

/// <summary>Backends in folders of their own, between which the player of a test's game goes to and fro.</summary>
public sealed class OtherWorlds(TestGame game, int count) : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vornhollow");

    public IReadOnlyList<LocalBackend> Backends =>
        field ??= [
            .. Enumerable
                .Range(0, count)
                .Select(i => new LocalBackend(Path.Combine(folder.FullName, $"{i}")) { Delay = default, Clock = game.Backend.Clock }),
        ];

    /// <summary>Ends the game, begins it there, and plays until the cloud has been asked.</summary>
    public void Visit(IGameBackend backend)
    {
        game.gameController.Save(async: false);
        game.Host.Backend = backend;
        game.Restart();
        game.Play(.5);
        game.FinishUpload();
    }

    public void Dispose()
    {
        foreach (var backend in Backends)
            backend.Dispose();
        folder.Delete(recursive: true);
    }
}
