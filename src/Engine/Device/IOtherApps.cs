namespace Vornhollow.Engine;

/// <summary>What the game can hand to the other programs of the device: links, mails, texts and pictures.</summary>
public interface IOtherApps
{
    /// <summary>Opens a web page or a new mail. False for every other kind of address, and when no program takes it.</summary>
    bool Open(string link);

    void CopyToClipboard(string text);

    /// <summary>The share sheet: one text, and with it one file of a type such as "image/jpeg".</summary>
    ShareResult Share(string text, string? file = null, string? fileType = null);

    /// <summary>Lets the player rate the game without leaving it. False where the device cannot.</summary>
    Task<bool> AskForReview();
}

/// <summary>What the player must be told after sharing. A share sheet that he sees himself leaves all of it empty.</summary>
/// <param name="SavedIn">The folder that now holds a copy of the file; none if it could not be copied.</param>
public readonly record struct ShareResult(bool IsOnClipboard = false, string? SavedIn = null);
