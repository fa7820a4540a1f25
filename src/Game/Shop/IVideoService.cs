namespace Vornhollow.Game;

/// <summary>Where videos that pay a reward come from. Its answers arrive on the main thread.</summary>
public interface IVideoService
{
    /// <summary>Whether a video could be shown now.</summary>
    bool IsLoaded { get; }

    /// <summary>Asks the player for consent to advertising where the law wants it. True if given or not needed.</summary>
    Task<bool> AskForConsent();

    /// <summary>Shows a video. It has ended when the task has; true if it was watched and earns the reward.</summary>
    Task<bool> Show();
}
