namespace Vornhollow.Game;

/// <summary>
/// What a service lays over the whole game, spinner included. It is on no stack and outlives the scene, so it uses only the host.
/// While it is there the map takes no input, and the back key is its own.
/// </summary>
public abstract class Cover : ViewController
{
    public void Open(Canvas canvas)
    {
        canvas.Add(this);
        Show(animate: false, newlyPresented: true);
    }

    public override void Show(bool animate, bool newlyPresented)
    {
        base.Show(animate, newlyPresented);
        LocalScale = Vector2.One;
    }

    /// <summary>It fills the window as it is, where a screen would grow and shrink with it.</summary>
    protected override void Update(float seconds) { }

    /// <summary>False when it is gone already.</summary>
    protected bool TryLeave()
    {
        bool isOpen = Parent != null;
        Parent?.Remove(this);
        return isOpen;
    }
}
