namespace Vornhollow.Game;

/// <summary>One version in the list of what is new.</summary>
public class ReleaseCell : Widget
{
    public Label versionText = null!;

    public void Setup(string version, string notes)
    {
        versionText.Text = version;
        foreach (string line in notes.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var note = ScreenLoader.Load<ReleaseNoteCell>();
            note.messageLabel.Text = line.TrimStart('-', ' ');
            Add(note);
        }
    }

    [Sample]
    private void Newest()
    {
        var (version, notes) = GameController.Current.changelogController.GetReleases()[0];
        Setup(version, notes);
    }
}

/// <summary>One thing that a version has brought.</summary>
public class ReleaseNoteCell : Widget
{
    public Label messageLabel = null!;

    [Sample]
    private void Note() => messageLabel.Text = Texts.Get("Settings/DiscordDescription");
}
