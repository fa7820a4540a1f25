namespace Vornhollow.Game;

// From the wish to the deal: the checks, the question, and the coins.
public partial class TraderVC
{
    private List<TraderItem> Marked => traderItems.FindAll(lot => lot.selected);

    private string DealTitle => Texts.Get(buyMode ? "Trading/BuyItems" : "Trading/SellItems");

    public void OnSelectPressed(GeneralItemCell cell)
    {
        Click("TraderItemActionPressed");
        var lot = LotOf(cell);
        if (!buyMode && Inventory.IsLastWeaponAmong([lot.item]))
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Trading/SellErrorLastWeapon"), gameController);
        else if (listener != null)
        {
            Close();
            listener(lot.item);
        }
        else if (lot.amount > 1)
            AskHowMany(lot);
        else if (IsAffordable([lot]))
            AskForOne(lot);
    }

    public void OnMultiSelectActionButtonPressed()
    {
        Click("TraderItemMultiSelectedActionPressed");
        var marked = Marked;
        if (!buyMode && Inventory.IsLastWeaponAmong(marked.Select(lot => lot.item)))
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Trading/SellErrorLastWeapon"), gameController);
            return;
        }
        if (!IsAffordable(marked))
            return;

        int count = Trade.GetCount(marked);
        string value = NumUtil.Format(ValueOf(marked));
        OfferDeal(
            count == 1
                ? Texts.Get(buyMode ? "Trading/BuySingleItemDescription" : "Trading/SellSingleItemDescription", value)
                : Texts.Get(
                    buyMode ? "Trading/BuyMultiItemsDescription" : "Trading/SellMultiItemsDescription",
                    NumUtil.Format(count),
                    value
                ),
            marked
        );
    }

    private int ValueOf(List<TraderItem> lots) => Trade.GetValue(lots, buyMode ? Inventory.GetBuyPrice : Inventory.GetSellPrice);

    /// <summary>If not, the player is told how much is missing.</summary>
    private bool IsAffordable(List<TraderItem> lots)
    {
        int missing = buyMode ? ValueOf(lots) - gameController.walletController.GetBalance(Currency.CoinsId) : 0;
        if (missing > 0)
            GeneralDialogVC.ShowNotEnoughSoftCurrencyDialog(gameController, missing);
        return missing <= 0;
    }

    private void AskForOne(TraderItem lot)
    {
        // A last piece may take the bag over its limit; only a bag that is over it already is refused.
        if (buyMode && !Inventory.HasRoomFor(0))
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Inventory/ErrorNoSpace"), gameController);
        else
            OfferDeal(
                Texts.Get(
                    buyMode ? "Trading/BuyItemConfirmDescription" : "Trading/SellItemConfirmDescription",
                    Inventory.GetItemDisplayName(lot.item),
                    NumUtil.Format(ValueOf([lot]))
                ),
                [lot]
            );
    }

    private string? GetWarning(List<TraderItem> lots) => buyMode ? null : gameController.questController.GetWarning(lots);

    private void OfferDeal(string question, List<TraderItem> lots) =>
        GeneralDialogVC
            .Ask(gameController, DealTitle, question, () => Deal(lots), icon: lots is [var only] ? only.item.iconResPath : null)
            .Warn(GetWarning(lots), "General/Sell");

    private void AskHowMany(TraderItem lot)
    {
        gameController.navigationController.Present<SliderDialogVC>(dialog =>
        {
            dialog.Setup(
                lot.item,
                buyMode ? SliderDialogMode.Buying : SliderDialogMode.Selling,
                DealTitle,
                Texts.Get(buyMode ? "Trading/BuyItemsHowMany" : "Trading/SellItemsHowMany", Inventory.GetItemDisplayName(lot.item)),
                Texts.Get(buyMode ? "General/Buy" : "General/Sell"),
                Texts.Get("General/Back"),
                min: 1,
                max: lot.amount,
                start: 1,
                (isSure, amount) =>
                {
                    if (isSure)
                        Deal([lot with { amount = amount }]);
                }
            );
            dialog.Warn(GetWarning([lot]));
        });
    }

    private void Deal(List<TraderItem> lots)
    {
        if (!buyMode)
            Trade.Sell(gameController, lots);
        else if (!Trade.TryBuy(poi!, lots))
            return;

        gameController.sfxController.Play(buyMode ? "Purchase" : "Coins");
        coinBurst.Burst();
        multiSelectMode = false;
        RefreshDisplay();
    }
}
