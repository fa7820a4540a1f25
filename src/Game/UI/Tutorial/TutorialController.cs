namespace Vornhollow.Game;

/// <summary>Explains each screen and each kind of fight once, the first time the player meets it. One hint waits for the other.</summary>
public class TutorialController : Controller
{
    private readonly List<TutorialPage> pages = Table.Load<TutorialPage>("tutorials");
    private readonly Queue<TutorialPage> unread = []; // the first is on the screen
    private Dictionary<TutorialId, TutorialDialogState>? states; // none until the save is loaded

    /// <summary>The hint on the screen. It lies over all screens and is not one of their stack.</summary>
    public TutorialVC? tutorialRoot;

    public void LoadSaveGame(TutorialControllerSaveData? data)
    {
        states = Enum.GetValues<TutorialId>().ToDictionary(id => id, _ => TutorialDialogState.NotCompleted);
        foreach (var saved in data?.dialogs ?? [])
            if (saved != null)
                SetState((TutorialId)saved.id, (TutorialDialogState)saved.state);
    }

    /// <summary>A hint that nobody has read yet is kept for the next session.</summary>
    public TutorialControllerSaveData GetSaveData() =>
        new() { dialogs = states?.Keys.Select(id => new TutorialDialogSaveData { id = (int)id, state = (int)GetSavedState(id) }).ToList() };

    /// <summary>True the one time that the hint is given.</summary>
    public bool TriggerId(TutorialId tutorialId)
    {
        if (GetState(tutorialId) != TutorialDialogState.NotCompleted)
            return false;
        SetState(tutorialId, TutorialDialogState.Completed);
        ShowDialog(tutorialId);
        return true;
    }

    public TutorialDialogState GetState(TutorialId id) => states?.GetValueOrDefault(id) ?? TutorialDialogState.Completed;

    public void SetState(TutorialId id, TutorialDialogState state)
    {
        if (states?.ContainsKey(id) == true)
            states[id] = state;
    }

    public bool IsVisible() => tutorialRoot != null;

    public void ShowDialog(TutorialId id)
    {
        if (pages.Find(page => page.id == id) is { } found)
            unread.Enqueue(found);
        if (!IsVisible())
            ShowNext();
    }

    public void HideDialog()
    {
        if (tutorialRoot == null)
            return;
        tutorialRoot.Parent?.Remove(tutorialRoot);
        tutorialRoot = null;
        unread.Dequeue();
        gameController.Save(async: true);
        ShowNext();
    }

    private TutorialDialogState GetSavedState(TutorialId id) =>
        unread.Any(page => page.id == id) ? TutorialDialogState.NotCompleted : GetState(id);

    private void ShowNext()
    {
        var layer = gameController.hudVC.tutorialLayer;
        layer.Active = unread.Count > 0;
        if (!unread.TryPeek(out var page))
            return;

        tutorialRoot = ResourcesUtil.LoadGUI<TutorialVC>(gameController);
        tutorialRoot.Setup(page);
        layer.Add(tutorialRoot);
        tutorialRoot.Show(animate: true, newlyPresented: true);
    }
}
