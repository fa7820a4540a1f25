namespace Vornhollow.Desktop;

/// <summary>The data folder of a game that must leave the player's alone. It goes with all that is in it.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("vornhollow-show").FullName;

    public void Dispose()
    {
        try
        {
            Directory.Delete(Path, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[TemporaryFolder] {Path} is left behind: {e.Message}");
        }
    }
}
