namespace Vornhollow.Game;

/// <summary>The shop: one long list of shelves in ten sections, with tabs that lead to them and follow the scrolling.</summary>
public partial class ShopVC : ViewController
{
    /// <summary>A section's tab lights up when its ribbon has come this near to the top.</summary>
    private const float TabLead = 200;

    private const float NoteHeight = 70;

    public ListView list = null!;
    public Tabs tabs = null!;
    public Widget tabGemsButtonEventMark = null!;
    public Image tabGemsButtonEventIcon = null!;
    public Label coinsText = null!,
        gemsText = null!;
    public Button closeButton = null!;

    /// <summary>Where it opens.</summary>
    public ShopSection initalScrollTarget;

    private readonly float[] sectionTops = new float[Enum.GetValues<ShopSection>().Length];
    private readonly List<(ShopRow[] Rows, float Top, float Height)> shelves = [];
    private (Predicate<ShopRow> IsWanted, bool IsCentred)? initialRow;
    private bool hasAdCell,
        hasDailyOffer;

    private AdController Ads => gameController.adController;
    private PromotionsController Promotions => gameController.promotionsController;
    private bool HasDailyOffer =>
        Promotions.GetDailyOffer() is { } offer && ItemCatalogue.Find((ItemId)offer.itemId) is { stackable: false };

    public static ShopVC Open(GameController gameController, ShopSection section = ShopSection.All) =>
        gameController.navigationController.Present<ShopVC>(shop => shop.initalScrollTarget = section);

    public static ShopVC OpenCompanions(GameController gameController) => Open(gameController, ShopSection.Companions);

    public static ShopVC OpenTracking(GameController gameController) =>
        OpenAt(gameController, ShopSection.Companions, row => row.IsTrackingTimePack, isCentred: true);

    public static ShopVC OpenDyePack(GameController gameController) =>
        OpenAt(gameController, ShopSection.Packs, row => row.tag == ShopRow.DyePackTag, isCentred: false);

    public override void OnWillAppear(bool newlyPresented)
    {
        gameController.iapController.RetryPendingDailyOffer();
        Promotions.RefreshDailyOfferEquipment();
        string? eventSprite = gameController.liveEventsController.GetCurrentLiveEvent()?.liveEventTheme.activationButtonSprite;
        tabGemsButtonEventMark.Active = eventSprite != null;
        ResourcesUtil.LoadSpriteAsync(eventSprite, tabGemsButtonEventIcon);
        FillShelves(newlyPresented ? null : list.Offset);
        ShowBalances();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "ShopOpened");

    public override bool CanBeClosedByBackground() => !ownsShopRewardClaim;

    public override void OnCloseButtonPressed()
    {
        if (!ownsShopRewardClaim)
            CloseWithClick("ShopClosed");
    }

    public void SwitchTab(int index)
    {
        Click();
        list.JumpTo(sectionTops[index]);
    }

    public void OnInfoButtonPressed(ShopCell cell)
    {
        Click();
        var currency = cell.Row.CurrencyId is { } id ? gameController.walletController.GetCurrencyTemplate(id) : null;
        GeneralDialogVC.Tell(gameController, currency?.GetName() ?? cell.titleLabel.Text, cell.GetInfo() ?? "", currency?.icon);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (hasAdCell != Ads.OffersShopReward || hasDailyOffer != HasDailyOffer)
            FillShelves(list.Offset);
        ShowBalances();
    }

    private static ShopVC OpenAt(GameController gameController, ShopSection section, Predicate<ShopRow> isWanted, bool isCentred) =>
        gameController.navigationController.Present<ShopVC>(shop =>
        {
            shop.initalScrollTarget = section;
            shop.initialRow = (isWanted, isCentred);
        });

