using Vornhollow.Engine;

namespace Vornhollow.Figures;

/// <summary>
/// A folder of files that can be made again. A new build may shape figures differently, so each file bears the id of
/// the build that made it, and no other build reads it.
/// </summary>
internal sealed class CacheFolder(string folder, string extension)
{
    /// <summary>Room for every creature and some hundred outfits. Each look that is tried on adds a file.</summary>
    private const long MostBytes = 256 << 20;

    private static readonly string build = typeof(CacheFolder).Module.ModuleVersionId.ToString("N")[..8];

    private bool isPruned;

    /// <summary>None when there is no such file, or one that cannot be read: it is made anew then.</summary>
    public T? Read<T>(string name, Func<Stream, T?> read)
        where T : class
    {
        string path = PathOf(name);
        if (!File.Exists(path))
            return null;
        try
        {
            var bytes = Checksum.ReadFile(path);
            return read(new MemoryStream(bytes.Array!, 0, bytes.Count));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Figures] {path} is made anew: {e.Message}");
            return null;
        }
    }

    /// <summary>The first file of a session makes room. One caller at a time; what the disk refuses is thrown.</summary>
    public void Write(string name, Action<Stream> write)
    {
        var directory = Directory.CreateDirectory(folder);
        if (!isPruned)
        {
            isPruned = true;
            Prune(directory);
        }

        // Written aside and moved, so that a crash never leaves half a file.
        string draft = PathOf(name) + ".new";
        var content = new MemoryStream();
        write(content);
        Checksum.WriteFile(draft, content.GetBuffer().AsSpan(0, (int)content.Length));
        File.Move(draft, PathOf(name), overwrite: true);
    }

    private string PathOf(string name) => Path.Combine(folder, $"{build} {name}{extension}");

    /// <summary>Deletes what other builds and crashes have left, and of this build's files the oldest beyond the limit.</summary>
    private void Prune(DirectoryInfo directory)
    {
        long bytes = 0;
        foreach (var file in directory.GetFiles($"*{extension}*").OrderByDescending(file => file.LastWriteTimeUtc))
        {
            bool isCurrent = file.Name.StartsWith(build, StringComparison.Ordinal) && file.Extension == extension;
            if (isCurrent)
                bytes += file.Length;
            if (!isCurrent || bytes > MostBytes)
                file.Delete();
        }
    }
}
