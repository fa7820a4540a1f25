namespace Vornhollow.Game;

/// <summary>The title of a section of a list.</summary>
public class SeperatorCell : Widget
{
    public Label titleText = null!;

    public void Setup(string title) => titleText.Text = title;

    [Sample]
    private void Section() => Setup(Texts.Get("Quests/MainTitle"));
}
