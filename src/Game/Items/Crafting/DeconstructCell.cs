namespace Vornhollow.Game;

/// <summary>A piece of gear that can be taken apart.</summary>
public class DeconstructCell : StationCell
{
    public Button deconstructButton = null!;

    public void Setup(Item item, CraftVC screen) => Show(item, screen);

    private void OnDeconstructPressed() => screen.OnDeconstructPressed(Item);
}
