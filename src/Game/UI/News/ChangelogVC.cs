namespace Vornhollow.Game;

/// <summary>What each version has brought.</summary>
public class ChangelogVC : ViewController
{
    public ScrollView scrollRect = null!;
    public Widget notesColumn = null!;
    public Toggle toggleButton = null!;

    private ChangelogController Changelog => gameController.changelogController;

    public override void OnWillAppear(bool newlyPresented)
    {
        toggleButton.SetWithoutNotify(!Changelog.disableAutoChangeLog);
        notesColumn.Clear();
        foreach (var (version, notes) in Changelog.GetReleases())
        {
            var cell = ScreenLoader.Load<ReleaseCell>();
            cell.Setup(version, notes);
            notesColumn.Add(cell);
        }
        scrollRect.Offset = 0;
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "ChangelogOpened");

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    public override void OnCloseButtonPressed() => CloseWithClick("ChangelogClosed");

    private void OnTogglePressed(bool isOn)
    {
        Click("ChangelogTogglePressed");
        Changelog.disableAutoChangeLog = !isOn;
        gameController.Save(async: true);
    }
}
