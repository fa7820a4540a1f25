namespace Vornhollow.Game;

/// <summary>Asks whether to pay for something, and takes the money. If there is too little it stays open and says so.</summary>
public class RushDialogVC : QuestionVC
{
    public delegate void RushPopupClosedEventHandler(bool result);

    public Label headerText = null!,
        descriptionText = null!,
        costLabelStatic = null!,
        costLabel = null!,
        yesButtonText = null!,
        noButtonText = null!;
    public Button yesButton = null!;
    public Image costIcon = null!;

    private int cost,
        currencyId;
    private AnalyticsCurrencyReason reason;
    private RushPopupClosedEventHandler? rushPopupClosed;
    private (Func<bool> Holds, Action Otherwise)? condition;

    /// <summary>The usual case: something for gems. <paramref name="paid"/> runs once they are taken.</summary>
    public static RushDialogVC AskForGems(
        GameController gameController,
        string title,
        string description,
        int gems,
        AnalyticsCurrencyReason reason,
        Action paid,
        string yesTerm = "General/Yes"
    ) =>
        gameController.navigationController.Present<RushDialogVC>(dialog =>
            dialog.Setup(
                title,
                description,
                gems,
                Currency.DiamondsId,
                Texts.Get(yesTerm),
                Texts.Get("General/No"),
                isPaid =>
                {
                    if (isPaid)
                        paid();
                },
                reason
            )
        );

    public void Setup(
        string title,
        string description,
        int cost,
        int currencyId,
        string yes,
        string no,
        RushPopupClosedEventHandler? e,
        AnalyticsCurrencyReason reason
    )
    {
        headerText.Text = title;
        descriptionText.Text = description;
        yesButtonText.Text = yes;
        noButtonText.Text = no;
        costLabelStatic.Text = StringUtil.Heading("General/Cost");
        costLabel.Text = NumUtil.Format(cost);
        ResourcesUtil.LoadSpriteAsync(gameController.walletController.GetCurrencyTemplate(currencyId)?.icon, costIcon);
        this.cost = cost;
        this.currencyId = currencyId;
        this.reason = reason;
        rushPopupClosed = e;
        gameController.analyticsController.Track("RushOpened");
    }

    /// <summary>
    /// For what may become needless while the player thinks: a yes then costs nothing, and only <paramref name="otherwise"/> hears of it.
    /// </summary>
    public void SellOnlyWhile(Func<bool> holds, Action otherwise) => condition = (holds, otherwise);

    public override void OnWillAppear(bool newlyPresented) =>
        yesButton.IsOutOfReach = gameController.walletController.GetBalance(currencyId) < cost;

    public void OnYesPressed()
    {
        gameController.analyticsController.Track("RushYesPressed");
        if (condition is var (holds, otherwise) && !holds())
        {
            CloseWithClick();
            otherwise();
            return;
        }
        var wallet = gameController.walletController;
        if (wallet.Subtract(currencyId, cost, reason))
        {
            gameController.sfxController.PlaySuccess();
            Close();
            rushPopupClosed?.Invoke(true);
            return;
        }

        gameController.sfxController.PlayClick();
        if (currencyId is Currency.CoinsId or Currency.DiamondsId or Currency.EnergyId)
            GeneralDialogVC.ShowNotEnough(gameController, currencyId, amountRequired: cost - wallet.GetBalance(currencyId));
    }

    public void OnNoPressed()
    {
        CloseWithClick("RushNoPressed");
        rushPopupClosed?.Invoke(false);
    }

    [Sample]
    private void Gems() =>
        Setup(
            Texts.Get("Trading/ShopConfirmPurchase"),
            Texts.Get("Trading/ShopPurchaseConfirm", Texts.Get("General/Storage")),
            14,
            Currency.DiamondsId,
            Texts.Get("General/Yes"),
            Texts.Get("General/No"),
            null,
            default
        );
}
