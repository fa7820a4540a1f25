using Vornhollow.Engine;

namespace Vornhollow.Services;

/// <summary>For games without a player: nothing is opened, copied or shared, it is only noted.</summary>
public sealed class NotingApps : IOtherApps
{
    public List<string> Opened { get; } = [];
    public List<(string Text, string? File, string? FileType)> Shared { get; } = [];
    public string Clipboard { get; private set; } = "";
    public int ReviewsAskedFor { get; private set; }

    public bool CanOpen { get; set; } = true;
    public bool CanReview { get; set; }
    public ShareResult ShareAnswer { get; set; }

    public bool Open(string link)
    {
        if (!CanOpen || WebLink.ToSafeAddress(link) == null)
            return false;
        Opened.Add(link);
        return true;
    }

    public void CopyToClipboard(string text) => Clipboard = text;

    public ShareResult Share(string text, string? file = null, string? fileType = null)
    {
        Shared.Add((text, file, fileType));
        return ShareAnswer;
    }

    public Task<bool> AskForReview()
    {
        ReviewsAskedFor++;
        return Task.FromResult(CanReview);
    }
}
