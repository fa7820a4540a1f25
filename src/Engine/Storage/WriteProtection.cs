namespace Vornhollow.Engine;

/// <summary>Files and folders that are copied back from a write-protected backup have kept its protection.</summary>
public static class WriteProtection
{
    public static void Lift(params IEnumerable<FileSystemInfo> entries)
    {
        foreach (var entry in entries)
        {
            // Windows protects no folder by this mark; it tells that the folder has an icon of its own.
            if (
                !entry.Exists
                || !entry.Attributes.HasFlag(FileAttributes.ReadOnly)
                || entry is DirectoryInfo && OperatingSystem.IsWindows()
            )
                continue;
            try
            {
                entry.Attributes &= ~FileAttributes.ReadOnly;
            }
            // It is somebody else's, who may have allowed writing in another way, or has just gone.
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
        }
    }
}
