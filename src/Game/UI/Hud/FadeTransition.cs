namespace Vornhollow.Game;

/// <summary>Covers the whole screen for a moment, so that the scene can change unseen. Nothing takes the pointer meanwhile.</summary>
public class FadeTransition(Fade cover) : Component
{
    private const float FadeSeconds = .3f,
        CoveredSeconds = .1f,
        Barely = .001f;

    // Whoever asks during a fade joins it: nobody's change of scene is dropped.
    private readonly Queue<Hud.FadeEventHandler?> beforeHalfway = [],
        beforeEnd = [];
    private float stayCovered;
    private Func<bool>? isReady;

    public bool transitioning => cover.Cutoff > 0;

    /// <param name="isReady">The cover stays for as long as it says no.</param>
    public void Start(Hud.FadeEventHandler? handler, Func<bool>? isReady = null)
    {
        this.isReady = isReady ?? this.isReady;
        beforeHalfway.Enqueue(handler);
        cover.Cutoff = Math.Max(cover.Cutoff, Barely);
    }

    // Each handler leaves its queue before it is called. If it fails, the next frame carries on.
    protected override void OnFrame()
    {
        float seconds = Scene.Clock.FrameSeconds;
        if (beforeHalfway.Count > 0 && cover.Cutoff < 1)
            cover.Cutoff += seconds / FadeSeconds;
        else if (beforeHalfway.TryDequeue(out var handler))
        {
            stayCovered = CoveredSeconds;
            beforeEnd.Enqueue(handler);
            handler?.Invoke(halfway: true, finished: false);
        }
        else if (stayCovered > 0)
            stayCovered -= isReady?.Invoke() == false ? 0 : seconds;
        else
        {
            isReady = null;
            cover.Cutoff -= seconds / FadeSeconds;
        }

        while (!transitioning && beforeEnd.TryDequeue(out var ended))
            ended?.Invoke(halfway: false, finished: true);
    }
}
