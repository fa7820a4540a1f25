namespace Vornhollow.Game;

/// <summary>The balance of a currency that companions and their tracking cost. A tap says what it is for, or leads to more.</summary>
public class CompanionWalletView : GameWidget
{
    public Image icon = null!;
    public Label balanceLabel = null!;

    private int shownBalance = -1;

    public int CurrencyId { get; set; }
    public bool OpenShop { get; set; }

    private int Balance => gameController.walletController.GetBalance(CurrencyId);
    private Currency Template => gameController.walletController.GetCurrencyTemplate(CurrencyId)!;

    [Sample]
    public void Refresh()
    {
        shownBalance = Balance;
        balanceLabel.Text =
            CurrencyId == Currency.TrackingTimeId ? NumUtil.FormatRemainingTime(shownBalance) : NumUtil.Format(shownBalance);
        Interactable = CurrencyId != Currency.CoinsId;
        ResourcesUtil.LoadSpriteAsync(Template.icon, icon);
    }

    protected override void Update(float seconds)
    {
        if (Balance != shownBalance)
            Refresh();
    }

    private void Open()
    {
        gameController.sfxController.PlayClick();
        if (!OpenShop)
            Explain();
        else if (CurrencyId == Currency.TrackingTimeId)
            ShopVC.OpenTracking(gameController);
        else
            ShopVC.OpenCompanions(gameController);
    }

    private void Explain()
    {
        string text = CurrencyId switch
        {
            Currency.TrackingTimeId => TrackingText.Get("InfoDescription"),
            Currency.TrainingPointsId => CompanionText.Get("PointsDescription"),
            _ => CompanionText.Get("EssenceDescription"),
        };
        GeneralDialogVC.Present(
            gameController,
            Template.GetName(),
            text,
            Texts.Get("General/Continue"),
            icon: CurrencyId == Currency.TrackingTimeId ? null : Template.icon
        );
    }
}
