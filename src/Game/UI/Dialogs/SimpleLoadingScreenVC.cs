namespace Vornhollow.Game;

/// <summary>Covers everything with a spinner while a service is asked. Calls are not counted: one Hide ends it.</summary>
public class SimpleLoadingScreenVC : Widget
{
    public void Show() => Active = true;

    public void Hide() => Active = false;

    /// <summary>Shows it now. What this returns is the handler for the call: it takes the spinner away and passes the answer on.</summary>
    public Action<bool> ShowUntil(Action<bool> answered)
    {
        Show();
        return success =>
        {
            Hide();
            answered(success);
        };
    }
}
