namespace Vornhollow.Game;

/// <summary>
/// A small game that ends in another screen. Its outcome is settled and saved in the moment it is decided;
/// the screen only stays a little longer, to let the player see it happen.
/// </summary>
public abstract class MiniGameVC : ViewController
{
    private ViewController? outcome;

    protected bool IsOver { get; private set; }

    /// <summary>Seconds since it was decided.</summary>
    protected float SinceEnd { get; private set; }

    public override void OnWillAppear(bool newlyPresented)
    {
        // Another screen has covered it meanwhile, and that ended the wait.
        if (outcome != null)
            After(0, ShowOutcome);
    }

    public override void OnWillDisappear(bool popped)
    {
        // Closed early, by the player or by somebody else: what was won is shown all the same.
        if (popped && TakeOutcome() is { } screen)
            gameController.navigationController.PresentViewController(screen);
    }

    /// <summary>One tap too many must not cut the ending short.</summary>
    public override bool CanBeClosedByBackground() => !IsOver;

    public override bool TryGoBack() => IsOver || base.TryGoBack();

    protected void EndWith(ViewController screen, float afterSeconds)
    {
        outcome = screen;
        IsOver = true;
        After(afterSeconds, ShowOutcome);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (IsOver)
            SinceEnd += seconds;
    }

    private void ShowOutcome()
    {
        if (TakeOutcome() is { } screen)
            gameController.navigationController.ReplaceTopViewController(screen);
    }

    private ViewController? TakeOutcome()
    {
        var screen = outcome;
        outcome = null;
        return screen;
    }
}
