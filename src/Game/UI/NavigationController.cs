namespace Vornhollow.Game;

/// <summary>The stack of open screens. Only the top one is seen, over a grey background that keeps the pointer from the world.</summary>
public class NavigationController : Controller
{
    private readonly List<ViewController> vcStack = [];

    /// <summary>The first screen has opened (false) or the last has closed (true).</summary>
    public event Action<bool>? StackUpdated;

    protected override void OnStart() => TrackTopScreen();

    /// <summary>The lowest first.</summary>
    public IReadOnlyList<ViewController> Screens => vcStack;

    public int GetStackCount() => vcStack.Count;

    public ViewController? GetTopMostViewController() => vcStack.Count > 0 ? vcStack[^1] : null;

    /// <summary>The topmost open screen of a class, covered or not.</summary>
    public T? Find<T>()
        where T : ViewController => (T?)vcStack.FindLast(static screen => screen is T);

    /// <summary>Makes a screen, has it set up, and presents it.</summary>
    public T Present<T>(Action<T>? setUp = null)
        where T : ViewController
    {
        var screen = ResourcesUtil.LoadGUI<T>(gameController);
        setUp?.Invoke(screen);
        PresentViewController(screen);
        return screen;
    }

    /// <summary>The same, in place of the top screen.</summary>
    public T Replace<T>(Action<T>? setUp = null)
        where T : ViewController
    {
        var screen = ResourcesUtil.LoadGUI<T>(gameController);
        setUp?.Invoke(screen);
        ReplaceTopViewController(screen);
        return screen;
    }

    /// <summary>For a screen that was made earlier than it is shown; otherwise see <see cref="Present"/>.</summary>
    public void PresentViewController(ViewController viewController, bool animated = true)
    {
        if (GetTopMostViewController() is { } top)
            top.Hide(popped: false);
        else
            StackUpdated?.Invoke(false);
        Push(viewController, animated);
    }

    public void ReplaceTopViewController(ViewController viewController)
    {
        if (GetTopMostViewController() is { } top)
            Drop(top);
        else
            StackUpdated?.Invoke(false);
        Push(viewController, animated: true);
    }

    public void PopTopMostViewController()
    {
        if (GetTopMostViewController() is { } top)
            Drop(top);
        Uncover();
    }

    public void PopAllViewController()
    {
        foreach (var screen in vcStack.ToArray())
            Drop(screen);
        Uncover();
    }

    /// <summary>Closes this very screen, for answers that come when another may lie on top of it.</summary>
    public void Remove(ViewController viewController)
    {
        if (viewController == GetTopMostViewController())
            PopTopMostViewController();
        else
            Drop(viewController);
    }

    public void OnGreyBackgroundPressed()
    {
        if (GetTopMostViewController() is { Interactable: true } top && top.CanBeClosedByBackground())
            top.OnCloseButtonPressed();
    }

    private void Push(ViewController screen, bool animated)
    {
        vcStack.Add(screen);
        gameController.hudVC.grayBackground.Active = true;
        gameController.hudVC.dialogsRoot.Add(screen);
        screen.Show(animated, newlyPresented: true);
        TrackTopScreen();
    }

    /// <summary>Off the stack before it is told, so that what it opens in farewell is not taken for it.</summary>
    private void Drop(ViewController screen)
    {
        if (!vcStack.Remove(screen))
            return;
        screen.Hide(popped: true);
        screen.Parent?.Remove(screen);
    }

    private void Uncover()
    {
        var top = GetTopMostViewController();
        gameController.hudVC.grayBackground.Active = top != null;
        if (top is { isVisible: false })
            top.Show(animate: true, newlyPresented: false);
        TrackTopScreen();
        if (top != null)
            return;
        StackUpdated?.Invoke(true);
        if (gameController.mapNode.Active && !gameController.IsLoading)
            gameController.host.Graphics?.TidyUpIfGrown();
    }

    private void TrackTopScreen() =>
        gameController.analyticsController.TrackScreenView(GetTopMostViewController()?.GetType().Name ?? "Main");
}
