namespace Vornhollow.Services;

/// <summary>Stands in for an advertising network. It has nothing to show, so the game offers no videos and asks for no consent.</summary>
public sealed class NoVideos : IVideoService
{
    public bool IsLoaded => false;

    public Task<bool> AskForConsent() => Task.FromResult(true);

    public Task<bool> Show() => Task.FromResult(false);
}
