namespace Vornhollow.Game;

/// <summary>A piece of the interface that knows the game and is no screen of the stack: the HUD and its parts, a row of a list.</summary>
public abstract class GameWidget : Widget
{
    public readonly GameController gameController = GameController.Current;

    private Component? routines;

    /// <summary>Runs what it does over time, hidden or not, until it is taken off the canvas.</summary>
    public Component Routines => routines ??= gameController.Node.Add(new Node(GetType().Name)).Add(new Component());

    public Routine Run(IEnumerator<Wait> steps, string? name = null) => Routines.Run(steps, name);

    public Routine After(double seconds, Action call, string? name = null) => Routines.After(seconds, call, name);

    protected override void Removed()
    {
        routines?.Node.Destroy();
        routines = null;
    }
}
