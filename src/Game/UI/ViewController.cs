namespace Vornhollow.Game;

/// <summary>
/// A screen of the stack. It is made by <see cref="ResourcesUtil.LoadGUI"/>, set up by its caller, presented, perhaps
/// covered and shown again, and ends when it is popped. Its routines end whenever it is hidden.
/// </summary>
public abstract partial class ViewController : Screen
{
    public GameController gameController = GameController.Current;

    /// <summary>True while it is the top screen. Late answers look here.</summary>
    public bool isVisible;

    /// <summary>How far it moves up to make room for a keyboard on the screen. A desktop has none.</summary>
    public int rootOffset;

    /// <summary>By which others recognise this one among screens of its class.</summary>
    public string vcTag = "";

    private Component? routines;
    private float lift;

    /// <summary>It was popped and will never be seen again.</summary>
    public bool IsClosed { get; private set; }

    public Component Routines => routines ??= gameController.Node.Add(new Node(GetType().Name)).Add(new Component());

    public Routine Run(IEnumerator<Wait> steps, string? name = null) => Routines.Run(steps, name);

    public Routine After(double seconds, Action call, string? name = null) => Routines.After(seconds, call, name);

    public virtual void Show(bool animate, bool newlyPresented)
    {
        Active = isVisible = true;
        Appeared = () => OnAppeared(newlyPresented);
        if (animate)
            Appear();
        else
            SkipAppearing();
        OnWillAppear(newlyPresented);
        if (!animate && isVisible)
            OnAppeared(newlyPresented);
    }

    public virtual void Hide(bool popped, bool animate = false)
    {
        Interactable = false;
        OnWillDisappear(popped);
        Active = isVisible = false;
        routines?.StopAll();
        OnDisappeared();
    }

    /// <summary>The place to draw the content anew: the language or the game's state may have changed meanwhile.</summary>
    public virtual void OnWillAppear(bool newlyPresented) { }

    public virtual void OnAppeared(bool newlyPresented) { }

    /// <param name="popped">False when it is only covered by another screen.</param>
    public virtual void OnWillDisappear(bool popped) { }

    public virtual void OnDisappeared() { }

    /// <summary>
    /// Its close button; also the grey background and the back key where <see cref="CanBeClosedByBackground"/> allows it.
    /// </summary>
    public virtual void OnCloseButtonPressed() { }

    public virtual bool CanBeClosedByBackground() => true;

    /// <summary>A screen that a stray click must not close may still give way to the back key.</summary>
    public virtual bool CanBeClosedByBackKey() => CanBeClosedByBackground();

    /// <summary>The back key; false when the screen makes nothing of it.</summary>
    public virtual bool TryGoBack()
    {
        if (!CanBeClosedByBackKey())
            return false;
        OnCloseButtonPressed();
        return true;
    }

    /// <summary>Draws what shows through its <see cref="ModelView"/>s; after the world, before the interface.</summary>
    public virtual void DrawModels(RenderTarget target) { }

    /// <summary>Takes this screen off the stack, wherever it stands. Harmless when it is gone already.</summary>
    public void Close() => gameController.navigationController.Remove(this);

    /// <summary>For <see cref="OnAppeared"/>: coming back from another screen does not count.</summary>
    protected void TrackOpening(bool newlyPresented, string analyticsEvent)
    {
        if (newlyPresented)
            gameController.analyticsController.Track(analyticsEvent);
    }

    /// <summary>What a close button usually does.</summary>
    protected void CloseWithClick(string? analyticsEvent = null)
    {
        Click(analyticsEvent);
        Close();
    }

    /// <summary>What every button does first: it is counted and heard.</summary>
    protected void Click(string? analyticsEvent = null)
    {
        if (analyticsEvent != null)
            gameController.analyticsController.Track(analyticsEvent);
        gameController.sfxController.PlayClick();
    }

    /// <summary>Every frame while it is shown. Overrides call this one too: it lets the screen grow into view.</summary>
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (lift == rootOffset)
            return;
        lift = Math.Abs(rootOffset - lift) < .5f ? rootOffset : lift + (rootOffset - lift) * .33f;
        Drift = new Vector2(0, lift);
    }

    /// <summary>It was popped, or the scene has ended.</summary>
    protected override void Removed()
    {
        base.Removed();
        IsClosed = true;
        isVisible = false;
        routines?.Node.Destroy();
        gameController.host.Sprites.CancelInside(this);
    }
}
