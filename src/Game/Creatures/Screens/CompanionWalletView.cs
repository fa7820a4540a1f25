namespace Vornhollow.Game;

/// <summary>The balance of a currency that companions cost. A tap says what it is for.</summary>
public class CompanionWalletView : GameWidget
{
    public Image icon = null!;
    public Label balanceLabel = null!;

    public int CurrencyId { get; set; }

    private Currency Template => gameController.walletController.GetCurrencyTemplate(CurrencyId)!;

    [Sample]
    public void Refresh()
    {
        balanceLabel.Text = NumUtil.Format(gameController.walletController.GetBalance(CurrencyId));
        Interactable = CurrencyId != Currency.CoinsId;
        ResourcesUtil.LoadSpriteAsync(Template.icon, icon);
    }

    private void Explain()
    {
        gameController.sfxController.PlayClick();
        string text = CompanionText.Get(CurrencyId == Currency.TrainingPointsId ? "PointsDescription" : "EssenceDescription");
        GeneralDialogVC.Tell(gameController, Template.GetName(), text, icon: Template.icon);
    }
}
