namespace Vornhollow.Game;

/// <summary>A header or a paragraph of a page that explains something, as high as its text needs.</summary>
public class InfoCell : Widget
{
    public Image iconImage = null!;
    public Label textLabel = null!;

    public void SetupHeader(string? icon, string header)
    {
        SetupIconText(icon, header);
        textLabel.Style = Theme.Text("heading");
        Pad = new Edges(0, 16, 0, 0);
    }

    public void SetupIconText(string? icon, string text)
    {
        iconImage.Active = icon != null;
        ResourcesUtil.LoadSpriteAsync(icon, iconImage);
        textLabel.Text = text;
    }

    [Sample]
    private void Header()
    {
        this.SetHeight(62);
        SetupHeader(SpritePath.Icon("stone-tower", "gold", "goldDark"), Texts.Get("Info/Intro"));
    }
}
