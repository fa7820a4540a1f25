namespace Vornhollow.Game;

/// <summary>One thing on a shelf of the shop, with the buttons that its kind of price calls for.</summary>
public class ShopCell : GameWidget
{
    public Label titleLabel = null!,
        discountLabel = null!,
        gemButtonText = null!,
        coinButtonText = null!,
        storeButtonText = null!,
        giftButtonText = null!;
    public Button gemButton = null!,
        coinButton = null!,
        storeButton = null!,
        giftButton = null!,
        infoButton = null!;
    public Widget checkMark = null!,
        discountNode = null!,
        giftNode = null!,
        videoIcon = null!;
    public Image picture = null!;
    public List<Image> itemPictures = [],
        rewardIcons = [];
    public List<Label> rewardLabels = [];

    /// <summary>Which gift of the cycle the video row shows.</summary>
    public int displayedShopRewardIndex = -1;

    private ShopVC? shop;

    public ShopRow Row { get; private set; } = null!;
    public Bundle bundle { get; private set; } = null!;

    private AdController Ads => gameController.adController;
    private WalletController Wallet => gameController.walletController;

    public void Setup(ShopRow row, ShopVC? shopVc)
    {
        Row = row;
        shop = shopVc;
        displayedShopRewardIndex = -1;
        gemButton.Active = row.priceType == PriceType.CURRENCY;
        coinButton.Active = row.IsSoldForCoins;
        giftButton.Active = giftNode.Active = row.priceType == PriceType.REWARDED_VIDEO;

        ResourcesUtil.LoadSpriteAsync(row.picture == "" ? null : ShopPictures.PathOf(row.picture), picture);
        picture.LocalScale = new Vector2(row.pictureSize);
        // The first item stands in front; a pack of one kind shows it three times.
        foreach (var (i, image) in itemPictures.Index())
            ResourcesUtil.LoadSpriteAsync(
                row.IsPack ? ItemPictures.PathOf((ItemId)row.contents[(2 - i) % row.contents.Count].objectId) : null,
                image
            );
        Refresh();
    }

    /// <summary>What the info button tells; none for a row that explains itself.</summary>
    public string? GetInfo() =>
        Row.CurrencyId switch
        {
            Currency.TrackingTimeId => TrackingText.Get("InfoDescription"),
            Currency.TrainingPointsId => CompanionText.Get("PointsDescription"),
            Currency.CompanionEssenceId => CompanionText.Get("EssenceDescription"),
            _ when Row.IsRemoveAds => Texts.Get("Trading/ShopRemoveAdsDescription"),
            _ when Row.IsPack =>
                $"{StringUtil.Heading("General/Contains")}\n\n{string.Join($"{StringUtil.Comma.TrimEnd()}\n", Row.contents.Select(Describe))}{StringUtil.FullStop.TrimEnd()}",
            _ => null,
        };

    protected override void Update(float seconds)
    {
        if (Row != null)
            Refresh();
    }

    private void Refresh()
    {
        bundle = Row.GetBundle(gameController);
        bool isOwned = Row.IsRemoveAds && Ads.noAds;
        checkMark.Active = isOwned;
        infoButton.Active = !isOwned && (Row.IsPack || Row.IsRemoveAds || Row.section == ShopSection.Companions);
        storeButton.Active = !isOwned && !gemButton.Active && !giftButton.Active;
        storeButton.Enabled = Row.priceType != PriceType.IAP || gameController.iapController.IsInitialized();
        discountNode.Active = Row.CurrencyId != null && bundle.bundleEntries[0].objectAmount != Row.contents[0].objectAmount;
        if (discountNode.Active)
            discountLabel.Text = NameAmount(Row.contents[0]);
        titleLabel.Text = GetTitle();

        switch (Row.priceType)
        {
            case PriceType.CURRENCY:
                ShowPrice(gemButton, gemButtonText, Currency.DiamondsId, bundle.priceObjectAmount);
                ShowPrice(coinButton, coinButtonText, Currency.CoinsId, ShopPrices.GetCoinPrice(bundle.priceObjectAmount));
                break;
            case PriceType.REWARDED_VIDEO:
                RefreshGift();
                break;
            default:
                storeButtonText.Text =
                    Row.iapSku != null ? gameController.iapController.GetIAPPrice(Row.iapSku) : Texts.Get("General/Open");
                break;
        }
    }

