namespace Vornhollow.Game;

// The shelf: offering, buying, and taking back.
public partial class GuildsVC : GeneralItemCellListener
{
    private const string SellTitle = "Guilds/GuildTradeSellItemTitle";

    public Widget traderFoot = null!;
    public Label coinsText = null!,
        itemsRemainingLabel = null!;
    public Button sellButton = null!,
        extraSlotButton = null!;
    public int traderItemsRemaining;

    public void OnDetailPressed(GeneralItemCell cell) { }

    public void OnSelectPressed(GeneralItemCell cell)
    {
        Click();
        var offer = cell.item;
        if (Guild.IsOwnOffer(offer))
            OnDeletePressed(offer);
        else
            AskHowMany(offer, SliderDialogMode.Buying, amount => ShowItemBuyConfirmation(offer, amount));
    }

    private void OnTraderAddItemToSellPressed()
    {
        Click();
        Screens.Present<TraderVC>(picker =>
            picker.SetupSellQuickPick(item => AskHowMany(item, SliderDialogMode.Selling, amount => ShowItemSellConfirmation(item, amount)))
        );
    }

    private void OnTraderAddExtraItemSellSlotPressed()
    {
        Click();
        RushDialogVC.AskForGems(
            gameController,
            Texts.Get("Guilds/GuildsTradeExtraSellSlotTitle"),
            Texts.Get("Guilds/GuildsTradeExtraSellSlotDescription"),
            Guild.GetNextSellSlotPrice(),
            AnalyticsCurrencyReason.extra_item_sell_slot,
            () =>
            {
                Guild.OnSellSlotBought();
                RefreshDisplay();
            },
            yesTerm: "General/Unlock"
        );
    }

    private void AskHowMany(Item item, SliderDialogMode mode, Action<int> chosen)
    {
        if (!item.stackable || item.amount.GetValue() <= 1)
        {
            chosen(1);
            return;
        }
        bool isBuy = mode == SliderDialogMode.Buying;
        Screens.Present<SliderDialogVC>(dialog =>
            dialog.Setup(
                item,
                mode,
                Texts.Get(isBuy ? "General/Buy" : "General/Sell"),
                Texts.Get(isBuy ? "Guilds/GuildTradeBuyAmount" : "Guilds/GuildTradeSellAmount", NameOf(item)),
                Texts.Get(isBuy ? "General/Buy" : "General/Continue"),
                Texts.Get("General/Back"),
                min: 1,
                max: item.amount.GetValue(),
                start: 1,
                (isSure, amount) =>
                {
                    if (isSure)
                        chosen(amount);
                },
                hideValue: !isBuy
            )
        );
    }

    private void ShowItemSellConfirmation(Item item, int amount) =>
        Confirm("Guilds/GuildTradeSellItem", item, amount, Guild.GetProceeds(item, amount), () => Deal(Guild.Sell(item, amount), "Coins"))
            .Warn(gameController.questController.GetWarning([new TraderItem(item, amount)]), "General/Sell");

    private void ShowItemBuyConfirmation(Item offer, int amount) =>
        Confirm("Guilds/GuildTradeBuyItem", offer, amount, Guild.GetPrice(offer, amount), () => TraderBuyItem(offer, amount));

    private void OnDeletePressed(Item offer)
    {
        int amount = offer.amount.GetValue();
        Confirm("Guilds/GuildTradeRemoveItem", offer, amount, Guild.GetPrice(offer, amount), () => TraderBuyItem(offer, amount));
    }

    private void TraderBuyItem(Item offer, int amount) => Deal(Guild.Buy(offer, amount), "Purchase");

    /// <param name="deal">What the terms of its title, description and yes begin with.</param>
    private GeneralDialogVC Confirm(string deal, Item item, int amount, long price, Action onYes) =>
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get($"{deal}Title"),
            Texts.Get($"{deal}Description", $"{amount}", NameOf(item), NumUtil.Format(price)),
            onYes,
            item.iconResPath,
            yes: Texts.Get($"{deal}Yes")
        );

    private void Deal(Task<string?> deal, string sound) =>
        Block(
            deal,
            refusal =>
            {
                Poll.Reset();
                if (refusal == null)
                {
                    CelebrateCoins(sound);
                    RefreshDisplay();
                    return;
                }
                // The shelf is no longer what it showed.
                if (refusal == GuildController.SoldOut)
                    Reload();
                Refuse(refusal, refusal == GuildController.TooFewCoins ? "General/Oops" : SellTitle);
            }
        );

    private string NameOf(Item item) => gameController.inventoryController.GetItemDisplayName(item);

    private void ShowTrader()
    {
        if (!Guild.IsGuildShopUnlocked())
        {
            list.Show([]);
            notice.ShowEmpty(
                "sands-of-time",
                Texts.Get("Guilds/GuildTradeLocked", NumUtil.FormatRemainingTimeRough(Guild.IsGuildShopTimeToUnlock()))
            );
            return;
        }
        const QuickItemPickMode Mode = QuickItemPickMode.GuildsVcTraderTab;
        var rows = Guild
            .GetOffers()
            .ConvertAll(offer => GeneralItemCell.RowOf(gameController, offer, Mode, cell => cell.Setup(offer, this, Mode)));
        ShowRows(rows, "scales", "Guilds/GuildTradeNoItems");

        bool isLoaded = state == TabState.Loaded;
        traderItemsRemaining = Guild.GetFreeSellSlots();
        itemsRemainingLabel.Text = isLoaded ? Texts.Get("Guilds/GuildTradeItemsRemaining", $"{traderItemsRemaining}") : "-";
        coinsText.Text = NumUtil.Format(gameController.walletController.GetBalance(Currency.CoinsId));
        sellButton.Active = isLoaded && traderItemsRemaining > 0;
        extraSlotButton.Active = isLoaded && traderItemsRemaining == 0;
        extraSlotButton.Enabled = Guild.extraItemSellSlots < GuildController.MaxExtraItemSellSlots;
    }
}
