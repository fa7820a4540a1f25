namespace Vornhollow.Game;

/// <summary>Clips for callers that ask again and again, every frame if they like.</summary>
public static class AnimUtil
{
    /// <summary>A clip that is playing is left alone.</summary>
    public static void RewindAndPlay(Widget widget, string clip)
    {
        if (widget is { Active: true, IsPlaying: false })
            widget.Play(clip);
    }

    public static void StopAndRewind(Widget widget, string clip)
    {
        if (widget is { Active: true, IsPlaying: true })
            widget.Rewind(Theme.Clip(clip));
    }
}
