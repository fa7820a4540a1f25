namespace Vornhollow.Game;

/// <summary>A word between the shelves of the shop about those below it.</summary>
public class ShopNote : Widget
{
    public Label noteLabel = null!;

    [Sample]
    private void LeadingOut() => noteLabel.Text = Texts.Get("Trading/ShopGemOffersDisclaimer");
}