    private string GetTitle() =>
        Row.priceType switch
        {
            PriceType.REWARDED_VIDEO => Texts.Get(Ads.noAds ? "Trading/ShopFreeReward" : "Trading/ShopAdReward"),
            PriceType.REFERRALS => Texts.Get("Hud/ReferralsTitle"),
            PriceType.SOCIAL_FOLLOW => Texts.Get("Hud/FollowTitle"),
            PriceType.PROMOTE_GAME => Texts.Get("Hud/PromoteGameTitle"),
            PriceType.OFFER_WALL => StringUtil.Capitalize(Row.tag),
            _ when Row.IsStorage => NameAmount(Row.contents[0], Texts.Get("Trading/ShopSectionStorage")),
            _ when Row.CurrencyId is Currency.TrackingTimeId or Currency.MovementId => "+"
                + NumUtil.FormatRemainingTimeRough(Row.contents[0].objectAmount),
            _ when Row.CurrencyId != null => NameAmount(bundle.bundleEntries[0]),
            _ => Texts.Get($"Trading/Shop{Row.tag}"),
        };

    private string NameAmount(BundleEntry entry) => NameAmount(entry, Wallet.GetCurrencyTemplate(entry.objectId)?.GetName() ?? "");

    private static string NameAmount(BundleEntry entry, string name) => StringUtil.CountOf(name, NumUtil.Format(entry.objectAmount));

    private string Describe(BundleEntry entry) =>
        StringUtil.FormatQuantityLabel(
            gameController.inventoryController.GetItemDisplayName(ItemCatalogue.Find((ItemId)entry.objectId)!),
            NumUtil.Format(entry.objectAmount)
        );

    private void ShowPrice(Button button, Label label, int currencyId, int price)
    {
        button.IsOutOfReach = Wallet.GetBalance(currencyId) < price;
        label.Text = NumUtil.Format(price);
        label.Color = Theme.Color(button.IsOutOfReach ? "tooDear" : "white");
    }

    private void RefreshGift()
    {
        if (displayedShopRewardIndex != Ads.shopRewardIndex)
        {
            displayedShopRewardIndex = Ads.shopRewardIndex;
            foreach (var (i, entry) in Ads.GetShopRewardBundle().bundleEntries.Index())
                SetupAdRewardIcon(rewardIcons[i], rewardLabels[i], entry);
        }
        long wait = Ads.SecondsUntilShopReward;
        videoIcon.Active = wait == 0 && !Ads.noAds;
        giftButton.Enabled = Ads.OffersShopReward && Ads.CanClaimShopReward();
        giftButtonText.Text =
            wait > 0 ? NumUtil.FormatRemainingTime(wait)
            : Ads.noAds ? Texts.Get("General/Claim")
            : Texts.Get(Ads.rewardedVideoLoaded ? "Trading/ShopWatchAd" : "Trading/ShopNotAvailable");
    }

    private void SetupAdRewardIcon(Image icon, Label label, BundleEntry entry)
    {
        bool isStorage = entry.objectType == ObjectType.STORAGE,
            isTime = entry.objectId is Currency.MovementId or Currency.TrackingTimeId;
        ResourcesUtil.LoadSpriteAsync(
            isStorage ? SpritePath.Icon("backpack", "brassLight", "brass") : Wallet.GetCurrencyTemplate(entry.objectId)?.icon,
            icon
        );
        label.Text = "+" + (isTime ? NumUtil.FormatRemainingTime(entry.objectAmount, hideZeros: true) : NumUtil.Format(entry.objectAmount));
        label.Color = Theme.Color(isTime ? "brassLight" : "gold");
    }

    private void OnGemsPressed() => shop?.OnBuyWithGemsButtonPressed(this);

    private void OnCoinsPressed() => shop?.OnBuyWithCoinsButtonPressed(this);

    private void OnInfoPressed() => shop?.OnInfoButtonPressed(this);

    private void OnGiftPressed()
    {
        if (Ads.noAds)
            shop?.OnBuyFreeButtonPressed(this);
        else
            shop?.OnBuyWithAdButtonPressed(this);
    }

    private void OnStorePressed() => shop?.OnStoreButtonPressed(this);

    [Sample]
    private void Potions() => Setup(ShopRow.All.First(row => row.IsPack), null);
}
