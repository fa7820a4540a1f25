namespace Vornhollow.Services;

/// <summary>
/// Stands in for an advertising network. Players get no videos from it; a tester or a test switches them on, and they show nothing.
/// </summary>
public sealed class VideoStandIn : IVideoService
{
    public bool IsLoaded { get; set; }

    /// <summary>Off plays a video that the player breaks off.</summary>
    public bool Rewards { get; set; } = true;

    public TimeSpan Length { get; set; }

    public Task<bool> AskForConsent() => Task.FromResult(true);

    public async Task<bool> Show()
    {
        await Task.Delay(Length);
        return Rewards;
    }
}
