namespace Vornhollow.Game;

/// <summary>A gap between the rows of a list.</summary>
public class GeneralSpaceCell : Widget
{
    public void Setup(int space) => this.SetHeight(space);
}
