namespace Vornhollow.Game;

/// <summary>
/// For a screen that may ask the backend again before it has heard back: only the answer to its latest question counts,
/// and none once the screen has closed.
/// </summary>
public sealed class LatestAnswer(ViewController screen)
{
    private int latest;

    /// <summary>The handler for one call. It makes those of all earlier calls deaf.</summary>
    public Action<T> To<T>(Action<T> answered)
    {
        int question = ++latest;
        return answer =>
        {
            if (question == latest && !screen.IsClosed)
                answered(answer);
        };
    }

    /// <summary>For the gallery: shows something in place of the answer.</summary>
    public void Pretend(Action show) =>
        screen.After(
            0,
            () =>
            {
                latest++;
                show();
            }
        );
}
