namespace Vornhollow.Game;

/// <summary>Where a developer tries a video of the stand-in. The game hears nothing of it and pays nothing. It speaks only English.</summary>
public class VideoTestPage : Cover
{
    public Label resultText = null!;
    public Button playButton = null!;

    private Action<Action<bool>>? play;

    /// <param name="play">Shows a video, and calls back with whether it was watched to its end.</param>
    public void Setup(Action<Action<bool>>? play) => this.play = play;

    public override void OnCloseButtonPressed() => TryLeave();

    private void OnPlayPressed() => play?.Invoke(ShowResult);

    private void ShowResult(bool wasWatched) =>
        resultText.Text = wasWatched ? "Watched to its end: it would have paid." : "Closed early: it would not have paid.";

    [Sample]
    private void Watched() => ShowResult(wasWatched: true);
}
