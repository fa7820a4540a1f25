namespace Vornhollow.Game;

/// <summary>An event that is only a sale: it tells by how much the gem packs have grown, and leads to them.</summary>
public class LiveEventVC() : RunningEventVC("LiveEventOpened", "LiveEventClosed")
{
    public Label descriptionLabel = null!;
    public Button actionButton = null!;

    protected override string ExpireTerm => "Events/StoreDiscountExpireLabel";

    public void OnActionButtonPressed()
    {
        gameController.analyticsController.Track("LiveEventShopPressed");
        ShopVC.Open(gameController, ShopSection.Gems);
    }

    protected override bool CanShow(LiveEvent current) => true;

    protected override void Show(LiveEvent current) =>
        descriptionLabel.Text = Texts.Get(
            "Events/StoreDiscountPromoDescription",
            $"<color=#F08C44>{current.GetStoreDiscountMultiplierDisplayString()}</color>"
        );

    [Sample]
    private void Sale() => TravelTo(gameController, LiveEventId.Summer_MidJuly2026);
}
