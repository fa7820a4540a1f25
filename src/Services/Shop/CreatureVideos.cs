using Vornhollow.Engine;

namespace Vornhollow.Services;

/// <summary>Stands in for an advertising network. Its videos are short scenes of the game's own creatures, and nothing is sent.</summary>
public sealed class CreatureVideos(Canvas canvas) : IVideoService
{
    private const float SecondsUntilReward = .3f;

    private readonly Reports<IVideoListener> reports = new();
    private CreatureVideo? shown;
    private int scene = Random.Shared.Next(CreatureVideo.SceneCount);
    private bool isLoading,
        suitsPlayer;

    public bool IsReady { get; private set; }
    public bool IsShowing => shown != null;
    public bool NeedsPrivacyOptions { get; set; }
    public float SecondsToLoad { get; set; } = 2;

    /// <summary>What shall go wrong at the next chance, once.</summary>
    public HashSet<VideoMishap> Mishaps { get; } = [];

    public Task<AdConsent> AskForConsent() =>
        Task.FromResult(Mishaps.Remove(VideoMishap.ConsentFails) ? AdConsent.Unknown : AdConsent.NotRequired);

    /// <summary>These videos follow nobody, so there is nothing to choose.</summary>
    public void ShowPrivacyOptions() => NeedsPrivacyOptions = false;

    public void Advance(float seconds, IVideoListener listener) => reports.Tell(seconds, listener);

    public void Load(bool hasConsent)
    {
        suitsPlayer = hasConsent;
        if (IsReady || isLoading)
            return;
        isLoading = true;
        reports.Add(FinishLoading, SecondsToLoad);
    }

    public void Show()
    {
        bool wasReady = IsReady;
        IsReady = false;
        if (!wasReady || Mishaps.Remove(VideoMishap.DisplayFails))
        {
            reports.Add(listener => listener.OnVideoDisplayFailed());
            return;
        }
        shown = PlayNext(OnEnded);
    }

    public void LaunchTestSuite()
    {
        var page = ScreenLoader.Load<VideoTestPage>();
        page.Setup(ended => PlayNext(ended));
        page.Open(canvas);
    }

    private CreatureVideo PlayNext(Action<bool> ended)
    {
        var video = ScreenLoader.Load<CreatureVideo>();
        video.Setup(scene++ % CreatureVideo.SceneCount, suitsPlayer, ended);
        video.Open(canvas);
        return video;
    }

    private void FinishLoading(IVideoListener listener)
    {
        isLoading = false;
        IsReady = !Mishaps.Remove(VideoMishap.LoadFails);
        if (IsReady)
            listener.OnVideoLoaded("stand-in");
        else
            listener.OnVideoLoadFailed();
    }

    private void OnEnded(bool wasWatched)
    {
        shown = null;
        reports.Add(listener => listener.OnVideoClosed());
        if (wasWatched && !Mishaps.Remove(VideoMishap.RewardNeverComes))
            reports.Add(listener => listener.OnVideoRewarded(), SecondsUntilReward);
    }
}

public enum VideoMishap
{
    LoadFails,
    DisplayFails,
    RewardNeverComes,
    ConsentFails,
}
