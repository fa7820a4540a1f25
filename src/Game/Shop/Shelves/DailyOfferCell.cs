namespace Vornhollow.Game;

/// <summary>The offer of the day at the top of the shop: an epic piece, gems, and three more things.</summary>
public class DailyOfferCell : GameWidget
{
    public const float Height = 464;

    public Label titleLabel = null!,
        itemLabel = null!,
        buyButtonText = null!;
    public Button buyButton = null!,
        infoButton = null!;

    /// <summary>In the order of the offer's contents: two large ones, then the small ones.</summary>
    public List<RewardCell> tiles = [];
    public List<Label> amountLabels = [];

    private DailyOfferSnapshot? displayedDailyOffer;

    private PromotionsController Promotions => gameController.promotionsController;
    private IAPController Store => gameController.iapController;

    [Sample]
    public void RefreshDailyOffer()
    {
        if (Promotions.GetDailyOffer() is not { } offer)
            return;
        if (offer != displayedDailyOffer && Promotions.GetDailyOfferItem(offer) is { } item)
            PopulateDailyOfferContents(offer, item);

        bool isPurchased = Promotions.HasPurchasedDailyOffer(offer.day),
            isPending = Promotions.HasPendingDailyOffer;
        buyButton.Enabled =
            !isPurchased && !isPending && offer.day == Promotions.Today && Store.CanPurchaseProduct(PromotionsController.DailyOfferSku);
        buyButtonText.Text =
            isPurchased ? Texts.Get("Trading/DailyOfferPurchased")
            : isPending ? Texts.Get("Trading/DailyOfferPending")
            : Store.GetIAPPrice(PromotionsController.DailyOfferSku);
    }

    public void OnDailyOfferInfoPressed()
    {
        if (displayedDailyOffer is not { } offer)
            return;
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<RewardsVC>(preview =>
            preview.Setup(
                PromotionsController.GetDailyOfferBundle(offer),
                titleLabel.Text,
                checkInventorySpace: false,
                alreadyGranted: true,
                exactItem: Promotions.GetDailyOfferItem(offer)
            )
        );
    }

    public void OnDailyOfferBuyPressed()
    {
        const string Sku = PromotionsController.DailyOfferSku;
        if (displayedDailyOffer is not { } offer || Store.IsPurchasing || !Store.CanPurchaseProduct(Sku))
            return;
        if (Promotions.PrepareDailyOfferPurchase(offer.day))
        {
            gameController.sfxController.PlayClick();
            gameController.analyticsController.Track("DailyOfferPurchaseStarted", AnalyticsParameterName.sku, Sku);
            Store.Purchase(PurchaseNote.Of(Offer.Daily, Sku, offer.contents ?? []));
        }
        RefreshDailyOffer();
    }

    protected override void Update(float seconds) => RefreshDailyOffer();

    private void PopulateDailyOfferContents(DailyOfferSnapshot offer, Item item)
    {
        displayedDailyOffer = offer;
        titleLabel.Text = Texts.Get(
            PromotionsController.IsUpgradeOffer(offer) ? "Trading/DailyUpgradeOffer" : "Trading/DailyAdventureOffer"
        );
        // In one light colour: the bag's own purple is lost on this ground.
        itemLabel.Text = ItemNames.GetNameWithRarity(item.name, Texts.Get($"Items/ItemRarityShort{(int)item.rarity}"));
        foreach (var (i, tile) in tiles.Index())
        {
            var entry = offer.contents?.ElementAtOrDefault(i);
            tile.Parent!.Active = entry != null;
            if (entry == null)
                continue;
            if (offer.IsPiece(entry))
                tile.SetupItemPreview(item);
            else
                tile.Setup(entry);
            amountLabels[i].Text = offer.IsPiece(entry) ? "" : tile.amountText.Text;
            tile.HideLabels();
        }
    }
}
