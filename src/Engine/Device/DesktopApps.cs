namespace Vornhollow.Engine;

/// <summary>
/// A desktop has neither share sheet nor review flow. What is shared stays on the machine: the file is copied to where
/// the player finds it, and the text waits on the clipboard.
/// </summary>
public class DesktopApps(string sharedFolder) : IOtherApps
{
    public bool Open(string link) => WebLink.Open(link);

    public virtual void CopyToClipboard(string text) => InputQueue.Clipboard = text;

    public ShareResult Share(string text, string? file = null, string? fileType = null)
    {
        CopyToClipboard(text);
        if (file == null)
            return new ShareResult(IsOnClipboard: true);
        try
        {
            Keep(file);
            return new ShareResult(IsOnClipboard: true, sharedFolder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Sharing] {file} could not be copied to {sharedFolder}: {e.Message}");
            return new ShareResult(IsOnClipboard: true);
        }
    }

    public Task<bool> AskForReview() => Task.FromResult(false);

    /// <summary>What is shared twice is kept once. Another file of the same name stays, and the copy gets a number.</summary>
    private void Keep(string file)
    {
        byte[] content = File.ReadAllBytes(file);
        Directory.CreateDirectory(sharedFolder);
        string copy = Path.Combine(sharedFolder, Path.GetFileName(file));
        for (int number = 2; Path.Exists(copy); number++)
        {
            if (File.Exists(copy) && File.ReadAllBytes(copy).AsSpan().SequenceEqual(content))
                return;
            copy = Path.Combine(sharedFolder, $"{Path.GetFileNameWithoutExtension(file)}_{number}{Path.GetExtension(file)}");
        }

        // Under another name until it is whole, so that a full disk leaves no half picture.
        string unfinished = $"{copy}.{Guid.NewGuid():N}.part";
        try
        {
            File.WriteAllBytes(unfinished, content);
            BusyFile.Await(() => File.Move(unfinished, copy, overwrite: false));
        }
        finally
        {
            File.Delete(unfinished);
        }
    }
}
