namespace Vornhollow.Game;

/// <summary>The ribbon above a section of the shop, and what there is to say about the section.</summary>
public class ShopHeader : GameWidget
{
    private const float RibbonHeight = 62;

    private static readonly string[] titles =
    [
        "Trading/ShopSectionAds",
        "Trading/ShopSectionPacks",
        "Enemies/CompanionsTitle",
        "Trading/ShopSectionCoins",
        "Trading/ShopSectionGems",
        "Trading/ShopGemOffers",
        "Trading/ShopSectionHealth",
        "Trading/ShopSectionMana",
        "Trading/ShopSectionStorage",
        "General/Movement",
    ];

    public Label headerText = null!,
        noteLabel = null!,
        refillLabel = null!;
    public Widget companionWallet = null!,
        refill = null!;

    private ShopSection section;

    public static float HeightOf(ShopSection section) =>
        RibbonHeight
        + section switch
        {
            ShopSection.Companions => 60,
            ShopSection.Health or ShopSection.Mana => 50,
            ShopSection.Movement => 96,
            _ => 0,
        };

    public void Setup(ShopSection section)
    {
        this.section = section;
        headerText.Text = Texts.Get(titles[(int)section]);
        companionWallet.Active = section == ShopSection.Companions;
        refill.Active = section is ShopSection.Health or ShopSection.Mana;
        noteLabel.Text = section == ShopSection.Movement ? Texts.Get("Trading/ShopFreeMovementDisclaimer") : "";
        Update(0);
    }

    protected override void Update(float seconds)
    {
        if (section == ShopSection.Health)
            refillLabel.Text = TellRefill("Trading/ShopNextFreeHealth", Currency.EnergyId);
        else if (section == ShopSection.Mana)
            refillLabel.Text = TellRefill("Trading/ShopNextFreeMana", Currency.ManaId);
    }

    private string TellRefill(string term, int currencyId)
    {
        var currency = gameController.walletController.GetCurrency(currencyId)!;
        long left = Math.Max(0, TimeUtil.GetTimeRemaining(currency.regenStartTime + currency.regenDuration, gameController));
        string next = currency.balance.GetValue() < currency.maxBalance ? NumUtil.FormatRemainingTime(left) : Texts.Get("General/Max");
        return $"{StringUtil.Caption(term)}<color=orange>{next}</color>";
    }

    private void OnRedeemOfferCodeButtonPressed()
    {
        gameController.sfxController.PlayClick();
        gameController.iapController.StartRedeemOfferCode();
    }

    [Sample]
    private void Health() => Setup(ShopSection.Health);
}
