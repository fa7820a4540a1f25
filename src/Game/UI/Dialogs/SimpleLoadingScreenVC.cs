namespace Vornhollow.Game;

/// <summary>Covers everything with a spinner while a service is asked, until the last who has shown it hides it.</summary>
public class SimpleLoadingScreenVC : Widget
{
    private readonly HashSet<object> waiting = [];

    /// <param name="who">Counts once, however often he shows it.</param>
    public void Show(object who)
    {
        waiting.Add(who);
        Active = true;
    }

    public void Hide(object who)
    {
        waiting.Remove(who);
        Active = waiting.Count > 0;
    }

    /// <summary>For what the player must read before anything goes on.</summary>
    public void HideForAll()
    {
        waiting.Clear();
        Active = false;
    }

    /// <summary>Shows it now. What this returns is the handler for the call: it takes the spinner away and passes the answer on.</summary>
    public Action<T> ShowUntil<T>(Action<T> answered)
    {
        var call = new object();
        Show(call);
        return answer =>
        {
            Hide(call);
            answered(answer);
        };
    }

    /// <summary>For a call whose failure needs no more than a word.</summary>
    /// <param name="then">In both cases.</param>
    public Action<bool> ShowUntil(Action? succeeded, string failure, string? title = null, Action? then = null) =>
        ShowUntil<bool>(success =>
        {
            if (success)
                succeeded?.Invoke();
            else
                GeneralDialogVC.ShowErrorDialog(title ?? Texts.Get("General/Oops"), failure, GameController.Current);
            then?.Invoke();
        });
}
