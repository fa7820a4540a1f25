namespace Vornhollow.Game;

/// <summary>The state and the rules of one feature. It finds all others through the hub.</summary>
public abstract class Controller : Component
{
    public GameController gameController = null!;
}
