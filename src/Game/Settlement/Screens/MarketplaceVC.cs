namespace Vornhollow.Game;

/// <summary>The marketplace, and how many more items the player may offer to the guild.</summary>
public class MarketplaceVC() : BuildingVC(BuildingEvents.Of("Marketplace"))
{
    public Label infoText = null!;

    protected override string Title => Texts.Get("Settlement/MarketplaceTitle");

    protected override void RefreshDisplay()
    {
        descriptionLabel.Text = Texts.Get("Settlement/MarketplaceDescription");
        infoText.Text = Texts.Highlight("Settlement/MarketplaceSubTitle", $"{Settlement.GetAdditionalGuildTraderSlots(Building.level)}");
    }

    [Sample]
    private void Grown() => SetupSample(BuildingId.MarketPlace, 10);
}
