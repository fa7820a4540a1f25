using System.Runtime;

namespace Vornhollow.Desktop;

/// <summary>
/// Lets the runtime note what it compiles on the way to the map, and compile the same ahead of need, on another core, at the next
/// start. The runtime passes over notes of another build by itself; damaged ones it never gets to see.
/// </summary>
sealed class StartProfile
{
    private const string Working = "working.profile",
        Kept = "start.profile";

    private readonly string folder;

    public StartProfile(string dataFolder)
    {
        folder = Path.Combine(dataFolder, "cache", "start");
        Try(() =>
        {
            Directory.CreateDirectory(folder);
            File.Delete(PathOf(Working));
            Try(() => File.WriteAllBytes(PathOf(Working), Checksum.ReadFile(PathOf(Kept))));
            ProfileOptimization.SetProfileRoot(folder);
            ProfileOptimization.StartProfile(Working);
        });
    }

    /// <summary>The map is there: what was compiled until now is what the next start needs.</summary>
    public void Keep() =>
        Task.Run(() =>
            Try(() =>
            {
                ProfileOptimization.StartProfile(null); // ends the notes and writes them
                Checksum.WriteFile(PathOf(Kept), File.ReadAllBytes(PathOf(Working)));
            })
        );

    private string PathOf(string name) => Path.Combine(folder, name);

    private static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Without notes the start only takes a little longer.
        }
    }
}
