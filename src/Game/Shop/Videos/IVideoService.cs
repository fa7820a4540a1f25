namespace Vornhollow.Game;

/// <summary>Where videos that pay a reward come from. Whatever happens to them is told in <see cref="Advance"/>.</summary>
public interface IVideoService
{
    /// <summary>Whether a video could be shown this moment.</summary>
    bool IsReady { get; }

    /// <summary>Whether one is on the screen.</summary>
    bool IsShowing { get; }

    /// <summary>Asks the player for consent to advertising where the law wants it.</summary>
    Task<AdConsent> AskForConsent();

    /// <summary>Whether the law wants the player to be able to change his answer.</summary>
    bool NeedsPrivacyOptions { get; }

    void ShowPrivacyOptions();

    /// <summary>Once a frame. The service outlives a scene, so it keeps no listener.</summary>
    void Advance(float seconds, IVideoListener listener);

    /// <param name="hasConsent">The video may be chosen to suit the player.</param>
    void Load(bool hasConsent);

    void Show();

    /// <summary>The service's own page on which a developer tries it.</summary>
    void LaunchTestSuite();
}

/// <summary>What a video service has to tell. The reward may come a little after the video has closed.</summary>
public interface IVideoListener
{
    void OnVideoLoaded(string network);
    void OnVideoLoadFailed();
    void OnVideoDisplayFailed();
    void OnVideoClosed();
    void OnVideoRewarded();
}

public enum AdConsent
{
    Unknown,
    NotRequired,
    Refused,
    Given,
}