    /// <param name="offset">None for the place at which it was opened.</param>
    private void FillShelves(float? offset)
    {
        hasAdCell = Ads.OffersShopReward;
        hasDailyOffer = HasDailyOffer;
        shelves.Clear();
        List<ListRow> rows = [];
        float top = 0;
        if (hasDailyOffer)
            Put(ListRow.Of<DailyOfferCell>(cell => cell.RefreshDailyOffer()), DailyOfferCell.Height);
        foreach (var section in Enum.GetValues<ShopSection>())
        {
            sectionTops[(int)section] = section == ShopSection.All ? 0 : top;
            Put(ListRow.Of<ShopHeader>(header => header.Setup(section)), ShopHeader.HeightOf(section));
            ShopRow[] wares = [.. ShopRow.All.Where(row => row.section == section && IsOffered(row))];
            Fill([.. wares.Where(row => !row.LeadsOut)]);
            if (!Array.Exists(wares, row => row.LeadsOut))
                continue;
            Put(ListRow.Of<ShopNote>(note => note.noteLabel.Text = Texts.Get("Trading/ShopGemOffersDisclaimer")), NoteHeight);
            Fill([.. wares.Where(row => row.LeadsOut)]);
        }
        // So that the last section can come to the top like all others.
        Put(ListRow.Of<GeneralSpaceCell>(_ => { }), Math.Max(1, sectionTops[^1] + list.SizeDelta.Y - top));
        list.Show(rows);
        list.JumpTo(offset ?? GetInitialOffset());
        OnScrolled(list.Offset);

        void Fill(ShopRow[] wares)
        {
            foreach (var shelf in wares.Chunk(wares.Length == 3 ? 3 : 2))
            {
                float height = shelf.Any(row => row.IsSoldForCoins) ? 322 : 262;
                shelves.Add((shelf, top, height));
                Put(ListRow.Of<ShopShelf>(row => row.Setup(shelf, this)), height);
            }
        }

        void Put(ListRow row, float height)
        {
            rows.Add(row with { Height = height });
            top += height + list.RowGap;
        }
    }

    public bool IsOffered(ShopRow row) =>
        row.priceType switch
        {
            PriceType.REWARDED_VIDEO => hasAdCell,
            PriceType.PROMOTE_GAME => gameController.configController.featurePromotionEnabled && BuildSettings.Current.HasSupport,
            PriceType.SOCIAL_FOLLOW => Array.Exists(SocialNetwork.All, network => network.Page != ""),
            _ => true,
        };

    private float GetInitialOffset()
    {
        if (initialRow is var (isWanted, isCentred))
            foreach (var (rows, top, height) in shelves)
                if (Array.Exists(rows, isWanted))
                    return isCentred ? top - (list.SizeDelta.Y - height) / 2 : top;
        return sectionTops[(int)initalScrollTarget];
    }

    private void OnScrolled(float offset) => tabs.Show(Math.Max(0, Array.FindLastIndex(sectionTops, top => offset > top - TabLead)));

    private void ShowBalances()
    {
        coinsText.Text = NumUtil.Format(gameController.walletController.GetBalance(Currency.CoinsId));
        gemsText.Text = NumUtil.Format(gameController.walletController.GetBalance(Currency.DiamondsId));
    }

    [Sample]
    private void Top() => initalScrollTarget = ShopSection.All;

    [Sample]
    private void Packs() => initalScrollTarget = ShopSection.Packs;

    [Sample]
    private void Companions() => initalScrollTarget = ShopSection.Companions;

    [Sample]
    private void Coins() => initalScrollTarget = ShopSection.Coins;

    [Sample]
    private void GemsDuringASale()
    {
        initalScrollTarget = ShopSection.Gems;
        gameController.Scene.Clock.Server.Receive(TimeUtil.GetUnixTime(new DateTime(2026, 5, 25)));
    }

    [Sample]
    private void EarningAndHealth() => initalScrollTarget = ShopSection.GemOffers;

    [Sample]
    private void Mana() => initalScrollTarget = ShopSection.Mana;

    [Sample]
    private void Storage() => initalScrollTarget = ShopSection.Storage;

    [Sample]
    private void Movement() => initalScrollTarget = ShopSection.Movement;
}
