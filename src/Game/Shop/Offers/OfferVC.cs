namespace Vornhollow.Game;

/// <summary>What the three timed offers share: the contents, a countdown, the price beside a crossed-out one, and buying.</summary>
/// <param name="analyticsName">How the names of its events begin.</param>
public abstract class OfferVC(string analyticsName) : ViewController, IPurchaseScreen
{
    public Label descriptionText = null!,
        expireText = null!,
        oldPriceText = null!,
        aboutMoneyText = null!,
        buyButtonText = null!;
    public Button buyButton = null!;
    public Widget oldPrice = null!;
    public Image picture = null!;
    public List<RewardCell> tiles = [];

    /// <summary>What is shown, and so what is bought.</summary>
    public PurchaseNote reward = null!;

    /// <summary>The variant, for offers that have several.</summary>
    public string? tag;

    protected abstract string Description { get; }
    protected abstract string Thing { get; }

    /// <summary>The product whose price is crossed out.</summary>
    protected abstract string ComparedSku { get; }

    protected IAPController Store => gameController.iapController;
    private long SecondsLeft => Math.Max(0, TimeUtil.GetTimeRemaining(reward.offerExpireTime, gameController));

    public override void OnWillAppear(bool newlyPresented)
    {
        ChooseReward(newlyPresented);
        descriptionText.Text = Description;
        ResourcesUtil.LoadSpriteAsync(ShopPictures.PathOf(Thing), picture);
        foreach (var (i, tile) in tiles.Index())
        {
            tile.Active = i < reward.contents.Count;
            if (!tile.Active)
                continue;
            var entry = reward.contents[i];
            if (entry.objectType == ObjectType.ITEM)
                tile.Setup(new BundleReward(gameController, Bundle.Of(entry)).GetLine(entry, drawsRarity: false));
            else
                tile.Setup(entry);
        }
        ShowTimeAndPrices();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (newlyPresented)
            Track("Opened");
    }

    public override void OnCloseButtonPressed()
    {
        Track("Closed");
        CloseWithClick();
    }

    public void OnBuyPressed()
    {
        if (Store.IsPurchasing)
            return;
        Click();
        Track("IAPStarted");
        Store.Purchase(reward);
    }

    public bool Sells(PurchaseNote purchase) => purchase.offer == reward.offer && purchase.offerExpireTime == reward.offerExpireTime;

    public void OnPurchaseCompleted(bool success, PurchaseNote purchase)
    {
        List<(AnalyticsParameterName, object?)> values = [(AnalyticsParameterName.sku, purchase.sku)];
        if (tag != null)
            values.Add((AnalyticsParameterName.tag, tag));
        if (success)
            values.Add((AnalyticsParameterName.seconds, SecondsLeft));
        gameController.analyticsController.Track(analyticsName + (success ? "IAPFinished" : "IAPFailed"), values);
        if (success)
            Close();
        Store.PresentResult(purchase);
    }

    protected abstract void ChooseReward(bool newlyPresented);

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        ShowTimeAndPrices();
    }

    private void ShowTimeAndPrices()
    {
        expireText.Text = Texts.Highlight("Trading/SpecialOfferExpireTime", NumUtil.FormatRemainingTime(SecondsLeft));
        buyButtonText.Text = Store.GetIAPPrice(reward.sku);
        oldPriceText.Text = Store.GetIAPPrice(ComparedSku);
        oldPrice.Active = Store.IsInitialized();
        aboutMoneyText.Text = gameController.host.AppStore.AboutMoney ?? "";
        aboutMoneyText.Active = aboutMoneyText.Text != "";
    }

    private void Track(string happened) =>
        gameController.analyticsController.Track(
            analyticsName + happened,
            tag == null ? [] : [(AnalyticsParameterName.sku, reward.sku), (AnalyticsParameterName.tag, tag)]
        );
}
